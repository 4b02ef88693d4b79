#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// One whole ranking, with the player's own place. It shows what player/parts/Rankings keeps.
class RanklistUI : public framework::BaseUIForm {
 public:
    RanklistUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetBoard(int32_t type);  // Msg::TRankingType
    void OnCreate() override;

 private:
    void ShowBoard();
    void ShowPlayers();
    void ShowGuilds();
    void ShowOwnGuild();
    void FillPlayer(engine::Ref<engine::Node> row, int index);
    void FillGuild(engine::Ref<engine::Node> row, int index);
    void TapPlayer(int index);
    void TapGuild(int index);
    void ShowMilestones();

    int32_t _type = 0;
};

}  // namespace ui
