/*
 * Puts the pieces of rendered sprites on one page, draws it and writes it out. Pack needs the
 * pieces of each sprite and sets their x and y; Paint also needs the pictures and copies them to
 * those places, for one side at a time, so that one text from Describe fits both pages. Shrink and
 * MaskOf return new surfaces and leave the given one as it was, so one page can serve for several
 * sizes.
 */
#include "tools/puppets/Atlas.h"

#include <algorithm>
#include <climits>
#include <cmath>
#include <fstream>
#include <set>
#include <sstream>

#include "engine/core/Error.h"
#include "tools/drawing/Packing.h"

namespace {

constexpr int KLargestSide = engine::KLargestTexture;
constexpr int KStep = 64;   // of a page's sides, so that all of its sizes end alike
constexpr int KGap = 4;     // clear pixels between neighbours, also where they are shown smaller
constexpr int KFewest = 3;  // stars: who has less soon has more

int UpTo(int step, int pixels) {
    return (pixels + step - 1) / step * step;
}

// The pixels that the game loads, added up for each star level at which something is added.
long LoadedOf(const std::vector<Area>& areas, int width) {
    // A level counts once, however many areas begin there. With 512 rows for level 3 and 640 for
    // level 5, a page 1024 wide costs 1152 * 1024 = 1179648.
    std::set<int> levels;
    for (auto& area : areas) levels.insert(area.order);
    long loaded = 0;
    for (int stars : levels) loaded += long(RowsFor(areas, stars)) * width;
    return loaded;
}

}  // namespace

Atlas Pack(std::vector<Sprite> sprites) {
    std::vector<Area> areas;
    std::vector<Piece*> pieces;
    long all = 0;
    int widest = 0;
    for (auto& sprite : sprites) {
        for (auto& piece : sprite.pieces) {
            // The first number is the index in pieces, not that of the sprite; it leads from a
            // placed area back to its piece.
            const Area area{int(pieces.size()), piece.width + KGap, piece.height + KGap,
                            std::max(sprite.fromStars, KFewest)};
            all += long(area.width) * area.height;
            widest = std::max(widest, area.width);
            areas.push_back(area);
            pieces.push_back(&piece);
        }
    }
    Atlas atlas;
    long least = LONG_MAX;
    // Begins at 0.6 of the side of a square with the same area, but not below the widest piece:
    // 1000000 pixels give 600, rounded up to 640, and widths up to 1280 are tried.
    const int start = UpTo(KStep, std::max(widest, int(std::sqrt(all) * .6)));
    for (int width = start; width <= std::min(KLargestSide, start * 2); width += KStep) {
        const int height = UpTo(KStep, PutOnPage(areas, width, KLargestSide));
        const long loaded = LoadedOf(areas, width);
        if (loaded >= least || !std::ranges::all_of(areas, &Area::isPlaced)) continue;
        least = loaded;
        atlas.width = width, atlas.height = height;
        // Copied at once, since the next width places the same areas anew.
        for (auto& area : areas) pieces[area.sprite]->x = area.x, pieces[area.sprite]->y = area.y;
    }
    // Also reached without any pieces, as the width is then 0.
    if (!atlas.width) throw engine::Error("the sprites don't fit on one picture");
    atlas.sprites = std::move(sprites);
    return atlas;
}

Surface Paint(const Atlas& atlas, bool isLeft) {
    auto page = NewSurface(CAIRO_FORMAT_ARGB32, atlas.width, atlas.height);
    auto cairo = cairo_create(page.get());
    for (auto& sprite : atlas.sprites) {
        for (auto& piece : sprite.pieces) {
            // Shifts the picture so that its pixel (left, top) falls on (x, y); the rectangle
            // keeps the rest of it off the neighbours.
            cairo_set_source_surface(cairo, sprite.pictures[isLeft].get(), piece.x - piece.left,
                                     piece.y - piece.top);
            cairo_rectangle(cairo, piece.x, piece.y, piece.width, piece.height);
            cairo_fill(cairo);
        }
    }
    cairo_destroy(cairo);
    return page;
}

Surface Shrink(cairo_surface_t* surface, int from, int to) {
    // Rounded down, so that the loops below don't read past the edge of the old picture.
    const int width = cairo_image_surface_get_width(surface) * to / from;
    const int height = cairo_image_surface_get_height(surface) * to / from;
    auto small = NewSurface(CAIRO_FORMAT_ARGB32, width, height);
    cairo_surface_flush(surface);
    const uint8_t* old = cairo_image_surface_get_data(surface);
    uint8_t* now = cairo_image_surface_get_data(small.get());
    const int oldStride = cairo_image_surface_get_stride(surface);
    const int nowStride = cairo_image_surface_get_stride(small.get());
    // An old pixel is `to` long and a new one `from`: how much of the old one lies in the new one.
    auto shared = [&](int oldPixel, int newPixel) {
        return std::min((oldPixel + 1) * to, (newPixel + 1) * from) -
               std::max(oldPixel * to, newPixel * from);
    };
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            // The weights for one new pixel add up to from * from. From 3 to 2, the first new
            // pixel takes 2 parts of old pixel 0 and 1 part of old pixel 1 in each direction,
            // together 3. Adding half the divisor at the end rounds to the nearest value.
            int sums[4] = {};
            for (int row = y * from / to; row * to < (y + 1) * from; ++row)
                for (int column = x * from / to; column * to < (x + 1) * from; ++column)
                    for (int c = 0; c < 4; ++c)
                        sums[c] += shared(row, y) * shared(column, x) *
                                   old[row * oldStride + column * 4 + c];
            for (int c = 0; c < 4; ++c)
                now[y * nowStride + x * 4 + c] =
                    uint8_t((sums[c] + from * from / 2) / (from * from));
        }
    }
    cairo_surface_mark_dirty(small.get());
    return small;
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
    // A file that couldn't be opened shows here too, as the stream then stays failed.
    if (!out.flush()) throw engine::Error("{} can't be written", file);
}

std::string Describe(const Atlas& atlas) {
    std::ostringstream out;
    for (auto& sprite : atlas.sprites) {
        for (auto& piece : sprite.pieces) {
            out << sprite.name << '\t' << piece.x << '\t' << piece.y << '\t' << piece.width << '\t'
                << piece.height << "\t0\t0\t0\t0\t" << sprite.density;
            // Both or neither, so a line has ten or twelve columns.
            if (piece.left || piece.top) out << '\t' << piece.left << '\t' << piece.top;
            out << '\n';
        }
    }
    return out.str();
}
