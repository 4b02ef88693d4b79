/*
 * Packs the coverage of letters into pages of 1024 by 1024 pixels, one byte for each pixel. Add
 * asks the pages in turn for a row, opens a new page if none has room, and copies the letter in;
 * Copy notes which lines of the texture have changed. Callers share the textures with the pages,
 * so Drop only lets go of the pages' own hold.
 */
#include "engine/draw/GlyphPages.h"

#include <algorithm>
#include <cstring>
#include <memory>

namespace engine {
namespace {

constexpr int KPageSize = 1024;
constexpr int KGap = 1;

// Letters stand in rows of about their height.
struct Row {
    int top, height, used;
};

struct Page {
    // Its pixels grow with the rows: most pages stay half empty.
    TextureRef texture = Textures::FromPixels("letters", {KPageSize, KPageSize, 1});
    std::vector<Row> rows;
    int bottom = 0;

    Page() { texture->keepsPixels = true; }

    Row* RowFor(int width, int height) {
        // A row of 24 takes heights from 18 to 24, so that low letters don't waste high rows.
        for (auto& row : rows)
            if (height <= row.height && height * 4 >= row.height * 3 &&
                row.used + width <= KPageSize)
                return &row;
        // Heights are rounded up to a multiple of 8: 21 becomes 24. The pointer returned below
        // holds only until another row is added.
        int rowHeight = std::min((height + 7) / 8 * 8, KPageSize - bottom);
        if (rowHeight < height) return nullptr;
        rows.push_back({bottom, rowHeight, 0});
        bottom += rowHeight;
        const size_t size = static_cast<size_t>(bottom) * KPageSize;
        constexpr size_t KRows = 64;  // a vector would grow to twice its size
        if (size > texture->pixels.capacity()) texture->pixels.reserve(size + KRows * KPageSize);
        // New bytes are 0, which keeps the gaps around the letters empty.
        texture->pixels.resize(size);
        return &rows.back();
    }
};

std::vector<std::unique_ptr<Page>>& Pages() {
    static std::vector<std::unique_ptr<Page>> pages;
    return pages;
}

void Copy(Texture& texture, int x, int y, int width, int height, const uint8_t* coverage,
          int bytesInRow) {
    for (int row = 0; row < height; ++row)
        std::memcpy(&texture.pixels[static_cast<size_t>(y + row) * KPageSize + x],
                    coverage + static_cast<std::ptrdiff_t>(row) * bytesInRow,
                    static_cast<size_t>(width));
    bool isFirst = !texture.isDirty || texture.dirtyTo == 0;
    texture.dirtyFrom = isFirst ? y : std::min(texture.dirtyFrom, y);
    texture.dirtyTo = isFirst ? y + height : std::max(texture.dirtyTo, y + height);
    texture.isDirty = true;
}

}  // namespace

GlyphPages::Place GlyphPages::Add(int width, int height, const uint8_t* coverage, int bytesInRow) {
    int outerWidth = width + 2 * KGap, outerHeight = height + 2 * KGap;
    // At most 1022 pixels fit on a side. After this test a new page is sure to have room, so row
    // can't be null below.
    if (outerWidth > KPageSize || outerHeight > KPageSize) return {Textures::White(), {}};
    Row* row = nullptr;
    Page* page = nullptr;
    for (auto& known : Pages()) {
        page = known.get();
        if ((row = page->RowFor(outerWidth, outerHeight))) break;
    }
    if (!row) {
        page = Pages().emplace_back(std::make_unique<Page>()).get();
        row = page->RowFor(outerWidth, outerHeight);
    }
    int x = row->used, y = row->top;
    row->used += outerWidth;
    Copy(*page->texture, x + KGap, y + KGap, width, height, coverage, bytesInRow);
    constexpr float KUnit = 1.0f / KPageSize;
    return {page->texture, Rect{x * KUnit, y * KUnit, outerWidth * KUnit, outerHeight * KUnit}};
}

size_t GlyphPages::Count() {
    return Pages().size();
}
void GlyphPages::Drop() {
    Pages().clear();
}

}  // namespace engine
