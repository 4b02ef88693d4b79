/*
 * Gathers the visible graphics of all canvases as pieces and turns these into one DrawList. The
 * first call of List, Version or Opening in a frame runs Collect, whose Visit goes from parent to
 * child, hands fade and clip down by value, and drops what a piece over the whole screen hides.
 * Only when the pieces differ from the last ones does Draw write the list again. Meanwhile Narrow
 * shrinks the opening through which scenes are seen.
 */
#include "engine/ui/Painter.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <span>

#include "engine/core/Clock.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ClipArea.h"
#include "engine/ui/Fade.h"
#include "engine/ui/Graphic.h"

namespace engine {
namespace {

uint32_t WithAlpha(uint32_t color, float alpha) {
    // Alpha is the top byte; 255 at 0.5 gives 127.5, which the added half turns into 128.
    auto own = static_cast<float>(color >> 24);
    return (color & 0xFFFFFF) | static_cast<uint32_t>(own * alpha + 0.5f) << 24;
}

bool IsInside(const Rect& inner, const Rect& outer) {
    return inner.x >= outer.x && inner.y >= outer.y && inner.Right() <= outer.Right() &&
           inner.Top() <= outer.Top();
}

// Makes an upright rectangle smaller, place and picture alike.
bool Trim(std::span<Vertex2D> corners, const Rect& clip) {
    // Expects the corners as low, upper left, high, lower right, all in one colour. Whatever
    // doesn't fit stays untouched, and the caller has to clip it.
    if (corners.size() != 4) return false;
    const Vertex2D low = corners[0], high = corners[2];
    const Vertex2D upperLeft{{low.position.x, high.position.y}, {low.uv.x, high.uv.y}, low.color};
    const Vertex2D lowerRight{{high.position.x, low.position.y}, {high.uv.x, low.uv.y}, low.color};
    if (corners[1] != upperLeft || corners[3] != lowerRight || high.color != low.color)
        return false;
    const Vec2 size = high.position - low.position;
    if (size.x == 0 || size.y == 0) return false;
    for (Vertex2D& corner : corners) {
        corner.position =
            glm::clamp(corner.position, Vec2(clip.x, clip.y), Vec2(clip.Right(), clip.Top()));
        // The picture follows in proportion: where a quarter of the width is cut off at the left,
        // u starts a quarter of the way to its high value. A size of 0 was ruled out above, as it
        // would divide by zero.
        corner.uv = glm::mix(low.uv, high.uv, (corner.position - low.position) / size);
    }
    return true;
}

}  // namespace

const DrawList& Painter::List() {
    // The frame is noted before collecting, so List collects once a frame; later changes wait for
    // the next one.
    if (std::exchange(_frame, Clock::Frame()) != Clock::Frame()) Collect();
    return _list;
}

uint32_t Painter::Version() {
    List();
    return _version;
}

Rect Painter::Opening() {
    List();
    return _opening;
}

void Painter::Add(Canvas* canvas) {
    // The place is before the first canvas of a higher order, so those of equal order stay as they
    // were added.
    auto place = std::find_if(_canvases.begin(), _canvases.end(),
                              [&](Canvas* other) { return other->Order() > canvas->Order(); });
    _canvases.insert(place, canvas);
}

void Painter::Collect() {
    _pieces.swap(_lastPieces);
    _pieces.clear();
    const Rect screen{0, 0, Screen::Size().x, Screen::Size().y};
    _opening = screen;
    for (auto canvas : _canvases) Visit(canvas->Host(), {1, canvas->Scale(), screen});
    // Pieces carry the versions of shape and place, so equal pieces mean that the list still
    // holds.
    if (_pieces == _lastPieces) return;

    // `_lastList` was cleared after the last drawing, so the swap gives Draw an empty list and
    // keeps the old one to compare with.
    std::swap(_list, _lastList);
    Draw(_pieces, _list);
    // Many pieces only seem to change: hidden ones that move, texts that are written again.
    if (_list != _lastList) ++_version;
    _lastList.Clear();
}

DrawList Painter::ListOf(const Node& node) {
    List();
    std::vector<Piece> pieces;
    const Rect opening = _opening;
    // Visit writes to `_pieces` and `_opening`. Both are set aside and put back, or the next
    // Collect would compare with the pieces of this node alone.
    pieces.swap(_pieces);
    Visit(node, {1, node.Above<Canvas>()->Scale(), {0, 0, Screen::Size().x, Screen::Size().y}});
    pieces.swap(_pieces);
    _opening = opening;
    DrawList list;
    Draw(pieces, list);
    return list;
}

void Painter::Visit(const Node& node, Setting setting) {
    if (!node.IsShown()) return;
    if (auto widget = Widget::Of(node)) {
        if (widget->_fade) setting.alpha *= widget->_fade->Alpha();
        if (setting.alpha <= 0) return;
        for (auto graphic : widget->_graphics) {
            graphic->FreshShape(setting.pixels);
            if (graphic->_shape.indices.empty() || graphic->Alpha() <= 0) continue;
            _pieces.push_back({graphic, graphic->_version, node.PlaceVersion(), setting.alpha,
                               setting.clip, graphic->MaterialNow().get()});
            const Rect hidden = HiddenBy(_pieces.back());
            // A piece over the whole screen makes the earlier ones needless; only it stays.
            if (IsInside({0, 0, Screen::Size().x, Screen::Size().y}, hidden))
                _pieces.erase(_pieces.begin(), _pieces.end() - 1);
            Narrow(hidden);
        }
        // The clip narrows after the widget's own graphics are taken, so it cuts its children but
        // not the widget itself.
        if (widget->_clip) setting.clip = widget->_clip->Cut(setting.clip);
    }
    for (size_t i = 0, count = node.ChildCount(); i < count; ++i) Visit(*node.Child(i), setting);
}

// The ground of a page, a rectangle without a picture, or an Opaque hides what is below. One that
// still fades in lets something through.
Rect Painter::HiddenBy(const Piece& piece) {
    const Shape& shape = piece.graphic->_shape;
    const bool isPlain = shape.parts.empty() || !shape.parts[0].texture;
    // Only a single quad can hide something, hence six indices. The empty rectangle says that
    // nothing is hidden.
    if (piece.material || piece.alpha < 1 || shape.indices.size() != 6 || !isPlain) return {};
    for (auto& corner : shape.vertices)
        if (corner.color >> 24 != 0xFF) return {};
    const Mat4& place = piece.graphic->Host().ToWorld();
    if (place[0].y != 0 || place[1].x != 0) return {};  // it is turned
    return Overlap(BoxAround(place, piece.graphic->_bounds), piece.clip);
}

// By what lies along its lower or upper edge, from the left to the right.
void Painter::Narrow(const Rect& hidden) {
    if (hidden.x > 0 || hidden.Right() < Screen::Size().x) return;
    float bottom = _opening.y, top = _opening.Top();
    // Rows that are only partly covered stay open: a bar from 0 to 100.5 lifts the bottom to 100.
    // A bar that touches neither edge of the opening changes nothing.
    if (hidden.y <= bottom) bottom = std::max(bottom, std::floor(hidden.Top()));
    if (hidden.Top() >= top) top = std::min(top, std::ceil(hidden.y));
    _opening.y = bottom;
    _opening.height = std::max(top - bottom, 0.0f);
}

void Painter::Draw(const std::vector<Piece>& pieces, DrawList& list) {
    _batches.Begin(Screen::Size());
    for (auto& piece : pieces) Draw(piece, list);
    _batches.WriteTo(list);
}

void Painter::Draw(const Piece& piece, DrawList& list) {
    const Mat4& place = piece.graphic->Host().ToWorld();
    const Rect bounds = BoxAround(place, piece.graphic->_bounds);
    const Rect& clip = piece.clip;
    if (bounds.x >= clip.Right() || bounds.y >= clip.Top() || bounds.Right() <= clip.x ||
        bounds.Top() <= clip.y)
        return;

    const Shape& shape = piece.graphic->_shape;
    const Vec2 right(place[0]), up(place[1]);
    Vec2 origin(place[3]);
    if (shape.isSharp && right.y == 0 && up.x == 0) origin = glm::round(origin);
    // The shape's indices count from its own first vertex; `first` tells the batches where that
    // one lies in the shared list.
    const size_t first = list.vertices.size();
    for (const Vertex2D& vertex : shape.vertices)
        list.vertices.push_back(
            {origin + right * vertex.position.x + up * vertex.position.y, vertex.uv,
             piece.alpha < 1 ? WithAlpha(vertex.color, piece.alpha) : vertex.color});

    // What lies wholly inside its clip can be drawn together with what has none, and a picture can
    // be made to.
    const Rect screen{0, 0, Screen::Size().x, Screen::Size().y};
    // Trim is tried only on what sticks out of its clip. Where it can't help, the vertices stay
    // whole and the clip has to cut them.
    const bool isCut =
        !IsInside(bounds, clip) && !Trim(std::span(list.vertices).subspan(first), clip);
    // Unless a neighbour was cut: each change of clip is a draw call.
    if (isCut) _cut = clip;
    // After a cut, pieces with the same clip keep it even if they lie wholly inside, so that the
    // clip doesn't change between them.
    const Rect& seen = _cut == clip ? clip : screen;
    for (auto& part : shape.parts) {
        auto& material = part.material ? part.material : piece.graphic->MaterialNow();
        _batches.Add({&part.texture, &material, seen}, bounds, &shape.indices[part.firstIndex],
                     part.indexCount, static_cast<uint32_t>(first));
    }
}

}  // namespace engine
