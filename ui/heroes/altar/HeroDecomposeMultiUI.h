#pragma once

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace ui {

class HeroPicker;

// All heroes that one press would let go: those of few stars who don't fight.
class HeroDecomposeMultiUI : public framework::BaseUIForm {
 public:
    HeroDecomposeMultiUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;
    void OnCloseAsked() override;

 private:
    void ShowHeroes();
    engine::Routine Decompose();

    engine::Ref<HeroPicker> _picker;
};

}  // namespace ui
