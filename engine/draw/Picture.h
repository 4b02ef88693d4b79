#pragma once

#include <string>

#include "engine/draw/Sprite.h"
#include "engine/draw/Visual.h"

namespace engine {

// A sprite in a scene: a tree, a house, a shadow. It stands on its node's position and faces the
// camera.
class Picture : public Visual {
 public:
    // So many reference units of a sprite are one unit of the scene.
    static constexpr float KSpriteUnits = 100;

    void SetSprite(SpriteRef sprite) { _sprite = std::move(sprite); }
    void SetSpriteNamed(const std::string& name) { _sprite = Sprites::Get(name); }
    const SpriteRef& GetSprite() const { return _sprite; }
    void SetColor(const Color& color) { _color = color; }
    const Color& GetColor() const { return _color; }
    void SetFlipped(bool flipped) { _isFlipped = flipped; }  // from left to right
    // The point of the sprite that is at the node: 0 0 lower left, 1 1 upper right.
    void SetPivot(const Vec2& pivot) { _pivot = pivot; }
    const Vec2& Pivot() const { return _pivot; }

    void Paint(Painting& painting) override;

 private:
    SpriteRef _sprite;
    Color _color;
    bool _isFlipped = false;
    Vec2 _pivot{0.5f, 0};
};

}  // namespace engine
