#pragma once

#include <cstdint>
#include <vector>

#include "engine/draw/Pixels.h"
#include "tools/bake/Sprite.h"

// Pixels around every sprite: filtering, also of the texture's first two halvings, stays inside.
constexpr int KPadding = 4;

constexpr int KLargestPage = engine::KLargestTexture;

// Red, green, blue, alpha, multiplied by alpha; rows from the top.
struct Picture {
    int width = 0, height = 0;
    std::vector<uint8_t> pixels;

    Picture() = default;
    Picture(int w, int h) : width(w), height(h), pixels(size_t(w) * h * 4) {}
    uint8_t* At(int x, int y) { return &pixels[(size_t(y) * width + x) * 4]; }
    const uint8_t* At(int x, int y) const { return &pixels[(size_t(y) * width + x) * 4]; }
};

// A sprite as it lies in the atlas, with its padding, and how many pixels it has outside of its
// box.
struct Painted {
    Picture picture;
    int left = 0, bottom = 0, right = 0, top = 0;
};

// Throws std::runtime_error with one line.
Painted Paint(const Sprite& sprite);
