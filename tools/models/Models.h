#pragma once

#include <string>
#include <vector>

// A model that the tables ask for, before anybody has looked at its figure.
struct Model {
    std::string path;    // "Hero/old-brine-5"
    std::string figure;  // one of content/puppets/recipes.md
    int stars = 0;       // 0: as the figure was born
    int classes = 0, camp = 0;
};

// Each once, from the packed tables of heroes, monsters and pets.
std::vector<Model> ModelsOfTables();
