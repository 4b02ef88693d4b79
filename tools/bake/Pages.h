#pragma once

#include <vector>

#include "tools/bake/Picture.h"

struct Place {
    int sprite;  // its index
    int x, y;    // pixels from the upper left
};

struct Page {
    int width = 0, height = 0;
    std::vector<Place> places;  // in the order of the sprites
};

// Lays sprites out on as few pages as needed.
std::vector<Page> LayOut(const std::vector<Painted>& sprites);
