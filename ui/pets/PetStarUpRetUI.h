#pragma once

#include "engine/tween/Sequence.h"
#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace ui {

// A new pet, or a pet's new star.
class PetStarUpRetUI : public framework::BaseUIForm {
 public:
    PetStarUpRetUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(const player::Kept<Msg::PetInfo>& petInfo);

    void OnCreate() override;
    void OnCloseAsked() override;  // leads on to its growth
    void OnDisable() override;

 private:
    void ShowFigure();
    void ShowPet();
    void ShowSkill();
    void PlayNewPet();
    void PlayNewStar(int32_t star);
    void Cheer(double at);
    void SlideInSkill(double at);

    player::Kept<Msg::PetInfo> _petInfo;
    std::vector<engine::Tween> _show;
    engine::Sequence _cheers;
};

}  // namespace ui
