#pragma once

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"

namespace ui {

// Chests for the points of the first days' quests.
class RookieQuestScoreAwardUI : public framework::BaseUIForm {
 public:
    RookieQuestScoreAwardUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;

 private:
    void ShowChests();
    engine::Routine Take(int index);

    std::vector<int32_t> _scores;
};

}  // namespace ui
