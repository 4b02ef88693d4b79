#pragma once

#include "config/PetGrowth.h"
#include "framework/BaseUIForm.h"
#include "player/Records.h"
#include "ui/widgets/UIModelManager.h"

namespace ui {

// One pet: its growth, and its talents, which all heroes gain by.
class PetCultureUI : public framework::BaseUIForm {
 public:
    // Info shows what becomes of it in the end.
    enum OpenCultureType { Info, Culture };

    PetCultureUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(const player::Kept<Msg::PetInfo>& petInfo, OpenCultureType openCultureType);

    bool IsReusedWhileOpen() const override { return true; }  // a new star leads back to it
    void OnCreate() override;

 private:
    void ShowFigure();
    void ShowPet();
    void ShowSkill();
    void ShowTalents();
    void ShowTalent();
    void ChooseTalent(int index);

    engine::Routine Raise();
    engine::Routine Teach();
    void Celebrate();
    engine::Routine Reset();

    player::Kept<Msg::PetInfo> _petInfo;
    engine::Ref<ShownFigure> _figure;
    OpenCultureType _openCultureType = Culture;
    int32_t _passiveSkillId = 0;  // the chosen talent
};

}  // namespace ui
