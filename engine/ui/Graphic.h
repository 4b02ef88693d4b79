#pragma once

#include <memory>

#include "engine/ui/Shape.h"
#include "engine/ui/WidgetPart.h"

namespace engine {

// Something that a widget shows. A kind of its own overrides Fill; its triangles are kept until
// SetChanged, or until the widget has another size.
class Graphic : public WidgetPart {
 public:
    const Color& GetColor() const { return _color; }
    void SetColor(const Color& color);
    float Alpha() const { return _color.a; }
    void SetAlpha(float alpha) { SetColor({_color.r, _color.g, _color.b, alpha}); }

    const std::shared_ptr<Material>& GetMaterial() const { return _material; }
    void SetMaterial(std::shared_ptr<Material> material) { _material = std::move(material); }
    void SetLook(std::string_view look);  // the material that all share: "Shine", "Additive" ...
    // Drawn without its colours, whatever its material is.
    bool IsGrey() const { return _isGrey; }
    void SetGrey(bool grey);

    // Whether it takes the taps on its rectangle.
    bool TakesHits() const { return _takesHits; }
    void SetTakesHits(bool takes) { _takesHits = takes; }
    // Whether a point inside the rectangle counts: for holes and round things.
    virtual bool IsHit(Vec2 /*localPoint*/) const { return true; }

    // The size that suits the content, for fitters and layouts; the height may depend on the width.
    virtual Vec2 ContentSize(float /*width*/) const { return GetWidget().Size(); }

    void OnEnable() override;
    void OnDisable() override;

 protected:
    // Whether Fill itself takes care of how it looks when it is grey.
    virtual bool HasOwnGrey() const { return false; }
    // Adds the triangles in local units. One unit has so many pixels on the screen.
    virtual void Fill(Shape& /*shape*/, float /*pixels*/) {}
    void SetChanged() { _isChanged = true; }
    // Asked each frame: whether something outside has changed what Fill makes.
    virtual bool IsOutdated() const { return false; }

 private:
    friend class Painter;
    const Shape& FreshShape(float pixels);
    const std::shared_ptr<Material>& MaterialNow() const;

    Color _color;
    std::shared_ptr<Material> _material;
    bool _isGrey = false, _takesHits = true;

    Shape _shape;
    Rect _bounds;  // of the shape
    bool _isChanged = true;
    float _pixels = 0;
    uint32_t _widgetShape = 0;
    uint32_t _version = 0;  // of the triangles
};

}  // namespace engine
