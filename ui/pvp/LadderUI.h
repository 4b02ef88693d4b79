#pragma once

#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace ui {

// The ladder: its best three, and whose places the player can fight for.
class LadderUI : public framework::BaseUIForm {
 public:
    LadderUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;
    void OnCloseAsked() override;

 private:
    void ShowOpponents();
    void ShowTopThree();
    void ShowOwn();
    void FillRow(engine::Ref<engine::Node> row, int index);
    void OpenPage(int tab);
    engine::Routine OpenRanking();
    void ShowProfile(int64_t id);
    void Challenge(int index);

    std::vector<player::Kept<Msg::PVPOpponentPlayer>> _opponents;  // from the top down
};

}  // namespace ui
