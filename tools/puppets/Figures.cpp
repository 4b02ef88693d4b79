/*
 * Works out which parts a figure can show and in which order, makes sprites for them and writes
 * the text that places them. FillWardrobe gives the rows from back to front, and Describe writes a
 * line for each, with its joint, stars and offsets. The sprites and Describe both take their
 * frames from Frame, so that the offsets fit the baked pictures. A sprite's drawing function keeps
 * references to its part, and for faces to the book, so these must outlive it.
 */
#include "tools/puppets/Figures.h"

#include <algorithm>
#include <cmath>
#include <sstream>

#include "engine/puppet/PuppetPlan.h"

namespace {

constexpr Joint KFeet{124, 284};

// The frame grows to whole pairs of pixels, so that the sprite can be halved.
Sprite Frame(const Box& box, double line, double size) {
    Sprite sprite;
    sprite.density = KDensity * size;
    double margin = line / size / 2 + .5;
    // A box 40 wide with a line of 4 at size 1 gets margins of 2.5; these 45 units are 112.5
    // pixels, which become 114, and the frame is then 114 / 2.5 = 45.6 wide. The surplus lies at
    // the far end, as x and y only move by the margin.
    sprite.width = int(std::ceil((box.width + 2 * margin) * sprite.density / 2)) * 2;
    sprite.height = int(std::ceil((box.height + 2 * margin) * sprite.density / 2)) * 2;
    sprite.frame = {box.x - margin, box.y - margin, sprite.width / sprite.density,
                    sprite.height / sprite.density};
    return sprite;
}

// Needs a name that stands in KPlaces.
const Place& PlaceNamed(const std::string& name) {
    return *std::find_if(KPlaces.begin(), KPlaces.end(),
                         [&](const Place& place) { return place.name == name; });
}

// Where a part hangs, from the pivot of what it hangs on.
Joint HangOn(const Figure& figure, const Wardrobe::Row& row, const std::string& parent) {
    auto body = figure.At(parent.empty() ? "body" : parent);
    auto found = body->joints.find(row.place);
    // Without a joint for this place the part's own pivot serves, which leaves it where it was
    // drawn. With no parent the distance is taken from the feet: a joint at (124, 164) gives (0,
    // -120).
    Joint joint =
        found != body->joints.end() ? found->second : Joint{row.part->pivot.x, row.part->pivot.y};
    auto& origin = parent.empty() ? KFeet : body->pivot;
    return {joint.x - origin.x, joint.y - origin.y, joint.scale};
}

void AddSwap(Wardrobe& wardrobe, const std::string& place, const Part* part) {
    auto sameDrawing = [&](auto& row) { return row.place == place && row.part == part; };
    if (!part || std::any_of(wardrobe.rows.begin(), wardrobe.rows.end(), sameDrawing)) return;
    // Searches backwards for the last row of the place; base() is the spot just after it, so the
    // swapped part keeps the depth of its place. A place without rows yields the very beginning,
    // behind all others, while a state goes in front.
    auto after = std::find_if(wardrobe.rows.rbegin(), wardrobe.rows.rend(),
                              [&](auto& row) { return row.place == place; });
    wardrobe.rows.insert(place == "state" ? wardrobe.rows.end() : after.base(),
                         {place, part, 1, KMaxStars, true});
}

}  // namespace

Wardrobe FillWardrobe(const Figure& figure, const PartBook& parts, const engine::ClipBook& clips) {
    Wardrobe wardrobe;
    for (auto& place : KPlaces) {
        for (int stars = 1; stars <= KMaxStars; ++stars) {
            auto& worn = figure.partsAt[stars - 1];
            auto found = worn.find(place.name);
            if (found == worn.end()) continue;
            auto& rows = wardrobe.rows;
            // Equal neighbours share a row: part A at stars 1 and 2 and part B at 3 and 4 give the
            // rows 1-2 and 3-4.
            if (!rows.empty() && rows.back().place == place.name &&
                rows.back().part == found->second) {
                rows.back().toStars = stars;
            } else {
                rows.push_back({place.name, found->second, stars, stars});
            }
        }
    }
    auto face = figure.At("face"), string = figure.At("string");
    for (auto& entry : clips.Entries()) {
        // A clip with an empty kind counts for all figures, any other only for those that name its
        // kind.
        if (!entry.kind.empty() && entry.kind != figure.clips) continue;
        for (auto& key : entry.clip.keys) {
            if (face && face->isSwappable)
                AddSwap(wardrobe, "face", parts.Find(std::string(key.pose.face)));
            if (string && string->isSwappable)
                AddSwap(wardrobe, "string", parts.Find(std::string(key.pose.string)));
            AddSwap(wardrobe, "state", parts.Find(std::string(key.pose.state)));
        }
    }
    return wardrobe;
}

std::string HullName(const Part& part, double size) {
    std::ostringstream name;
    name << part.name;
    if (size != 1) name << '@' << size;
    return name.str();
}

Sprite HullSprite(const Part& part, double size, const Box& box) {
    auto sprite = Frame(box, KHullLine, size);
    sprite.name = HullName(part, size);
    sprite.draw = [&part, size](bool) { return HullOf(part, size); };
    return sprite;
}

Sprite FaceSprite(const Part& part, const PartBook& book, const Figure& figure, const Box& box) {
    auto sprite = Frame(box, KFaceLine, figure.size);
    sprite.name = part.name;
    // Paint and size are copied, since the figure may be a temporary, as it is for shared parts.
    sprite.draw = [&part, &book, paint = figure.paint, size = figure.size](bool isLeft) {
        return FaceOf(part, book, paint, size, isLeft);
    };
    return sprite;
}

std::string Describe(const Figure& figure, const Wardrobe& wardrobe, const Boxes& boxes) {
    std::ostringstream out;
    out << "figure\t" << figure.name << "\ngroup\t" << figure.group << "\nclips\t" << figure.clips
        << "\nsize\t" << figure.size << "\nlooks\t" << (figure.looksLeft ? "left" : "right")
        << "\nstars\t" << figure.stars << '\n';
    auto holder = figure.At("prop") ? figure.At("prop") : figure.At("body");
    if (holder->hold) {
        out << "hold";
        for (double value : *holder->hold) out << '\t' << value;
        out << '\n';
    }
    out << "# part place name parent stars x y scale trails hull x y face x y\n";
    for (auto& row : wardrobe.rows) {
        auto& place = PlaceNamed(row.place);
        std::string parent = place.parent;
        // If the figure doesn't have the parent, the part hangs on the body instead.
        if (!parent.empty() && !figure.At(parent)) parent = "body";
        auto joint = HangOn(figure, row, parent);
        auto& part = *row.part;
        // What all figures share has the size of a hero.
        double size = engine::PuppetPlan::SharedPage(row.place).empty() ? figure.size : 1;
        out << "part\t" << row.place << '\t' << part.name << '\t' << (parent.empty() ? "-" : parent)
            << '\t';
        if (row.isSwap) {
            out << "swap";
        } else {
            out << row.fromStars << '-' << row.toStars;
        }
        out << '\t' << joint.x << '\t' << joint.y << '\t' << joint.scale << '\t' << place.trails;
        auto& box = boxes.at(part.name);
        // The offsets below run from the part's pivot to the corner of each frame, as the joint
        // says only where the pivot goes.
        auto hull = HullSprite(part, size, box).frame;
        auto face = Frame(box, KFaceLine, size).frame;
        if (part.hasHull) {
            out << '\t' << HullName(part, size) << '\t' << hull.x - part.pivot.x << '\t'
                << hull.y - part.pivot.y;
        } else {
            // Fills the three hull columns, so that those of the face keep their position.
            out << "\t-\t0\t0";
        }
        out << '\t' << part.name << '\t' << face.x - part.pivot.x << '\t' << face.y - part.pivot.y
            << '\n';
    }
    return out.str();
}
