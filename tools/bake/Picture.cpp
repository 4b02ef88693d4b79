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
    const uint8_t* data = cairo_image_surface_get_data(surface.get());
    int stride = cairo_image_surface_get_stride(surface.get());
    for (int y = 0; y < height; y++) {
        for (int x = 0; x < width; x++) {
            uint32_t argb;
            std::memcpy(&argb, data + size_t(y) * stride + x * 4, 4);
            uint32_t alpha = argb >> 24;
            if (alpha == 0) continue;
            uint8_t* pixel = picture.At(x, y);
            for (int channel = 0; channel < 3; channel++) {
                uint32_t value = argb >> (16 - 8 * channel) & 255;
                pixel[channel] = std::min(255u, (value * 255 + alpha / 2) / alpha);
            }
            pixel[3] = alpha;
        }
    }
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
    if (left < KPadding || top < KPadding || right > wide.width - KPadding ||
        bottom > wide.height - KPadding)
        Fail(sprite, "reaches far over its data-box; if it shall end there, say data-cut=\"true\"");
    Picture picture = Crop(wide, left - KPadding, top - KPadding, right - left + 2 * KPadding,
                           bottom - top + 2 * KPadding);
    return {std::move(picture), reach - left, bottom - reach - height, right - reach - width,
            reach - top};
}

bool InPadding(const Picture& picture, int x, int y) {
    return x < KPadding || y < KPadding || x >= picture.width - KPadding ||
           y >= picture.height - KPadding;
}

void ExtendEdges(Picture& picture) {
    for (int y = 0; y < picture.height; y++)
        for (int x = 0; x < picture.width; x++)
            if (InPadding(picture, x, y))
                std::memcpy(picture.At(x, y),
                            picture.At(std::clamp(x, KPadding, picture.width - KPadding - 1),
                                       std::clamp(y, KPadding, picture.height - KPadding - 1)),
                            4);
}

// Gives transparent pixels the colour of their neighbours, so that no dark rim shows when the
// picture is filtered.
void BleedColours(Picture& picture) {
    std::vector<uint8_t> coloured(picture.pixels.size() / 4);
    for (size_t i = 0; i < coloured.size(); i++) coloured[i] = picture.pixels[i * 4 + 3] > 0;
    for (int pass = 0; pass < KPadding; pass++) {
        std::vector<uint8_t> before = coloured;
        for (int y = 0; y < picture.height; y++) {
            for (int x = 0; x < picture.width; x++) {
                if (before[size_t(y) * picture.width + x]) continue;
                int sum[3] = {}, count = 0;
                for (int ny = std::max(0, y - 1); ny <= std::min(picture.height - 1, y + 1); ny++) {
                    for (int nx = std::max(0, x - 1); nx <= std::min(picture.width - 1, x + 1);
                         nx++) {
                        if (!before[size_t(ny) * picture.width + nx]) continue;
                        for (int channel = 0; channel < 3; channel++)
                            sum[channel] += picture.At(nx, ny)[channel];
                        count++;
                    }
                }
                if (count == 0) continue;
                for (int channel = 0; channel < 3; channel++)
                    picture.At(x, y)[channel] = sum[channel] / count;
                coloured[size_t(y) * picture.width + x] = true;
            }
        }
    }
}

}  // namespace

Painted Paint(const Sprite& sprite) {
    int width = int(std::lround(sprite.width * sprite.scale));
    int height = int(std::lround(sprite.height * sprite.scale));
    if (width < 1 || height < 1) Fail(sprite, "has an empty data-box");
    Painted painted = sprite.cut ? Painted{Render(sprite, KPadding, KPadding, width + 2 * KPadding,
                                                  height + 2 * KPadding)}
                                 : Fit(sprite, width, height);
    if (std::max(painted.picture.width, painted.picture.height) > KLargestPage)
        Fail(sprite, "is larger than an atlas");
    ExtendEdges(painted.picture);
    BleedColours(painted.picture);
    return painted;
}
