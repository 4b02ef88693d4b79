/*
 * Offers the loser three ways to get stronger, two of which may still be locked. OnCreate ties the
 * buttons to the signal chosen, through which the form learns the way taken. SetData greys the
 * locked ones and picks the advice.
 */
#include "ui/battle/result/ResultHelp.h"

#include "engine/ui/Button.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/parts/Unlocks.h"
#include "proto/Enums.pb.h"
#include "ui/basics/Unlocked.h"

namespace ui {

COMPONENT(ResultHelp) {}

namespace {

constexpr struct {
    const char* button;
    BattleFailedOperation way;
    Msg::TGameFunction function;
} KOpenLater[] = {
    {"BtnEquip", BattleFailedOperation::Equip, Msg::EGameFunction_EquipCompose},
    {"BtnSummon", BattleFailedOperation::Summon, Msg::EGameFunction_HeroSummon},
};

}  // namespace

void ResultHelp::OnCreate() {
    OnClick("BtnHeroes", [this] { chosen.Post(BattleFailedOperation::Heroes); });
    for (auto& later : KOpenLater)
        OnClick(later.button, [this, &later] {
            // Asked at the click, so an unlock since SetData counts.
            if (UnlockedOrTold(later.function)) chosen.Post(later.way);
        });
}

bool ResultHelp::SetData(const battle::FightResult&) {
    const auto& unlocks = *player::PlayerData::instance().unlocks;
    const bool hasAltar = unlocks.IsGameFunctionEnable(Msg::EGameFunction_HeroDecompose);
    framework::Fill(this).Text("Advice",
                               framework::GetString(hasAltar ? "UI_LoseTipsAltar" : "UI_LoseTips"));
    for (auto& later : KOpenLater)
        Need<engine::Button>(later.button)->SetGrey(!unlocks.IsGameFunctionEnable(later.function));
    return true;
}

}  // namespace ui
