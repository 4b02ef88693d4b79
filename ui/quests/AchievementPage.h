#pragma once

#include "framework/FormPart.h"
#include "player/Records.h"

namespace ui {

// The player's achievements, each with the step that he is at.
class AchievementPage : public framework::FormPart {
 public:
    void Begin();  // with the first row

    void OnCreate() override;

 private:
    void Show();
    void FillRow(engine::Ref<engine::Node> row, int index);
    engine::Routine Claim(int index);

    std::vector<player::Kept<Msg::AchievementInfo>> _achievements;
};

}  // namespace ui
