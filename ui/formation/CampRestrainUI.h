#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// Which camp a hero's camp is stronger than, and which one is stronger; or what his class does.
class CampRestrainUI : public framework::BaseUIForm {
 public:
    CampRestrainUI() : BaseUIForm(framework::UIType::Label()) {}
    // IsShowHeroJob: his class.
    void SetData(int32_t HeroStaticId, bool IsShowHeroJob);
};

}  // namespace ui
