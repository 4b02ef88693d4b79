/*
 * Turns a sprite, or a plain color without one, into triangles for its widget's area. Fill chooses
 * among three ways: FillSliced for a whole sprite with borders, FillTurning for a part that grows
 * around the middle, and otherwise a single quad cut to the filled part. The setters only store
 * values and report a change, so the geometry is worked out from the current state in Fill.
 */
#include "engine/ui/Image.h"

#include <algorithm>
#include <cmath>
#include <glm/trigonometric.hpp>

namespace engine {

COMPONENT(Image) {
    it.Inherits<Graphic>();
    // SetSprite has two overloads; the cast picks the one that takes a name.
    it.Has("sprite", static_cast<void (Image::*)(std::string_view)>(&Image::SetSprite));
    it.Has("filled", &Image::SetFilled);
    it.Has("fillTo", &Image::SetFillTo,
           {{"right", FillTo::Right},
            {"left", FillTo::Left},
            {"up", FillTo::Up},
            {"down", FillTo::Down},
            {"clock", FillTo::Clock},
            {"counterClock", FillTo::CounterClock}});
    it.Has("keepsShape", &Image::SetKeepsShape);
    it.Has("covers", &Image::SetCovers);
    it.Has("flipped", &Image::SetFlipped);
}

void Image::SetSprite(SpriteRef sprite) {
    if (_sprite == sprite) return;
    _sprite = std::move(sprite);
    SetChanged();
}

void Image::TakeSpriteSize() {
    if (_sprite) GetWidget().SetSize(_sprite->size);
}

void Image::SetFilled(float filled) {
    // NaN has to go first: clamp would let it through, and as it equals nothing, not even itself,
    // the comparison below would report a change on every call.
    filled = std::isnan(filled) ? 0 : std::clamp(filled, 0.f, 1.f);
    if (_filled == filled) return;
    _filled = filled;
    SetChanged();
}

void Image::SetFillTo(FillTo direction) {
    _fillTo = direction;
    SetChanged();
}

void Image::SetKeepsShape(bool keeps) {
    _keepsShape = keeps;
    SetChanged();
}

void Image::SetCovers(bool covers) {
    _covers = covers;
    SetChanged();
}

void Image::SetFlipped(bool flipped) {
    _isFlipped = flipped;
    SetChanged();
}

Vec2 Image::ContentSize(float) const {
    return _sprite ? _sprite->size : Vec2(0);
}

void Image::OnCreate() {
    if (GetWidget().Size() == Vec2(0)) TakeSpriteSize();
}

void Image::Fill(Shape& shape, float) {
    Rect area = GetWidget().Area();
    const uint32_t color = PackColor(GetColor());
    if (area.width <= 0 || area.height <= 0 || _filled <= 0) return;

    // Slicing needs the whole image: once it is partly filled, a sprite with borders is stretched
    // as one picture. This way also passes over _keepsShape and _covers.
    if (_sprite && _sprite->IsSliced() && _filled == 1)
        return FillSliced(shape, PictureArea(area), color);

    Rect uv = _sprite ? _sprite->uv : Rect{0, 0, 1, 1};
    if (_sprite && (_keepsShape || _covers) && _sprite->size.x > 0 && _sprite->size.y > 0) {
        auto [least, most] =
            std::minmax({area.width / _sprite->size.x, area.height / _sprite->size.y});
        // A sprite of 100 x 50 in an area of 200 x 200 has the ratios 2 and 4. The smaller one
        // fits it inside as 200 x 100, the larger one covers with 400 x 200, 100 too much on
        // either side. Covering wins if both are set.
        const float scale = _covers ? most : least;
        Vec2 size = _sprite->size * scale, middle = area.Center();
        area = {middle.x - size.x / 2, middle.y - size.y / 2, size.x, size.y};
    }
    area = PictureArea(area);
    // Starting at the right edge with a negative width mirrors the picture, and the cuts below
    // still hold because they only scale and add this width.
    if (_isFlipped) uv = {uv.Right(), uv.y, -uv.width, uv.height};

    float hidden = 1 - _filled;
    switch (_fillTo) {
        case FillTo::Left:
            // The right end is what shows. With 0.25 filled, an area from 0 to 200 begins at 150
            // and, after the shared step below, is 50 wide.
            area.x += area.width * hidden;
            uv.x += uv.width * hidden;
            [[fallthrough]];
        case FillTo::Right:
            area.width *= _filled;
            uv.width *= _filled;
            break;
        case FillTo::Down:
            // Only the place moves, not uv.y: y grows upwards but v grows downwards, so the upper
            // part that stays visible already begins at uv.y. Up is the reverse case.
            area.y += area.height * hidden;
            area.height *= _filled;
            uv.height *= _filled;
            break;
        case FillTo::Up:
            area.height *= _filled;
            uv.y += uv.height * hidden;
            uv.height *= _filled;
            break;
        case FillTo::Clock:
        case FillTo::CounterClock:
            // A full turn needs no fan and goes on to the plain quad.
            if (_filled < 1) return FillTurning(shape, area, uv, color);
    }
    shape.Quad(_sprite ? _sprite->texture : nullptr, area, uv, color);
}

// With the lines and shadows that reach over the box, mirrored like the picture.
Rect Image::PictureArea(const Rect& box) const {
    if (!_sprite) return box;
    Rect area = _sprite->AreaAround(box);
    // What reached over on the right now does so on the left: a box from 0 to 100 with a picture
    // from -10 to 130 gets one from -30 to 110.
    if (_isFlipped) area.x = box.x + box.Right() - area.Right();
    return area;
}

// Nine parts, of which the corners keep their size unless there is no room for them.
void Image::FillSliced(Shape& shape, const Rect& area, uint32_t color) const {
    Vec4 border = _sprite->border;  // left, bottom, right, top
    if (_isFlipped) std::swap(border.x, border.z);
    const Rect& uv = _sprite->uv;
    // Borders of 30 and 30 in a width of 40 shrink by 40 / 60 to 20 each, so that they meet
    // instead of crossing. The tiny minimum avoids dividing by zero when there are no borders.
    float squeezeX = std::min(1.f, area.width / std::max(border.x + border.z, 1e-6f));
    float squeezeY = std::min(1.f, area.height / std::max(border.y + border.w, 1e-6f));
    const float x[] = {area.x, area.x + border.x * squeezeX, area.Right() - border.z * squeezeX,
                       area.Right()};
    const float y[] = {area.y, area.y + border.y * squeezeY, area.Top() - border.w * squeezeY,
                       area.Top()};
    const Vec4& outside = _sprite->outside;
    // The uv area spans the sprite along with what lies outside of it, so both count in the uv
    // length of one unit.
    Vec2 unit = uv.Size() / (_sprite->size + Vec2(outside.x + outside.z, outside.y + outside.w));
    const float side = _isFlipped ? -1.f : 1.f, left = _isFlipped ? uv.Right() : uv.x;
    const float u[] = {left, left + side * border.x * unit.x,
                       left + side * (uv.width - border.z * unit.x), left + side * uv.width};
    const float v[] = {uv.Top(), uv.Top() - border.y * unit.y, uv.y + border.w * unit.y, uv.y};

    std::vector<Vertex2D> corners;
    std::vector<uint32_t> order;
    corners.reserve(16);
    order.reserve(54);
    for (int row = 0; row < 4; ++row)
        for (int column = 0; column < 4; ++column)
            corners.push_back({{x[column], y[row]}, {u[column], v[row]}, color});
    for (uint32_t row = 0; row < 3; ++row)
        for (uint32_t column = 0; column < 3; ++column) {
            // Parts without any extent, such as those of a border of 0, add no triangles.
            if (x[column] >= x[column + 1] || y[row] >= y[row + 1]) continue;
            uint32_t at = row * 4 + column;
            for (uint32_t corner : {at, at + 4, at + 5, at, at + 5, at + 1})
                order.push_back(corner);
        }
    shape.Triangles(_sprite->texture, corners, order);
}

// A fan from the middle, through the corners that the hand has passed.
void Image::FillTurning(Shape& shape, const Rect& area, const Rect& uv, uint32_t color) const {
    const float side = _fillTo == FillTo::Clock ? 1.f : -1.f;
    auto corner = [&](Vec2 at) {  // from -1, -1 to 1, 1
        // Mirroring here, before both the place and the uv are taken, lets one clockwise fan serve
        // both directions without mirroring the picture.
        at.x *= side;
        return Vertex2D{area.Center() + at * area.Size() / 2.f,
                        {uv.x + uv.width * (1 + at.x) / 2, uv.y + uv.height * (1 - at.y) / 2},
                        color};
    };
    auto atAngle = [](float part) {
        float angle = glm::radians(360 * part);
        Vec2 hand(std::sin(angle), std::cos(angle));
        // Dividing by the longer side moves the hand from the circle to the edge of the square: an
        // eighth of a turn, about (0.71, 0.71), becomes the corner (1, 1).
        return hand / std::max(std::abs(hand.x), std::abs(hand.y));
    };
    std::vector<Vertex2D> corners{corner({0, 0}), corner({0, 1})};
    // The corners lie at odd eighths of a turn. Half filled, the hand has passed two of them and
    // ends at the bottom, which makes three triangles.
    for (float part : {0.125f, 0.375f, 0.625f, 0.875f})
        if (part < _filled) corners.push_back(corner(atAngle(part)));
    corners.push_back(corner(atAngle(_filled)));
    std::vector<uint32_t> order;
    for (uint32_t i = 2; i < corners.size(); ++i) order.insert(order.end(), {0, i - 1, i});
    shape.Triangles(_sprite ? _sprite->texture : nullptr, corners, order);
}

}  // namespace engine
