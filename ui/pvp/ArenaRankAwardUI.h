#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// What the places of the arena bring, every day and at the season's end.
class ArenaRankAwardUI : public framework::BaseUIForm {
 public:
    ArenaRankAwardUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    void ShowAwards();
    void FillBand(engine::Ref<engine::Node> row, int index);
};

}  // namespace ui
