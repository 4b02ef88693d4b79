#include "ui/widgets/UI_FlyAnim.h"

#include <glm/geometric.hpp>

#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/ui/Image.h"

namespace ui {

using namespace engine;

COMPONENT(UI_FlyAnim) {}

void UI_FlyAnim::StartFlight(bool shrinks) {
    _initialSpeed = static_cast<float>(100 + Random::Below(600));
    _turnSpeed = 0;
    Host().SetLocalAngles({0, 0, static_cast<float>(Random::Below(360))});
    auto image = Need<Image>("");
    image->TakeSpriteSize();
    image->GetWidget().SetSize(image->GetWidget().Size() * (shrinks ? 0.5f : 0.6f));
    _isFlying = true;
}

void UI_FlyAnim::StopFlying() {
    _isFlying = false;
    Host().SetActive(false);
}

void UI_FlyAnim::OnUpdate() {
    if (!_isFlying) return;
    if (!target || !target->Host().IsShown()) return StopFlying();
}

}  // namespace ui
