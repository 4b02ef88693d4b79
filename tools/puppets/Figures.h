#pragma once

#include <set>
#include <string>

#include "engine/animation/ClipBook.h"
#include "tools/puppets/Atlas.h"
#include "tools/puppets/Recipes.h"

// Part sizes, known once for all figures.
using Boxes = std::map<std::string, Box>;

// Pixels for one figure unit: a hero stands 720 pixels high on its page.
constexpr double KDensity = 2.5;

// The parts that a figure can show: its own at any star level, and those that its clips swap in.
struct Wardrobe {
    struct Row {
        std::string place;
        const Part* part = nullptr;
        int fromStars = 1, toStars = KMaxStars;
        bool isSwap = false;
    };
    std::vector<Row> rows;  // from back to front
};
Wardrobe FillWardrobe(const Figure& figure, const PartBook& parts, const engine::ClipBook& clips);

std::string HullName(const Part& part, double size);
Sprite HullSprite(const Part& part, double size, const Box& box);
Sprite FaceSprite(const Part& part, const PartBook& book, const Figure& figure, const Box& box);

// What the game reads of a figure.
std::string Describe(const Figure& figure, const Wardrobe& wardrobe, const Boxes& boxes);
