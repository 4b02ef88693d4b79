#include "engine/ui/Painter.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ClipArea.h"
#include "engine/ui/Fade.h"
#include "engine/ui/Graphic.h"

namespace engine {
namespace {

uint32_t WithAlpha(uint32_t color, float alpha) {
    auto own = static_cast<float>(color >> 24);
    return (color & 0xFFFFFF) | static_cast<uint32_t>(own * alpha + 0.5f) << 24;
}

bool IsInside(const Rect& inner, const Rect& outer) {
    return inner.x >= outer.x && inner.y >= outer.y && inner.Right() <= outer.Right() &&
           inner.Top() <= outer.Top();
}

}  // namespace

const DrawList& Painter::List() {
    if (std::exchange(_frame, Clock::Frame()) != Clock::Frame()) Collect();
    return _list;
}

uint32_t Painter::Version() {
    List();
    return _version;
}

bool Painter::CoversAll() {
    List();
    return _coversAll;
}

void Painter::Add(Canvas* canvas) {
    auto place = std::find_if(_canvases.begin(), _canvases.end(),
                              [&](Canvas* other) { return other->Order() > canvas->Order(); });
    _canvases.insert(place, canvas);
}

void Painter::Collect() {
    _pieces.swap(_lastPieces);
    _pieces.clear();
    _coversAll = false;
    for (auto canvas : _canvases)
        Visit(canvas->Host(), {1, canvas->Scale(), {0, 0, Screen::Size().x, Screen::Size().y}});
    if (_pieces == _lastPieces) return;

    std::swap(_list, _lastList);
    _batches.Begin(Screen::Size());
    for (auto& piece : _pieces) Draw(piece);
    _batches.WriteTo(_list);
    // Many pieces only seem to change: hidden ones that move, texts that are written again.
    if (_list != _lastList) ++_version;
    _lastList.Clear();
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
            if (!CoversAll(_pieces.back())) continue;
            _pieces.erase(_pieces.begin(), _pieces.end() - 1);
            _coversAll = true;
        }
        if (widget->_clip) setting.clip = widget->_clip->Cut(setting.clip);
    }
    for (size_t i = 0, count = node.ChildCount(); i < count; ++i) Visit(*node.Child(i), setting);
}

// The ground of a full page: a rectangle without a picture. One that still fades or slides in lets
// something through.
bool Painter::CoversAll(const Piece& piece) {
    const Shape& shape = piece.graphic->_shape;
    if (piece.material || piece.alpha < 1 || shape.indices.size() != 6 || shape.parts[0].texture)
        return false;
    for (auto& corner : shape.vertices)
        if (corner.color >> 24 != 0xFF) return false;
    const Rect screen{0, 0, Screen::Size().x, Screen::Size().y};
    const Mat4& place = piece.graphic->Host().ToWorld();
    return place[0].y == 0 && place[1].x == 0 && IsInside(screen, piece.clip) &&
           IsInside(screen, BoxAround(place, piece.graphic->_bounds));
}

void Painter::Draw(const Piece& piece) {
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
    const size_t first = _list.vertices.size();
    for (const Vertex2D& vertex : shape.vertices)
        _list.vertices.push_back(
            {origin + right * vertex.position.x + up * vertex.position.y, vertex.uv,
             piece.alpha < 1 ? WithAlpha(vertex.color, piece.alpha) : vertex.color});

    // What lies wholly inside its clip can be drawn together with what has none.
    const Rect screen{0, 0, Screen::Size().x, Screen::Size().y};
    const Rect& seen = IsInside(bounds, clip) ? screen : clip;
    for (auto& part : shape.parts) {
        auto& material = part.material ? part.material : piece.graphic->MaterialNow();
        _batches.Add({&part.texture, &material, seen}, bounds, &shape.indices[part.firstIndex],
                     part.indexCount, static_cast<uint32_t>(first));
    }
}

}  // namespace engine
