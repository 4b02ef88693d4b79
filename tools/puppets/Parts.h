#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

// Every place in a figure from back to front, and what it hangs on. When a figure lacks that, it
// hangs on the body.
struct Place {
    const char* name;
    const char* parent;
    bool trails = false;  // hair and cloth stay behind when the body leans
};
extern const std::vector<Place> KPlaces;

struct Joint {
    double x = 0, y = 0;
    double scale = 1;  // below 0 it is mirrored
};

// One drawing of parts.svg.
struct Part {
    std::string name, place;
    Joint pivot;
    std::map<std::string, Joint> joints;      // where other places hang on this one
    std::optional<std::vector<double>> hold;  // front arm, its reach, prop
    bool hasHull = true;
    bool isSwappable = false;  // a mood or a string: clips may put another in its place
    std::string face, hull;    // its drawing as SVG: in colours, and all ink
};

// The shared parts of all figures, and the paint for them.
class PartBook {
 public:
    static PartBook Read(const std::string& file);  // throws Error

    const Part* Find(const std::string& name) const;
    // The colour of a skin that lids take.
    const std::string& LidOf(const std::string& skin) const;

    std::string materials, eyes, style;

 private:
    std::map<std::string, Part> _parts;
    std::map<std::string, std::string> _firstColors;  // of each material
};
