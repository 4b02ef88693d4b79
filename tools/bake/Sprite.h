#pragma once

#include <string>
#include <vector>

// What a picture needs to become a part of an atlas, in units of the 1080 wide screen.
struct Sprite {
    std::string tag;                                  // the atlas
    std::string name;                                 // in the atlas
    std::string file;                                 // for messages
    std::string pages;                                // those with the same share their pages
    std::string svg;                                  // what draws this picture alone, at its place
    double x = 0, y = 0, width = 0, height = 0;       // its box; lines and shadow may reach over it
    double left = 0, bottom = 0, right = 0, top = 0;  // what a nine-slice picture never stretches
    double scale = 1;                                 // pixels for one unit
    bool cut = false;                                 // nothing shows outside of the box
};
