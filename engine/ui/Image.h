#pragma once

#include "engine/draw/Sprite.h"
#include "engine/ui/Graphic.h"

namespace engine {

// Where the visible part of an image grows to; Clock turns about the middle, beginning at the top.
enum class FillTo { Right, Left, Up, Down, Clock, CounterClock };

// A sprite, or a plain rectangle without one. A sprite with borders keeps them and stretches only
// its middle. A widget without a size takes the sprite's.
class Image : public Graphic {
 public:
    const SpriteRef& GetSprite() const { return _sprite; }
    void SetSprite(SpriteRef sprite);
    void SetSprite(std::string_view tagAndName) { SetSprite(Sprites::Get(tagAndName)); }
    void TakeSpriteSize();

    // How much of the image shows, from 0 to 1.
    float Filled() const { return _filled; }
    void SetFilled(float filled);
    void SetFillTo(FillTo direction);
    // Keeps the sprite's proportions inside the widget.
    void SetKeepsShape(bool keeps);
    // Keeps the proportions and fills the whole widget: what is too much lies outside of it.
    void SetCovers(bool covers);
    // Mirrored from left to right.
    void SetFlipped(bool flipped);

    Vec2 ContentSize(float width) const override;
    void OnCreate() override;

 protected:
    void Fill(Shape& shape, float pixels) override;

 private:
    Rect PictureArea(const Rect& box) const;
    void FillSliced(Shape& shape, const Rect& area, uint32_t color) const;
    void FillTurning(Shape& shape, const Rect& area, const Rect& uv, uint32_t color) const;

    SpriteRef _sprite;
    float _filled = 1;
    FillTo _fillTo = FillTo::Right;
    bool _keepsShape = false, _covers = false, _isFlipped = false;
};

}  // namespace engine
