/*
 * Shows two ways to fight other players, each either behind a shield or with the player's rank,
 * and a third box that stays shut. OnCreate binds the buttons and hands ShowGates to Draw;
 * ShowGates passes each gate's function and rank to ShowGate. A tap asks UnlockedOrTold for itself
 * before a form opens, so it doesn't rely on what was drawn.
 */
#include "ui/pvp/PVPGatewayUI.h"

#include "config/LanguageManager.h"
#include "framework/Fill.h"
#include "player/Dots.h"
#include "player/PlayerData.h"
#include "player/parts/Pvp.h"
#include "player/parts/Unlocks.h"
#include "proto/Player.pb.h"
#include "ui/basics/Unlocked.h"

namespace ui {

using framework::Dots;
using framework::Fill;
using framework::GetString;
using player::PlayerData;

COMPONENT(PVPGatewayUI) {}

void PVPGatewayUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnScorePVP", [] {
        if (UnlockedOrTold(Msg::EGameFunction_Arena)) OpenUIForm("ArenaUI");
    });
    OnClick("BtnLadderPVP", [] {
        if (UnlockedOrTold(Msg::EGameFunction_Ladder)) OpenUIForm("LadderUI");
    });
    Draw(&PVPGatewayUI::ShowGates);
    Dot("BtnLadderPVP/LadderAchievementRp", Dots::Arena);
}

void PVPGatewayUI::ShowGates() {
    const auto& pvp = *PlayerData::instance().pvp;
    ShowGate("BtnScorePVP", Msg::EGameFunction_Arena, pvp.PVPRank);
    ShowGate("BtnLadderPVP", Msg::EGameFunction_Ladder, pvp.LadderRank);
    // No function or rank belongs to this box, so it is drawn the same for each player.
    Fill(Need<engine::Node>("Closed"))
        .Shown("Rank", false)
        .Shown("Shield", true)
        .Text("Shield/Tips", GetString("UI_Expect"));
}

// A function that no setting lists looks open, though its button still says no.
void PVPGatewayUI::ShowGate(std::string_view gate, Msg::TGameFunction function, int32_t rank) {
    const auto& player = PlayerData::instance();
    const int32_t opensAfter = player.unlocks->GetGameFunctionUnlockCopy(function);
    // Strictly less: if opensAfter is 12, the gate is shut at copyid 12 and open at 13.
    const bool isOpen = opensAfter < player.PlayerInfo->copy().copyid();
    const auto way = config::LanguageManager::instance().StringCopyShort(opensAfter);
    // Texts are written for both cases, and isOpen decides which of them is seen. A rank below 1
    // gives the UI_Ranklist text in place of a number.
    Fill(Need<engine::Node>(gate))
        .Shown("Shield", !isOpen)
        .Text("Shield/Tips", GetString("UI_CustomsUnlock", way))
        .Shown("Rank", isOpen)
        .Text("Rank/Number", rank < 1 ? GetString("UI_Ranklist") : std::to_string(rank))
        .Shown("New", player.unlocks->NewGameFunctions.contains(function));
}

}  // namespace ui
