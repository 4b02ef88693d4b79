#include "tools/puppets/Atlas.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <sstream>

#include "engine/core/Error.h"
#include "tools/drawing/Packing.h"

namespace {

constexpr int KLargestSide = engine::KLargestTexture;

}  // namespace

Atlas Pack(std::vector<Sprite> sprites) {
    std::vector<Area> early, late;
    double all = 0;
    int widest = 0;
    for (int i = 0; i < int(sprites.size()); ++i) {
        // One step of empty pixels keeps neighbours apart.
        const Area area{i, sprites[i].width + KGrid, sprites[i].height + KGrid};
        (sprites[i].isLate ? late : early).push_back(area);
        all += double(area.width) * area.height;
        widest = std::max(widest, area.width);
    }
    Atlas atlas;
    int start = std::max(widest, int(std::sqrt(all) * .8)) / 64 * 64 + 64;
    for (int width = start; width <= std::min(KLargestSide, start * 2); width += 64) {
        const int above = PutOnPage(early, width, KLargestSide);
        const int height = above + PutOnPage(late, width, KLargestSide - above);
        bool isWorse = atlas.width && width * height >= atlas.width * atlas.height;
        bool hasAll = std::ranges::all_of(early, &Area::isPlaced) &&
                      std::ranges::all_of(late, &Area::isPlaced);
        if (isWorse || !hasAll) continue;
        atlas.width = width, atlas.height = height;
        for (auto& area : early) sprites[area.sprite].x = area.x, sprites[area.sprite].y = area.y;
        for (auto& area : late)
            sprites[area.sprite].x = area.x, sprites[area.sprite].y = above + area.y;
    }
    if (!atlas.width) throw engine::Error("the sprites don't fit on one picture");
    atlas.sprites = std::move(sprites);
    return atlas;
}

Surface Paint(const Atlas& atlas, bool isLeft) {
    auto page = NewSurface(CAIRO_FORMAT_ARGB32, atlas.width, atlas.height);
    auto cairo = cairo_create(page.get());
    for (auto& sprite : atlas.sprites) {
        auto picture = Render(sprite.draw(isLeft), sprite.frame, sprite.width, sprite.height);
        cairo_set_source_surface(cairo, picture.get(), sprite.x, sprite.y);
        cairo_paint(cairo);
    }
    cairo_destroy(cairo);
    return page;
}

Surface HalfOf(cairo_surface_t* surface) {
    int width = cairo_image_surface_get_width(surface) / 2;
    int height = cairo_image_surface_get_height(surface) / 2;
    auto half = NewSurface(CAIRO_FORMAT_ARGB32, width, height);
    cairo_surface_flush(surface);
    auto from = cairo_image_surface_get_data(surface);
    auto to = cairo_image_surface_get_data(half.get());
    int fromStride = cairo_image_surface_get_stride(surface);
    int toStride = cairo_image_surface_get_stride(half.get());
    for (int y = 0; y < height; ++y) {
        auto upper = from + 2 * y * fromStride, lower = upper + fromStride;
        for (int i = 0; i < width * 4; ++i) {
            int at = i / 4 * 8 + i % 4;
            to[y * toStride + i] = (upper[at] + upper[at + 4] + lower[at] + lower[at + 4] + 2) / 4;
        }
    }
    cairo_surface_mark_dirty(half.get());
    return half;
}

Surface MaskOf(cairo_surface_t* surface) {
    auto mask = NewSurface(CAIRO_FORMAT_A8, cairo_image_surface_get_width(surface),
                           cairo_image_surface_get_height(surface));
    auto cairo = cairo_create(mask.get());
    cairo_set_source_surface(cairo, surface, 0, 0);
    cairo_paint(cairo);
    cairo_destroy(cairo);
    return mask;
}

void WritePicture(cairo_surface_t* surface, const std::string& file) {
    std::ofstream out(file, std::ios::binary);
    out << PixelsOf(surface).Pack();
    if (!out.flush()) throw engine::Error("{} can't be written", file);
}

std::string Describe(const Atlas& atlas) {
    std::ostringstream out;
    for (auto& sprite : atlas.sprites)
        out << sprite.name << '\t' << sprite.x << '\t' << sprite.y << '\t' << sprite.width << '\t'
            << sprite.height << "\t0\t0\t0\t0\t" << sprite.density << '\n';
    return out.str();
}
