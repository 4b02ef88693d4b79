/*
 * Sorts pieces of triangles into batches of equal look without changing what covers what. Begin
 * empties everything for a screen, Add puts each piece into a batch, and WriteTo turns each batch
 * into one draw command. Overlap is judged by a coarse grid of cells, so two pieces that merely
 * share a cell count as overlapping.
 */
#include "engine/ui/Batches.h"

#include <algorithm>

namespace engine {

void Batches::Begin(Vec2 screen) {
    _cell = screen / Vec2(KColumns, KRows);
    _batches.clear();
    _pieces.clear();
}

// What lies off the screen counts to the cells at its edge, so rows and shifts stay in range.
// Columns 2 to 4 give the bits 11100: the left shift clears those below 2, the right shift those
// above 4.
Batches::Cells Batches::CellsOf(const Rect& bounds) const {
    auto cell = [](float place, float size, int count) {
        return std::clamp(static_cast<int>(place / size), 0, count - 1);
    };
    int left = cell(bounds.x, _cell.x, KColumns), right = cell(bounds.Right(), _cell.x, KColumns);
    uint64_t columns = (~uint64_t{0} << left) & (~uint64_t{0} >> (KColumns - 1 - right));
    return {cell(bounds.y, _cell.y, KRows), cell(bounds.Top(), _cell.y, KRows), columns};
}

// The earliest that it may join: the layers of equal cards then come together, each in one batch.
int Batches::FindBatch(const Look& look, const Cells& cells) const {
    // Bounds the search to the newest 32 batches, however many there are.
    constexpr int KFurthest = 32;
    int last = static_cast<int>(_batches.size()) - 1, found = -1;
    for (int i = last; i >= 0 && i > last - KFurthest; --i) {
        // The look is compared before the cells: a piece may join a batch that it overlaps, as it
        // is drawn after the pieces there, but it can't go below that batch.
        if (_batches[i].look == look) found = i;
        for (int row = cells.firstRow; row <= cells.lastRow; ++row)
            if (_batches[i].covered[row] & cells.columns) return found;
    }
    return found;
}

void Batches::Add(const Look& look, const Rect& bounds, const uint32_t* indices, uint32_t count,
                  uint32_t firstVertex) {
    Cells cells = CellsOf(bounds);
    int piece = static_cast<int>(_pieces.size());
    _pieces.push_back({indices, count, firstVertex, -1});
    int found = FindBatch(look, cells);
    if (found < 0) {
        found = static_cast<int>(_batches.size());
        _batches.push_back({look, {}, piece, piece});
    } else {
        // Pieces of a batch are chained by index in the order of adding, which is also their order
        // of drawing.
        _pieces[_batches[found].lastPiece].next = piece;
        _batches[found].lastPiece = piece;
    }
    for (int row = cells.firstRow; row <= cells.lastRow; ++row)
        _batches[found].covered[row] |= cells.columns;
}

void Batches::WriteTo(DrawList& list) const {
    size_t count = 0;
    for (auto& piece : _pieces) count += piece.count;
    // The indices are replaced as a whole, while the commands are appended to those in the list.
    list.indices.resize(count);
    uint32_t next = 0;
    for (auto& batch : _batches) {
        const uint32_t first = next;
        for (int i = batch.firstPiece; i >= 0; i = _pieces[i].next)
            for (uint32_t k = 0; k < _pieces[i].count; ++k)
                list.indices[next++] = _pieces[i].firstVertex + _pieces[i].indices[k];
        list.commands.push_back(
            {*batch.look.texture, *batch.look.material, batch.look.clip, first, next - first});
    }
}

}  // namespace engine
