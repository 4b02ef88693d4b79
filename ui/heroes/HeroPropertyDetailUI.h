#pragma once

#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace ui {

// A hero's nine figures, above the button that was tapped.
class HeroPropertyDetailUI : public framework::BaseUIForm {
 public:
    HeroPropertyDetailUI() : BaseUIForm(framework::UIType::Label()) {}
    void SetData(const player::HeroRef& hero, const engine::Ref<engine::Node>& descObj);
};

}  // namespace ui
