/*
 * Gives its form the Label type, with ScaleAndFade as the animation.
 */
#include "ui/formation/CampAdvantageUI.h"

namespace ui {

COMPONENT(CampAdvantageUI) {}

CampAdvantageUI::CampAdvantageUI() {
    auto type = framework::UIType::Label();
    type.UIForm_AnimType = framework::AnimType::ScaleAndFade;
    SetCurrentUIType(type);
}

}  // namespace ui
