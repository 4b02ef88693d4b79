#pragma once

#include <set>
#include <vector>

#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace Msg {
enum THeroMissionScrollType : int;
}

namespace ui {

// The board of errands: heroes without work are sent out and bring something home.
class HeroMissionUI : public framework::BaseUIForm {
 public:
    HeroMissionUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    void SortBoard();
    void FollowChange(const framework::Event& event);
    void ShowBoard();
    void ShowPrices();
    void FillRow(engine::Ref<engine::Node> row, int index);
    player::Kept<Msg::HeroMission> At(int index) const;

    void DrawNew(Msg::THeroMissionScrollType scroll);
    engine::Routine Refresh();

    void SwitchLock(int index);
    void Dispatch(int index);
    engine::Routine SpeedUp(int index);
    engine::Routine GiveUp(int index);
    engine::Routine Receive(int index);
    void ShowInfo(int index);

    // Ids in their order on the board. It is sorted when it opens; what is drawn later stands on
    // top.
    std::vector<int32_t> _board;
    std::set<int32_t> _fresh;  // their rows light up when they are drawn next
};

}  // namespace ui
