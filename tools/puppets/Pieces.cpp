/*
 * Cuts the drawn area of a sprite into rectangles that take less room than the whole. Shape first
 * merges the alpha of all pictures of the sprite into a table of running sums, which tells with
 * four lookups whether a rectangle is clear. Pieces then trims the area and lets Cut divide it at
 * clear gaps again and again, keeping a division only where CostOf finds it cheaper. Margins are
 * added last, by Widen.
 */
#include "tools/puppets/Pieces.h"

#include <algorithm>
#include <iterator>

namespace {

constexpr int KWorth = 8'000;  // bytes that pay for a piece more, which is drawn in each frame
constexpr int KMargin = 3;     // clear pixels around a piece, as smaller sizes blur its edge

// Right and bottom lie one past the last pixel, so widths are plain differences and neighbours can
// share a border.
struct Block {
    int left, top, right, bottom;

    int Width() const { return right - left; }
    int Height() const { return bottom - top; }
};

class Shape {
 public:
    // A pixel counts as drawn if any of the pictures has alpha there, so one set of cuts fits them
    // all. The table has a row and a column more than the sprite; they stay 0 and spare the sums a
    // test at the edge.
    Shape(const Sprite& sprite, int channels)
        : _width(sprite.width),
          _height(sprite.height),
          _channels(channels),
          _covered(size_t(_width + 1) * (_height + 1)) {
        std::vector<bool> isDrawn(size_t(_width) * _height);
        for (auto& picture : sprite.pictures) {
            if (!picture) continue;
            const uint8_t* pixels = cairo_image_surface_get_data(picture.get());
            const int stride = cairo_image_surface_get_stride(picture.get());
            for (int y = 0; y < _height; ++y)
                for (int x = 0; x < _width; ++x)
                    if (pixels[y * stride + x * 4 + 3]) isDrawn[size_t(y) * _width + x] = true;
        }
        for (int y = 0; y < _height; ++y)
            for (int x = 0; x < _width; ++x)
                CoveredTo(x + 1, y + 1) = isDrawn[size_t(y) * _width + x] + CoveredTo(x, y + 1) +
                                          CoveredTo(x + 1, y) - CoveredTo(x, y);
    }

    std::vector<Piece> Pieces() {
        const Block all = {0, 0, _width, _height};
        // Trim needs at least one drawn pixel to stop at, so an empty sprite has to leave here.
        if (IsClear(all)) return {};
        // Must be set before Cut, whose costs go through Widen and so depend on these outer edges.
        _drawn = Trim(all);
        std::vector<Piece> pieces;
        for (auto& block : Cut(_drawn)) {
            const Block whole = Widen(block);
            pieces.push_back({whole.left, whole.top, whole.Width(), whole.Height()});
        }
        return pieces;
    }

 private:
    // The pieces that take least.
    std::vector<Block> Cut(const Block& block) {
        std::vector<Block> best = {block};
        for (bool isBeside : {true, false}) {
            Block first = block, second = block;
            if (!PartAtWidestGap(isBeside, first, second)) continue;
            auto pieces = Cut(Trim(first));
            std::ranges::move(Cut(Trim(second)), std::back_inserter(pieces));
            if (CostOf(pieces) < CostOf(best)) best = std::move(pieces);
        }
        return best;
    }

    // How many pixels are drawn above and left of this point.
    int& CoveredTo(int x, int y) { return _covered[size_t(y) * (_width + 1) + x]; }

    // The sum up to the far corner, less the parts left of and above the block; their common
    // corner was taken off twice and is added again.
    bool IsClear(const Block& block) {
        return CoveredTo(block.right, block.bottom) - CoveredTo(block.left, block.bottom) -
                   CoveredTo(block.right, block.top) + CoveredTo(block.left, block.top) ==
               0;
    }
    bool IsClearColumn(const Block& block, int x) {
        return IsClear({x, block.top, x + 1, block.bottom});
    }
    bool IsClearRow(const Block& block, int y) {
        return IsClear({block.left, y, block.right, y + 1});
    }

    Block Trim(Block block) {
        while (IsClearColumn(block, block.left)) ++block.left;
        while (IsClearColumn(block, block.right - 1)) --block.right;
        while (IsClearRow(block, block.top)) ++block.top;
        while (IsClearRow(block, block.bottom - 1)) --block.bottom;
        return block;
    }

    // Whether there is a clear column, or row, between both.
    bool PartAtWidestGap(bool isBeside, Block& first, Block& second) {
        const Block block = first;
        int& end = isBeside ? first.right : first.bottom;
        int& begin = isBeside ? second.left : second.top;
        int widest = 0, gap = 0;
        for (int i = begin, last = end; i < last; ++i) {
            gap = (isBeside ? IsClearColumn(block, i) : IsClearRow(block, i)) ? gap + 1 : 0;
            if (gap > widest) widest = gap, begin = i + 1;
        }
        end = begin - widest;
        return widest > 0;
    }

    // With clear pixels around it. Together the pieces reach as far as the sprite, by which the
    // game knows how large a figure is.
    Block Widen(const Block& block) const {
        return {
            block.left == _drawn.left ? 0 : std::max(block.left - KMargin, 0),
            block.top == _drawn.top ? 0 : std::max(block.top - KMargin, 0),
            block.right == _drawn.right ? _width : std::min(block.right + KMargin, _width),
            block.bottom == _drawn.bottom ? _height : std::min(block.bottom + KMargin, _height)};
    }

    // With 4 channels, a block of 200 x 100 costs 80,000 + 8,000 bytes. Two pieces of 40 x 100 at
    // its ends, margins included, cost 2 x 24,000, so the cut pays.
    long CostOf(const std::vector<Block>& pieces) const {
        long cost = 0;
        for (auto& piece : pieces) {
            const Block whole = Widen(piece);
            cost += long(whole.Width()) * whole.Height() * _channels + KWorth;
        }
        return cost;
    }

    int _width, _height, _channels;
    Block _drawn = {};
    std::vector<int> _covered;
};

}  // namespace

std::vector<Piece> CutUp(const Sprite& sprite, int channels) {
    return Shape(sprite, channels).Pieces();
}
