/*
 * Moves the town's camera sideways within its limits and tells where a building's picture lies on
 * the screen. AreaOf measures with the height that FitTo has set, so FitTo has to come first
 * whenever the screen or the canvas scale may have changed.
 */
#include "ui/city/City3D.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/draw/Picture.h"
#include "engine/draw/Screen.h"

namespace ui {

using namespace engine;

COMPONENT(City3D) {
    it.Has("limits", &City3D::SetLimits);
}

void City3D::OnCreate() {
    _camera = Host().Below<Camera>();
}

void City3D::LookAt(float x) {
    auto place = _camera->Host().LocalPosition();
    place.x = std::clamp(x, _limits.x, _limits.y);
    _camera->Host().SetLocalPosition(place);
}

float City3D::LooksAt() const {
    return _camera->Host().LocalPosition().x;
}

void City3D::FitTo(float canvasScale) {
    // On a screen 1920 pixels high with a canvas scale of 2 the camera shows 1920 / (30 * 2) = 32
    // units.
    _camera->SetFlatHeight(Screen::Size().y / (KUnit * canvasScale));
}

Rect City3D::AreaOf(std::string_view building) const {
    const auto node = Host().Find(std::string(building) + "/Picture");
    const auto picture = node ? node->Get<Picture>() : nullptr;
    if (!picture) return {};
    const View view = _camera->GetView();
    const Vec2 foot(_camera->ToScreen(node->Position()));
    const float pixels = Screen::Size().y / _camera->FlatHeight() * view.flatRight.x;
    const Vec2 size =
        picture->GetSprite()->size / Picture::KSpriteUnits * Vec2(node->WorldScale()) * pixels;
    // The node stands at the picture's pivot: with a pivot of 0.5 and a width of 200, a foot at
    // 500 gives a left edge of 400.
    const Vec2 low = foot - size * picture->Pivot();
    return {low.x, low.y, size.x, size.y};
}

}  // namespace ui
