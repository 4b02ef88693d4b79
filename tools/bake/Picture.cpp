/*
 * Turns one sprite's SVG into pixels with padding around them. Paint converts the box from units
 * to pixels, then renders just the box if the sprite is cut, or else lets Fit render a wide margin
 * and crop it to what can be seen. Either way the picture gets KPadding more pixels on each side,
 * and ExtendEdges fills these last, when the inner part is final.
 */
#include "tools/bake/Picture.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <sstream>
#include <stdexcept>

#include "tools/drawing/Svg.h"

namespace {

constexpr int KReach = 64;  // units that a drawing may reach over its box
constexpr int KFaint = 4;   // up to this alpha nothing is seen

std::string NameOf(const Sprite& sprite) {
    return sprite.file + ": \"" + sprite.name + "\"";
}

[[noreturn]] void Fail(const Sprite& sprite, const std::string& what) {
    throw std::runtime_error(NameOf(sprite) + " " + what);
}

// Draws a part of the sprite's plane: left and top are pixels outside of its box.
std::string WholeDocument(const Sprite& sprite, int left, int top, int width, int height) {
    // Dividing by the scale turns pixels back into units: for a box at x = 10, scale 2 and left =
    // 128, the view begins at 10 - 64 = -54.
    std::ostringstream out;
    out << "<svg xmlns=\"http://www.w3.org/2000/svg\" xmlns:xlink=\"http://www.w3.org/1999/xlink\" "
           "width=\""
        << width << "\" height=\"" << height << "\" viewBox=\"" << sprite.x - left / sprite.scale
        << ' ' << sprite.y - top / sprite.scale << ' ' << width / sprite.scale << ' '
        << height / sprite.scale << "\">" << sprite.svg << "</svg>";
    return out.str();
}

Picture Render(const Sprite& sprite, int left, int top, int width, int height) {
    auto surface =
        DrawSvg(NameOf(sprite), WholeDocument(sprite, left, top, width, height), width, height);
    Picture picture(width, height);
    picture.pixels = PixelsOf(surface.get()).rows;
    return picture;
}

Picture Crop(const Picture& from, int left, int top, int width, int height) {
    Picture picture(width, height);
    for (int y = 0; y < height; y++)
        std::memcpy(picture.At(0, y), from.At(left, top + y), size_t(width) * 4);
    return picture;
}

// Finds out how far lines and shadow reach over the box.
Painted Fit(const Sprite& sprite, int width, int height) {
    int reach = int(std::ceil(KReach * sprite.scale));
    Picture wide = Render(sprite, reach, reach, width + 2 * reach, height + 2 * reach);
    // The search starts from the box itself, so the crop is never smaller than it, even when
    // nothing is drawn.
    int left = reach, top = reach, right = reach + width, bottom = reach + height;
    for (int y = 0; y < wide.height; y++) {
        for (int x = 0; x < wide.width; x++) {
            if (wide.At(x, y)[3] <= KFaint) continue;
            left = std::min(left, x);
            right = std::max(right, x + 1);
            top = std::min(top, y);
            bottom = std::max(bottom, y + 1);
        }
    }
    // A clear row behind soft edges keeps them soft wherever the picture lies on the screen.
    left -= left < reach;
    top -= top < reach;
    right += right > reach + width;
    bottom += bottom > reach + height;
    // The crop takes KPadding more on each side and must still lie inside the wide picture.
    if (left < KPadding || top < KPadding || right > wide.width - KPadding ||
        bottom > wide.height - KPadding)
        Fail(sprite, "reaches far over its data-box; if it shall end there, say data-cut=\"true\"");
    Picture picture = Crop(wide, left - KPadding, top - KPadding, right - left + 2 * KPadding,
                           bottom - top + 2 * KPadding);
    // At scale 1 reach is 64: a glow that begins at x = 60 makes left 59, so the sprite has 5
    // pixels to the left of its box.
    return {std::move(picture), reach - left, bottom - reach - height, right - reach - width,
            reach - top};
}

bool InPadding(const Picture& picture, int x, int y) {
    return x < KPadding || y < KPadding || x >= picture.width - KPadding ||
           y >= picture.height - KPadding;
}

// Copies come from the inner part, which isn't written here, so the order of the pixels doesn't
// matter. There must be at least one inner pixel, else clamp gets crossed bounds; Paint's check of
// the box ensures it.
void ExtendEdges(Picture& picture) {
    for (int y = 0; y < picture.height; y++)
        for (int x = 0; x < picture.width; x++)
            if (InPadding(picture, x, y))
                std::memcpy(picture.At(x, y),
                            picture.At(std::clamp(x, KPadding, picture.width - KPadding - 1),
                                       std::clamp(y, KPadding, picture.height - KPadding - 1)),
                            4);
}

}  // namespace

Painted Paint(const Sprite& sprite) {
    int width = int(std::lround(sprite.width * sprite.scale));
    int height = int(std::lround(sprite.height * sprite.scale));
    if (width < 1 || height < 1) Fail(sprite, "has an empty data-box");
    // What a cut sprite draws beyond its box falls into the padding, where ExtendEdges overwrites
    // it; its four overhangs stay 0.
    Painted painted = sprite.cut ? Painted{Render(sprite, KPadding, KPadding, width + 2 * KPadding,
                                                  height + 2 * KPadding)}
                                 : Fit(sprite, width, height);
    if (std::max(painted.picture.width, painted.picture.height) > KLargestPage)
        Fail(sprite, "is larger than an atlas");
    ExtendEdges(painted.picture);
    return painted;
}
