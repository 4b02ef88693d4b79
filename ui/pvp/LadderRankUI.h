/*
 * Declares a popup that keeps its own copy of a ranking, so that it can redraw, scroll and answer
 * taps after the caller's message is gone.
 */
#pragma once

#include "framework/BaseUIForm.h"
#include "proto/Arena.pb.h"

namespace ui {

// The ladder's best fifty, vacant places too.
class LadderRankUI : public framework::BaseUIForm {
 public:
    LadderRankUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(const Msg::GetLadderRank50A& ranking);
    void OnCreate() override;

 private:
    void ShowRanking();
    void FillRow(engine::Ref<engine::Node> row, int index);
    void ShowProfile(int index);

    Msg::GetLadderRank50A _ranking;
};

}  // namespace ui
