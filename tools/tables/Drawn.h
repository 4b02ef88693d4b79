#pragma once

#include <set>
#include <string>

// What can be shown: names of pictures ("Atlas_Skill/burn"), of figures ("old-forge"), of those
// whose skill has a look, and of places ("GullCove").
struct Drawn {
    std::set<std::string> pictures, figures, casters, places;
    std::set<std::string> names;  // that stand for a picture
};

// Reads the sheets and the lists of names in CONTENT/art, the recipes in CONTENT/puppets, the
// skills in CONTENT/effects and the names in CONTENT/assets/Place.
Drawn ReadDrawn(const std::string& content);
