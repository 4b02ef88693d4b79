#pragma once

#include "framework/BaseUIForm.h"
#include "proto/Ranking.pb.h"

namespace ui {

// The arena's best, and the player's own place.
class ArenaRankUI : public framework::BaseUIForm {
 public:
    ArenaRankUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(const Msg::GetPVPRankingA& ranking);
    void OnCreate() override;

 private:
    void ShowRanking();
    void FillRow(engine::Ref<engine::Node> row, int index);
    void TapPlayer(int index);

    Msg::GetPVPRankingA _ranking;
};

}  // namespace ui
