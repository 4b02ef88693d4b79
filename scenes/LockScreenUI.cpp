/*
 * Hides the mask and the hourglass for the first second of each showing, and turns the hourglass
 * by the time passed.
 */
#include "scenes/LockScreenUI.h"

#include "engine/core/Clock.h"

namespace scenes {

using namespace engine;

COMPONENT(LockScreenUI) {}

constexpr float mRotateSpeed = 360;  // degrees a second

void LockScreenUI::OnCreate() {
    imageMask = Need<Node>("Mask");
    imageRotate = Need<Node>("Hourglass");
}

void LockScreenUI::OnEnable() {
    imageRotate->SetLocalAngles({0, 0, 0});
    imageMask->SetActive(false);
    imageRotate->SetActive(false);
    // The overlay is a parameter, not a capture: captures would go with the temporary lambda,
    // while the routine runs on.
    RunWhileShown([](LockScreenUI& overlay) -> Routine {
        co_await Seconds(1);
        overlay.imageMask->SetActive(true);
        overlay.imageRotate->SetActive(true);
    }(*this));
}

void LockScreenUI::OnUpdate() {
    auto angles = imageRotate->LocalAngles();
    imageRotate->SetLocalAngles({0, 0, angles.z - Clock::Delta() * mRotateSpeed});
}

}  // namespace scenes
