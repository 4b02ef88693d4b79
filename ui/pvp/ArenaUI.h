#pragma once

#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace ui {

// The arena: the player's team and standing, and whom he can fight for score.
class ArenaUI : public framework::BaseUIForm {
 public:
    ArenaUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;
    void OnCloseAsked() override;

 private:
    void ShowOwn();
    void ShowOpponents();
    engine::Routine FollowSeasons();
    void FillRow(engine::Ref<engine::Node> row, int index);
    void OpenPage(int tab);
    engine::Routine ChangeOpponents();
    engine::Routine OpenRanking();
    void ShowProfile(int index);
    void Challenge(int index);

    std::vector<player::Kept<Msg::PVPOpponentPlayer>> _opponents;
    bool _isManually = false;  // the player has asked for these
    engine::RoutineRef _seasons;
};

}  // namespace ui
