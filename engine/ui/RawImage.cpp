/*
 * Draws one texture as a single quad over the widget's area, tinted with the graphic's colour; the
 * setters store their value and then call SetChanged.
 */
#include "engine/ui/RawImage.h"

namespace engine {

COMPONENT(RawImage) {
    it.Inherits<Graphic>();
    it.Has("texture", static_cast<void (RawImage::*)(std::string_view)>(&RawImage::SetTexture));
    it.Has("part", &RawImage::SetPart);
}

void RawImage::SetTexture(TextureRef texture) {
    _texture = std::move(texture);
    SetChanged();
}

void RawImage::SetTexture(std::string_view path) {
    SetTexture(Textures::Get(path));
}

void RawImage::SetPart(const Vec4& part) {
    _part = {part.x, part.y, part.z, part.w};
    SetChanged();
}

Vec2 RawImage::ContentSize(float) const {
    return _texture ? Vec2(_texture->width, _texture->height) : Vec2(0);
}

void RawImage::Fill(Shape& shape, float) {
    // Without a texture no quad is added, and ContentSize gives zero.
    if (_texture) shape.Quad(_texture, GetWidget().Area(), _part, PackColor(GetColor()));
}

}  // namespace engine
