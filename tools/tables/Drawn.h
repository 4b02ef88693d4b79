#pragma once

#include <set>
#include <string>

// What can be shown: names of pictures ("Atlas_Skill/burn"), of figures ("old-forge") and of places
// ("GullCove"). Other names of pictures hold in each atlas.
struct Drawn {
    std::set<std::string> pictures, names, figures, places;
};

// Reads the sheets and the lists of names and of missing pictures in CONTENT/art, the recipes in
// CONTENT/puppets and the names in CONTENT/assets/Place.
Drawn ReadDrawn(const std::string& content);
