/*
 * Reads all SVG sheets below a folder and makes a Sprite of each top-level element that has an id.
 * ReadSheets loads the files, CollectParts indexes every id across all of them, and SpriteOf takes
 * name, size and borders from the data- attributes while DocumentOf gathers the drawing and all it
 * refers to into one text. GatherPages then changes which pictures share pages. Parts only point
 * into the sheets, so these must stay alive until the last sprite is made. The first fault found
 * is thrown as std::runtime_error and ends the reading.
 */
#include "tools/bake/Drawings.h"

#include <algorithm>
#include <fstream>
#include <map>
#include <memory>
#include <pugixml.hpp>
#include <set>
#include <sstream>
#include <stdexcept>

namespace fs = std::filesystem;

namespace {

// Kept behind a unique_ptr, so that its address stays the same while the list grows; each Part
// points to its sheet and into its document.
struct Sheet {
    std::string file;
    std::string tag;  // the folder it lies in, which is the atlas; empty for what all atlases share
    pugi::xml_document document;
};

// Owns nothing: the node is a handle into the sheet's document. The sheet is kept with it so that
// errors can name the file.
struct Part {
    const Sheet* sheet;
    pugi::xml_node node;
};

using Parts = std::map<std::string, Part>;

[[noreturn]] void Fail(const Sheet& sheet, const std::string& what) {
    throw std::runtime_error(sheet.file + ": " + what);
}

std::vector<std::unique_ptr<Sheet>> ReadSheets(const fs::path& folder) {
    std::vector<fs::path> files;
    for (const auto& entry : fs::recursive_directory_iterator(folder))
        if (entry.path().extension() == ".svg") files.push_back(entry.path());
    // Directories are listed in no fixed order; sorting makes the order, and which fault is told
    // first, the same on every run.
    std::sort(files.begin(), files.end());

    std::vector<std::unique_ptr<Sheet>> sheets;
    for (const auto& file : files) {
        auto sheet = std::make_unique<Sheet>();
        fs::path inside = file.lexically_relative(folder);
        sheet->file = inside.generic_string();
        // Takes the outermost folder: "bag/icons/coins.svg" belongs to "bag", and a file directly
        // in the art folder gets an empty tag.
        if (inside.has_parent_path()) sheet->tag = inside.begin()->string();
        auto result = sheet->document.load_file(file.c_str());
        if (!result) Fail(*sheet, result.description());
        sheets.push_back(std::move(sheet));
    }
    return sheets;
}

// Takes ids at any depth, also those between <defs>. They must be unique across all sheets,
// because a drawing may refer to a part in another sheet by its id alone.
Parts CollectParts(const std::vector<std::unique_ptr<Sheet>>& sheets) {
    Parts parts;
    for (const auto& sheet : sheets) {
        for (pugi::xpath_node found : sheet->document.select_nodes("//*[@id]")) {
            std::string id = found.node().attribute("id").value();
            // try_emplace keeps the first entry, so known tells where the id was drawn before.
            auto [known, added] = parts.try_emplace(id, Part{sheet.get(), found.node()});
            if (!added)
                Fail(*sheet, "\"" + id + "\" is drawn in " + known->second.sheet->file + " too");
        }
    }
    return parts;
}

// What an attribute refers to: href="#name" or fill="url(#name)"; empty for all others.
std::string ReferenceIn(const pugi::xml_attribute& attribute) {
    std::string_view name = attribute.name(), value = attribute.value();
    if (name.ends_with("href") && value.starts_with('#')) return std::string(value.substr(1));
    // In "url(#shade)" the name starts 5 characters after the find and ends before the bracket,
    // which leaves "shade".
    size_t url = value.find("url(#");
    if (url == std::string_view::npos) return {};
    return std::string(value.substr(url + 5, value.find(')', url) - url - 5));
}

// Writes everything that a drawing refers to, and what that refers to in turn.
void WriteNeeded(const Parts& parts, const Part& drawing, std::set<std::string>& written,
                 std::ostream& out) {
    for (const auto& attribute : drawing.node.attributes()) {
        std::string name = ReferenceIn(attribute);
        if (name.empty()) continue;
        auto part = parts.find(name);
        if (part == parts.end())
            Fail(*drawing.sheet, "refers to \"" + name + "\", which no sheet draws");
        // Noted before going deeper, so a part that many refer to is written once, and parts that
        // refer to each other in a circle don't recurse for ever.
        if (!written.insert(name).second) continue;
        part->second.node.print(out, "", pugi::format_raw);
        WriteNeeded(parts, part->second, written, out);
    }
    // The children may hold references of their own. They lie in the same sheet, which goes along
    // for the error message.
    for (pugi::xml_node child : drawing.node.children())
        WriteNeeded(parts, {drawing.sheet, child}, written, out);
}

// Puts the needed parts into <defs>, followed by the drawing in a group. There is no <svg> element
// round the result, and size and scale aren't in it; they travel in the Sprite's fields.
std::string DocumentOf(const Parts& parts, const Part& drawing) {
    std::ostringstream out;
    out << "<defs>";
    std::set<std::string> written;
    WriteNeeded(parts, drawing, written, out);
    out << "</defs><g";
    // Line and colour may be set once for the whole sheet.
    for (const auto& attribute : drawing.sheet->document.document_element().attributes()) {
        // Goes by the beginning of the name, so stroke-width or fill-rule come along too. They are
        // set on the group, where the drawing inherits them unless it sets its own.
        std::string_view name = attribute.name();
        if (name.starts_with("stroke") || name.starts_with("fill"))
            out << ' ' << name << "=\"" << attribute.value() << '"';
    }
    out << '>';
    drawing.node.print(out, "", pugi::format_raw);
    out << "</g>";
    return out.str();
}

// Expects the numbers separated by blanks. A missing or empty attribute leaves them as they are,
// so defaults and values read earlier remain; too few numbers, such as "0 0 64" for a box, are an
// error.
void ReadNumbers(const Sheet& sheet, pugi::xml_node node, const char* attribute,
                 std::initializer_list<double*> numbers) {
    const char* value = node.attribute(attribute).value();
    if (!*value) return;
    std::istringstream text(value);
    for (double* number : numbers)
        if (!(text >> *number))
            Fail(sheet, std::string(attribute) + "=\"" + value + "\" needs " +
                            std::to_string(numbers.size()) + " numbers");
}

Sprite SpriteOf(const Parts& parts, const Part& drawing) {
    Sprite sprite;
    sprite.tag = drawing.sheet->tag;
    sprite.file = sprite.pages = drawing.sheet->file;
    // The name is the id unless data-name gives another.
    sprite.name =
        drawing.node.attribute("data-name").as_string(drawing.node.attribute("id").value());
    if (sprite.tag.empty())
        Fail(*drawing.sheet,
             "\"" + sprite.name +
                 "\" lies in no atlas folder; put it between <defs> if others use it");
    // Size and borders may hold for the whole sheet.
    pugi::xml_node sheet = drawing.sheet->document.document_element();
    // Box and border are read from the same element. A drawing with its own data-box therefore
    // doesn't get the sheet's data-border and has to state its border itself.
    pugi::xml_node sized = drawing.node.attribute("data-box") ? drawing.node : sheet;
    if (!sized.attribute("data-box"))
        Fail(*drawing.sheet, "\"" + sprite.name + "\" has no data-box");
    ReadNumbers(*drawing.sheet, sized, "data-box",
                {&sprite.x, &sprite.y, &sprite.width, &sprite.height});
    ReadNumbers(*drawing.sheet, sized, "data-border",
                {&sprite.left, &sprite.bottom, &sprite.right, &sprite.top});
    // The sheet's scale comes first and the drawing's own replaces it, so the order of these two
    // calls matters.
    ReadNumbers(*drawing.sheet, sheet, "data-scale", {&sprite.scale});
    ReadNumbers(*drawing.sheet, drawing.node, "data-scale", {&sprite.scale});
    const bool isSheetAlone = sheet.attribute("data-alone").as_bool();
    // The drawing's own data-alone wins over the sheet's, also when it says false. Alone, a
    // picture gets a pages value of its own, such as "bag/icons.svg/coin", and so shares no page
    // with the rest of its sheet.
    if (drawing.node.attribute("data-alone").as_bool(isSheetAlone))
        sprite.pages += "/" + sprite.name;
    sprite.cut = drawing.node.attribute("data-cut").as_bool();
    sprite.svg = DocumentOf(parts, drawing);
    return sprite;
}

// Each "together.SUBJECT.txt" lists pictures that a screen shows together, wherever they are drawn.
void GatherPages(const fs::path& folder, std::vector<Sprite>& sprites) {
    // Points into the vector, so nothing may be added to it, removed or sorted while this runs.
    // The keys look like "bag/coin".
    std::map<std::string, Sprite*> byName;
    for (Sprite& sprite : sprites) byName[sprite.tag + "/" + sprite.name] = &sprite;
    for (const auto& entry : fs::directory_iterator(folder)) {
        const std::string file = entry.path().filename().string();
        if (!file.starts_with("together.")) continue;
        std::ifstream lines(entry.path());
        // Each line has to match a key exactly; an empty line is an error too, as every key
        // contains a slash.
        for (std::string name; std::getline(lines, name);) {
            auto sprite = byName.find(name);
            if (sprite == byName.end())
                throw std::runtime_error(file + ": nothing draws \"" + name + "\"");
            // Replaces what SpriteOf set, data-alone included. Listed pictures of different tags
            // still end up in different atlases, because the baking goes tag by tag.
            sprite->second->pages = file;
        }
    }
}

}  // namespace

// Only direct children of a sheet's root that have an id become sprites. What lies deeper, for
// example in a <defs> without an id, serves only as a part for others.
std::vector<Sprite> ReadDrawings(const fs::path& folder) {
    auto sheets = ReadSheets(folder);
    Parts parts = CollectParts(sheets);
    std::vector<Sprite> sprites;
    for (const auto& sheet : sheets)
        for (pugi::xml_node node : sheet->document.document_element().children())
            if (node.attribute("id")) sprites.push_back(SpriteOf(parts, {sheet.get(), node}));
    // Brings equal names next to each other for the check below, and gives the sprites a fixed
    // order, on which the digest of an atlas depends.
    std::sort(sprites.begin(), sprites.end(), [](const Sprite& a, const Sprite& b) {
        return std::tie(a.tag, a.name) < std::tie(b.tag, b.name);
    });
    // Ids are unique, but data-name can still give two pictures of one atlas the same name. This
    // has to be ruled out before GatherPages, which finds pictures by tag and name.
    for (size_t i = 1; i < sprites.size(); i++)
        if (sprites[i].tag == sprites[i - 1].tag && sprites[i].name == sprites[i - 1].name)
            throw std::runtime_error(sprites[i].file + ": " + sprites[i].tag +
                                     " has two pictures named \"" + sprites[i].name + "\"");
    GatherPages(folder, sprites);
    return sprites;
}
