#pragma once

#include <vector>

#include "engine/core/Engine.h"
#include "engine/draw/DrawList.h"
#include "engine/ui/Batches.h"

namespace engine {

class Canvas;
class Graphic;
class Node;

// Collects what all canvases show, once a frame when somebody looks. Where nothing has changed
// since the last frame the list stays as it is.
class Painter final : public System {
 public:
    const DrawList& List();
    // What this node alone shows, for a picture of its own.
    DrawList ListOf(const Node& node);
    // Grows with each change of what the list shows.
    uint32_t Version();

    // The rows of the screen, in pixels, in which scenes are to be seen behind the list.
    Rect Opening();
    bool CoversAll() { return Opening().height <= 0; }
    // The same of the last picture, for those who ask before this one is complete.
    bool HasCoveredAll() const { return _frame >= 0 && _opening.height <= 0; }

    void Add(Canvas* canvas);
    void Remove(Canvas* canvas) { std::erase(_canvases, canvas); }
    const std::vector<Canvas*>& Canvases() const { return _canvases; }  // the lowest first

 private:
    void Collect();
    // What a graphic inherits from the nodes above it.
    struct Setting {
        float alpha = 1;
        float pixels = 1;  // of the screen for one unit
        Rect clip;
    };
    struct Piece {
        Graphic* graphic;
        uint32_t shape, place;
        float alpha;
        Rect clip;
        const Material* material;
        bool operator==(const Piece&) const = default;
    };
    void Visit(const Node& node, Setting setting);
    static Rect HiddenBy(const Piece& piece);
    void Narrow(const Rect& hidden);
    void Draw(const std::vector<Piece>& pieces, DrawList& list);
    void Draw(const Piece& piece, DrawList& list);

    std::vector<Canvas*> _canvases;
    std::vector<Piece> _pieces, _lastPieces;
    Batches _batches;
    DrawList _list, _lastList;
    uint32_t _version = 0;
    Rect _opening;
    Rect _cut;            // the last clip that cut something
    int64_t _frame = -1;  // of the list
};

}  // namespace engine
