#pragma once

#include "framework/BaseUIForm.h"
#include "proto/Copies.pb.h"

namespace ui {

// All who have hunted this week's dragon, and what their places bring on Monday.
class HuntingBossRankingUI : public framework::BaseUIForm {
 public:
    HuntingBossRankingUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(const Msg::GetHuntingBossRankingA& ranking);
    void OnCreate() override;
    void OnOpen() override;

 private:
    void ShowRanking();
    void ShowPodium();
    void ShowOwn();
    void FillHunter(engine::Ref<engine::Node> row, int index);
    void FillAward(engine::Ref<engine::Node> row, int index);
    void TapHunter(int index);

    Msg::GetHuntingBossRankingA _ranking;
};

}  // namespace ui
