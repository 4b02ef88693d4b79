#pragma once

#include <vector>

#include "tools/bake/Picture.h"

struct Place {
    int picture;  // index into the pictures
    int x, y;     // pixels from the upper left
};

struct Page {
    int width = 0, height = 0;
    std::vector<Place> places;  // in the order of the pictures
};

// Lays pictures out on as few pages as needed.
std::vector<Page> layOut(const std::vector<Picture>& pictures);
