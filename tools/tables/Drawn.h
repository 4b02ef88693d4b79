#pragma once

#include <set>
#include <string>

// What can be shown: names of pictures ("Atlas_Skill/burn") and of figures ("old-forge").
struct Drawn {
    std::set<std::string> pictures, figures;
};

// Reads the sheets and the list of missing pictures in CONTENT/art, and the recipes in
// CONTENT/puppets.
Drawn ReadDrawn(const std::string& content);
