#pragma once

#include <vector>

struct Area {
    int sprite;         // whose it is
    int width, height;  // pixels, with what shall stay free around it
    int order = 0;      // the lower come first, and lie above the others
    int x = 0, y = 0;
    bool isPlaced = false;
};

// Puts as many as have room on a page of this size, and as far up as it can. Answers the height
// that they take.
int PutOnPage(std::vector<Area>& areas, int width, int height);

// The rows that are needed to show all of this order and of lower ones.
int RowsFor(const std::vector<Area>& areas, int order);
