#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/Pixels.h"

namespace engine {

// A picture that can be drawn. Its size is known in every mode; its pixels reach the graphics card
// only where there is one.
struct Texture {
    int width = 0, height = 0;
    std::string name;
    std::vector<uint8_t> pixels;  // see Pixels.h; none while the asset has them
    int channels = 4;             // 4: RGBA. 1: how much is covered, drawn in white
    bool isDirty = true;          // the drawing side uploads it before its next use
    uint32_t handle = 0;          // the drawing side's own
    int64_t lastFrame = 0;        // in which it was drawn

    std::string asset;    // where the pixels come from once they are needed; none: from code
    bool isTop = false;   // it goes on below the height
    bool isHalf = false;  // the asset is twice as large
    std::string file;     // what to read in place of the asset: it is none, or has changed since
    // They change again, and may still grow: only the rows below are uploaded, nothing emptied.
    bool keepsPixels = false;
    int dirtyFrom = 0, dirtyTo = 0;
    bool isTarget = false;  // cameras draw into it
};
using TextureRef = std::shared_ptr<Texture>;

class Textures {
 public:
    // The picture "PATH.pixels" or "PATH.png" among the assets, shared while anybody holds it. Only
    // its size is read now. One of a single channel is a mask. A missing or broken one is one line
    // in the log and answers the plain mark.
    static TextureRef Get(std::string_view path);
    // Only so many of its rows, from the top; or of those that it has at half its size.
    static TextureRef GetTop(std::string_view path, int rows, bool isHalf = false);
    static TextureRef FromFile(std::string_view name, std::string file);
    static TextureRef FromPixels(std::string_view name, Pixels pixels);
    static TextureRef Target(std::string_view name, int width, int height);

    static const TextureRef& White();
    static const TextureRef& Missing();  // the plain mark for pictures that aren't there

    // Before assets change: the pictures in use stay what they are, also when they are drawn later.
    static void KeepFiles();

    // Fills the pixels of a texture from its asset.
    static void ReadPixels(Texture& texture);
};

// Writes RGBA rows from the top as PNG. Throws Error naming the file.
void SavePng(const std::string& path, int width, int height, const std::vector<uint8_t>& pixels);

}  // namespace engine
