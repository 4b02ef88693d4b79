#pragma once

#include <array>
#include <vector>

#include "engine/draw/DrawList.h"

namespace engine {

// Puts triangles that are drawn alike together, so that few commands reach the graphics card: a
// piece joins an earlier batch when nothing that was added in between lies where it does.
class Batches {
 public:
    struct Look {
        const TextureRef* texture;  // counting references for each piece would take its time
        const std::shared_ptr<Material>* material;
        Rect clip;
        bool operator==(const Look& other) const {
            return *texture == *other.texture && *material == *other.material && clip == other.clip;
        }
    };

    void Begin(Vec2 screen);
    // All that is pointed to must stay until WriteTo.
    void Add(const Look& look, const Rect& bounds, const uint32_t* indices, uint32_t count,
             uint32_t firstVertex);
    void WriteTo(DrawList& list) const;

 private:
    // The screen in cells, a bit each.
    static constexpr int KColumns = 64, KRows = 96;
    struct Cells {
        int firstRow, lastRow;
        uint64_t columns;
    };
    struct Piece {
        const uint32_t* indices;
        uint32_t count, firstVertex;
        int next;  // of the same batch, or -1
    };
    struct Batch {
        Look look;
        std::array<uint64_t, KRows> covered{};
        int firstPiece, lastPiece;
    };
    Cells CellsOf(const Rect& bounds) const;
    int FindBatch(const Look& look, const Cells& cells) const;

    Vec2 _cell{1};
    std::vector<Batch> _batches;
    std::vector<Piece> _pieces;
};

}  // namespace engine
