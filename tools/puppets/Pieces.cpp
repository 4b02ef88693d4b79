#include "tools/puppets/Pieces.h"

#include <algorithm>

#include "tools/drawing/Packing.h"

namespace {

// Clear pixels that pay for a piece more, which is drawn in each frame.
constexpr int KWorth = 16'000;

struct Stretch {
    int from = 0, to = 0;
    int Length() const { return to - from; }
};
struct Block {
    Stretch columns, rows;
};

class Shape {
 public:
    explicit Shape(const Sprite& sprite)
        : _width(sprite.width), _covered(size_t(sprite.width) * sprite.height) {
        for (bool isLeft : {false, true}) {
            auto picture = Render(sprite.draw(isLeft), sprite.frame, sprite.width, sprite.height);
            const uint8_t* pixels = cairo_image_surface_get_data(picture.get());
            const int stride = cairo_image_surface_get_stride(picture.get());
            for (int y = 0; y < sprite.height; ++y)
                for (int x = 0; x < _width; ++x)
                    if (pixels[y * stride + x * 4 + 3]) _covered[size_t(y) * _width + x] = true;
        }
    }

    void Cut(Block block, std::vector<Block>& pieces) const {
        std::vector<int> columns, rows;  // in which something is drawn
        for (int x = block.columns.from; x < block.columns.to; ++x)
            if (IsCovered({{x, x + 1}, block.rows})) columns.push_back(x);
        for (int y = block.rows.from; y < block.rows.to; ++y)
            if (IsCovered({block.columns, {y, y + 1}})) rows.push_back(y);
        if (columns.empty()) return;
        block = {{columns.front(), columns.back() + 1}, {rows.front(), rows.back() + 1}};

        const Stretch beside = WidestGap(columns), below = WidestGap(rows);
        const int besideArea = beside.Length() * block.rows.Length();
        const int belowArea = below.Length() * block.columns.Length();
        if (std::max(besideArea, belowArea) < KWorth) return pieces.push_back(block);
        Block first = block, second = block;
        if (besideArea > belowArea) {
            first.columns.to = beside.from;
            second.columns.from = beside.to;
        } else {
            first.rows.to = below.from;
            second.rows.from = below.to;
        }
        Cut(first, pieces);
        Cut(second, pieces);
    }

 private:
    bool IsCovered(const Block& block) const {
        for (int y = block.rows.from; y < block.rows.to; ++y)
            for (int x = block.columns.from; x < block.columns.to; ++x)
                if (_covered[size_t(y) * _width + x]) return true;
        return false;
    }

    static Stretch WidestGap(const std::vector<int>& covered) {
        Stretch widest;
        for (size_t i = 1; i < covered.size(); ++i)
            if (covered[i] - covered[i - 1] - 1 > widest.Length())
                widest = {covered[i - 1] + 1, covered[i]};
        return widest;
    }

    int _width;
    std::vector<bool> _covered;
};

// With clear pixels around it, as far as the sprite has them.
Stretch Widen(const Stretch& stretch, int most) {
    return {std::max(stretch.from - KGrid, 0) / KGrid * KGrid,
            std::min((stretch.to + 2 * KGrid - 1) / KGrid * KGrid, most)};
}

}  // namespace

std::vector<Sprite> CutUp(const Sprite& sprite) {
    if (sprite.width * sprite.height < KWorth) return {sprite};
    std::vector<Block> blocks;
    Shape(sprite).Cut({{0, sprite.width}, {0, sprite.height}}, blocks);
    if (blocks.size() < 2) return {sprite};
    std::vector<Sprite> pieces;
    for (auto& block : blocks) {
        const Stretch columns = Widen(block.columns, sprite.width);
        const Stretch rows = Widen(block.rows, sprite.height);
        Sprite& piece = pieces.emplace_back(sprite);
        piece.left = columns.from, piece.top = rows.from;
        piece.width = columns.Length(), piece.height = rows.Length();
        piece.frame = {sprite.frame.x + piece.left / sprite.density,
                       sprite.frame.y + piece.top / sprite.density, piece.width / sprite.density,
                       piece.height / sprite.density};
    }
    return pieces;
}
