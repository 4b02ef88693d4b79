#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// A hero's story. Whoever has him is paid once for reading it.
class HeroStoryUI : public framework::BaseUIForm {
 public:
    HeroStoryUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(int32_t staticID);

    void OnCreate() override;

 private:
    void ShowStory();
    engine::Routine Claim();

    int32_t _staticID = 0, _bookID = 0;
};

}  // namespace ui
