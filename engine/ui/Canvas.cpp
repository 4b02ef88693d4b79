/*
 * Fits the canvas to the screen when it is created and whenever the screen is resized, and keeps
 * it with the Painter while it is enabled.
 */
#include "engine/ui/Canvas.h"

#include "engine/draw/Screen.h"
#include "engine/ui/Painter.h"

namespace engine {

COMPONENT(Canvas) {
    it.Has("order", &Canvas::SetOrder);
}

float Canvas::Match() const {
    constexpr float KTall = 1.7777778f;
    return Screen::Size().y / Screen::Size().x >= KTall ? 0.f : 1.f;
}

// A screen of 1536 by 2048 is scaled by its height, 2048 / 1920 = 1.067, and Fit makes the canvas
// 1440 by 1920 units. So the reference size has room on wide and on tall screens.
float Canvas::Scale() const {
    Vec2 scale = Screen::Size() / KReferenceSize;
    return Match() < 0.5f ? scale.x : scale.y;
}

void Canvas::OnCreate() {
    Screen::Resized().Add(this, &Canvas::Fit);
    Fit();
}

void Canvas::OnEnable() {
    Engine::Current().Use<Painter>().Add(this);
}
void Canvas::OnDisable() {
    Engine::Current().Use<Painter>().Remove(this);
}

void Canvas::Fit() {
    Host().SetLocalScale(Scale());
    Host().SetPosition(Vec3(Screen::Size() / 2.f, 0));
    GetWidget().SetSize(Screen::Size() / Scale());
}

}  // namespace engine
