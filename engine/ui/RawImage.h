#pragma once

#include "engine/ui/Graphic.h"

namespace engine {

// A whole picture that lies in no atlas: a background, or what a camera sees.
class RawImage : public Graphic {
 public:
    void SetTexture(TextureRef texture);
    void SetTexture(std::string_view path);
    // The part that shows: x, y (from the top), width, height from 0 to 1.
    void SetPart(const Vec4& part);

    Vec2 ContentSize(float width) const override;

 protected:
    void Fill(Shape& shape, float pixels) override;

 private:
    TextureRef _texture;
    Rect _part{0, 0, 1, 1};
};

}  // namespace engine
