#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "tools/puppets/Paint.h"

// What is shown of a sprite: where it lies in it, and on the page.
struct Piece {
    int left = 0, top = 0, width = 0, height = 0;
    int x = 0, y = 0;
};

struct Sprite {
    std::string name;
    Box frame;  // what it shows, in figure units
    double density = 1;
    int width = 0, height = 0;  // pixels
    int fromStars = 1;  // what is worn later lies below: the game loads no more rows than it shows
    std::function<Drawing(bool isLeft)> draw;

    // Once it is rendered: as it looks to the right, and to the left.
    std::shared_ptr<cairo_surface_t> pictures[2];
    std::vector<Piece> pieces;
};

struct Atlas {
    int width = 0, height = 0;
    std::vector<Sprite> sprites;
};

// Gives each piece its place on a page of which the game loads as little as possible.
Atlas Pack(std::vector<Sprite> sprites);

Surface Paint(const Atlas& atlas, bool isLeft);
// Of so many pixels each, in both directions, so many are left.
Surface Shrink(cairo_surface_t* surface, int from, int to);
// The alpha alone, for what has one colour.
Surface MaskOf(cairo_surface_t* surface);

void WritePicture(cairo_surface_t* surface, const std::string& file);
// A line a sprite: name x y width height, four borders of 0, pixels for one unit; of a piece also
// where it lies in the whole.
std::string Describe(const Atlas& atlas);
