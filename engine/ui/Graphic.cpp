/*
 * Keeps a graphic's triangles and fills them anew only when something they depend on has changed.
 * Setters mark the change, and FreshShape does the work when the shape is next asked for, so
 * several changes cost one Fill. The material is chosen apart from that.
 */
#include "engine/ui/Graphic.h"

#include "engine/draw/Material.h"
#include "engine/ui/Language.h"

namespace engine {

COMPONENT(Graphic) {
    it.Has("color", &Graphic::SetColor);
    it.Has("alpha", &Graphic::SetAlpha);
    it.Has("grey", &Graphic::SetGrey);
    it.Has("look", &Graphic::SetLook);
    it.Has("hits", &Graphic::SetTakesHits);
}

void Graphic::SetColor(const Color& color) {
    if (_color == color) return;
    _color = color;
    SetChanged();
}

void Graphic::SetGrey(bool grey) {
    if (_isGrey == grey) return;
    _isGrey = grey;
    SetChanged();
}

void Graphic::SetLook(std::string_view look) {
    // Needs no SetChanged, since the material is no part of the triangles.
    SetMaterial(Material::Shared(look));
}

void Graphic::OnEnable() {
    // In the order of the components, whichever was shown first.
    auto& shown = GetWidget()._graphics;
    // The list is built anew each time, so enabling a graphic twice can't enter it twice.
    shown.clear();
    for (auto& component : Host().Components())
        if (auto graphic = dynamic_cast<Graphic*>(component.get()); graphic && graphic->IsRunning())
            shown.push_back(graphic);
}
void Graphic::OnDisable() {
    std::erase(GetWidget()._graphics, this);
    // Gives the triangles up while hidden. The mark after it is needed, or the empty shape would
    // pass as fresh when it is shown again.
    _shape = {};
    SetChanged();
}

const std::shared_ptr<Material>& Graphic::MaterialNow() const {
    static const auto grey = Material::Shared("Grey");
    // A graphic with its own grey keeps its material, as its Fill cares for the look.
    return _isGrey && !HasOwnGrey() ? grey : _material;
}

const Shape& Graphic::FreshShape(float pixels) {
    uint32_t widgetShape = GetWidget().ShapeVersion();
    if (_isChanged || IsOutdated() || pixels != _pixels || widgetShape != _widgetShape) {
        // Cleared before Fill, so that a SetChanged from within it holds for the next time.
        _isChanged = false;
        _pixels = pixels;
        _widgetShape = widgetShape;
        _shape.Clear();
        Fill(_shape, pixels);
        _bounds = _shape.Bounds();
        static uint32_t lastVersion = 0;  // shared: a new graphic never looks like a dead one
        _version = ++lastVersion;
    }
    return _shape;
}

}  // namespace engine
