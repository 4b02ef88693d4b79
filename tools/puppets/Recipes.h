#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

#include "tools/puppets/Parts.h"

constexpr int KMaxStars = 9;

// What a recipe makes: the part for each place at each star level, and the paint.
struct Figure {
    std::string name;   // "old-forge"
    std::string title;  // "Old Forge"
    std::string group;  // "Hero", "Monster", "Boss", "Pet" or "Armour"
    std::string clips;  // the kind of its clips
    double size = 1;
    bool looksLeft = false;
    int stars = 1;                                // at birth
    std::map<std::string, std::string> paint = {  // role: material
        {"main", "red"},   {"trim", "cream"},  {"metal", "steel"}, {"gear", "leather"},
        {"hair", "umber"}, {"skin", "fair"},   {"crown", "blue"},  {"glow", "glass"},
        {"eye", "round"},  {"iris", "#8A4B2C"}};

    using Parts = std::map<std::string, const Part*>;  // place: part
    std::array<Parts, KMaxStars> partsAt;              // for 1 to 9 stars

    const Part* At(const std::string& place) const {
        auto found = partsAt[0].find(place);
        return found == partsAt[0].end() ? nullptr : found->second;
    }
};

// All figures of a file of recipes, in its order. Throws Error naming the figure and the word.
std::vector<Figure> ReadRecipes(const std::string& file, const PartBook& parts);
