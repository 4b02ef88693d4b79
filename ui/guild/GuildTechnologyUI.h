#pragma once

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"

namespace ui {

// The guild's lessons: each class of heroes learns for itself, and the leader with all of them.
class GuildTechnologyUI : public framework::BaseUIForm {
 public:
    GuildTechnologyUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    void SetData();
    void ShowStars();
    void ShowBonuses();
    void ShowButtons();
    engine::Routine Learn();
    void AskForReset();
    engine::Routine Reset();

    int32_t _classesType = 0;
};

}  // namespace ui
