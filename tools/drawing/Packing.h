#pragma once

#include <vector>

// Sprites lie on this grid, so that halved textures keep them apart and show each at half its
// place.
constexpr int KGrid = 4;

struct Area {
    int sprite;         // whose it is
    int width, height;  // pixels, with what shall stay free around it
    int order = 0;      // the lower come first, and lie above the others
    int x = 0, y = 0;
    bool isPlaced = false;
};

// Puts as many as have room on a page of this size. Answers the height that they take.
int PutOnPage(std::vector<Area>& areas, int width, int height);
