/*
 * Reads the drawings of parts from an SVG file into a PartBook. Read walks the groups below the
 * root, keeps materials, eyes and style as text for the paint, and hands each child group with a
 * data-pivot to ReadPart. ReadPart takes place, joints and flags from the attributes and prints
 * the drawing twice, in colours and as ink. Later, parts are looked up by name, and materials by
 * id for their first colour.
 */
#include "tools/puppets/Parts.h"

#include <pugixml.hpp>
#include <sstream>

#include "engine/core/Error.h"
#include "tools/puppets/Paint.h"

// A parent may come later than what hangs on it, as "head" does after "halo", so a walk in this
// order can't count on meeting parents first. The two names in -b and -f are filled from one part
// of place "arm", "hand", "leg" or "wing".
const std::vector<Place> KPlaces = {{"halo", "head"},
                                    {"studs", "head"},
                                    {"gems", "head"},
                                    {"cape", "body", true},
                                    {"back", "body", true},
                                    {"tail", "body", true},
                                    {"wing-b", "body"},
                                    {"wing-f", "body"},
                                    {"crown-back", "head", true},
                                    {"hair-back", "head", true},
                                    {"arm-b", "body"},
                                    {"hand-b", "arm-b"},
                                    {"leg-b", ""},
                                    {"leg-f", ""},
                                    {"body", ""},
                                    {"shell", "body"},
                                    {"collar", "body"},
                                    {"clasp", "body"},
                                    {"prop", "arm-f"},
                                    {"string", "prop"},
                                    {"head", "body"},
                                    {"marks", "head"},
                                    {"hair", "head"},
                                    {"crown", "head"},
                                    {"face", "head"},
                                    {"wear", "head"},
                                    {"crest", "head"},
                                    {"arm-f", "body"},
                                    {"cuff", "arm-f"},
                                    {"hand-f", "arm-f"},
                                    {"plate", "body"},
                                    {"beard", "head"},
                                    {"temples", "head"},
                                    {"state", ""}};

namespace {

// Raw format adds no indents or line breaks. Paint.cpp searches this text for exact attributes, so
// a change of format here would keep its replacements from matching.
std::string Print(const pugi::xml_node& node) {
    std::ostringstream out;
    node.print(out, "", pugi::format_raw);
    return out.str();
}

// Stops at the first thing that is no number: "94 194" gives two numbers, "94,194" only the first.
std::vector<double> Numbers(const std::string& text) {
    std::istringstream in(text);
    std::vector<double> numbers;
    for (double number; in >> number;) numbers.push_back(number);
    return numbers;
}

// With fewer than two numbers, at() throws std::out_of_range, which PartBook::Read turns into an
// Error naming the part.
Joint JointOf(const std::vector<double>& numbers) {
    return {numbers.at(0), numbers.at(1), numbers.size() > 2 ? numbers[2] : 1};
}

// "arm-b 94 194; leg-f 148 244 .6"
std::map<std::string, Joint> JointsOf(const std::string& text) {
    // The example gives arm-b a scale of 1 and leg-f one of .6. A place without anything after it
    // is skipped, and of two rows for one place the last counts.
    std::map<std::string, Joint> joints;
    std::istringstream rows(text);
    for (std::string row; std::getline(rows, row, ';');) {
        std::istringstream words(row);
        std::string place, rest;
        if (words >> place && std::getline(words, rest)) joints[place] = JointOf(Numbers(rest));
    }
    return joints;
}

// Dropping the opacities makes the ink solid. A paint of "none" stays, so that open lines don't
// become filled areas, and an element without the attribute still inherits from its parent.
void MakeInk(pugi::xml_node node) {
    node.remove_attribute("fill-opacity");
    node.remove_attribute("stroke-opacity");
    for (auto name : {"fill", "stroke"}) {
        auto paint = node.attribute(name);
        if (paint && std::string(paint.value()) != "none") paint.set_value(KInk);
    }
    for (auto child : node.children()) MakeInk(child);
}

Part ReadPart(const pugi::xml_node& node, const std::string& groupPlace) {
    Part part;
    part.name = node.attribute("id").value();
    auto place = node.attribute("data-slot");
    // The part's own slot goes before that of its group. A name ending in "-back" moves the part
    // to the place behind: in slot "hair" it lands in "hair-back".
    part.place = place ? place.value() : groupPlace;
    if (part.name.ends_with("-back")) part.place += "-back";
    part.pivot = JointOf(Numbers(node.attribute("data-pivot").value()));
    part.joints = JointsOf(node.attribute("data-joints").value());
    if (auto hold = node.attribute("data-hold")) part.hold = Numbers(hold.value());
    // A missing attribute reads as an empty text, so a part has a hull unless data-hull is exactly
    // "0".
    part.hasHull = std::string(node.attribute("data-hull").value()) != "0";
    part.isSwappable =
        std::string(node.parent().attribute("id").value()) == "faces" || part.name == "string-rest";
    part.face = Print(node);
    // MakeInk changes nodes in place, so it works on a copy and leaves the loaded document in its
    // colours.
    pugi::xml_document copy;
    MakeInk(copy.append_copy(node));
    part.hull = Print(copy.first_child());
    return part;
}

}  // namespace

PartBook PartBook::Read(const std::string& file) {
    pugi::xml_document document;
    auto result = document.load_file(file.c_str());
    if (!result) throw engine::Error("{}: {}", file, result.description());
    PartBook book;
    for (auto group : document.child("svg").children()) {
        std::string id = group.attribute("id").value();
        if (id == "materials") {
            book.materials = Print(group);
            // The first stop of each material stands for its colour in LidOf, and its id here is
            // what makes a material known.
            for (auto material : group.children("linearGradient"))
                book._firstColors[material.attribute("id").value()] =
                    material.child("stop").attribute("stop-color").value();
        }
        if (id == "eyes") book.eyes = Print(group);
        if (auto style = group.child("style")) book.style = style.text().get();
        for (auto node : group.children("g")) {
            // Groups without a pivot are no parts. Of two parts with one name the later replaces
            // the earlier.
            if (!node.attribute("data-pivot")) continue;
            try {
                auto part = ReadPart(node, group.attribute("data-slot").value());
                book._parts[part.name] = part;
            } catch (const std::out_of_range&) {
                throw engine::Error("{}: {}: a joint needs x and y", file,
                                    node.attribute("id").value());
            }
        }
    }
    return book;
}

// The pointer leads into this book, and figures keep such pointers, so the book must outlive them.
const Part* PartBook::Find(const std::string& name) const {
    auto found = _parts.find(name);
    return found == _parts.end() ? nullptr : &found->second;
}

const std::string& PartBook::LidOf(const std::string& skin) const {
    auto found = _firstColors.find(skin);
    if (found == _firstColors.end()) throw engine::Error("no material is called {}", skin);
    return found->second;
}
