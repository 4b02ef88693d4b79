#pragma once

#include "engine/core/Routine.h"
#include "ui/guild/GuildRanking.h"

namespace ui {

// Who has hurt the guild's monsters most, and what that brings.
class GuildMonsterBattleUI : public GuildRanking {
 public:
    GuildMonsterBattleUI() : GuildRanking(Gone::PassedOver) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    engine::Routine GetCurMonsterBattlerRank();
    void ShowTab();
    void FillAward(engine::Ref<engine::Node> row, int index);
};

}  // namespace ui
