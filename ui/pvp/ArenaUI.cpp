/*
 * Runs the arena's main screen: the player's own standing, the opponents to choose from, and the
 * ways to ranking, awards and records. What is shown comes from the player's data, which requests
 * to the server renew; a redraw then brings it onto the screen. ShowOpponents copies the opponents
 * into _opponents, so that a row's index finds the same one in FillRow, ShowProfile and Challenge.
 * While the form is open, a routine watches for the season's end.
 */
#include "ui/pvp/ArenaUI.h"

#include "config/LuaFunc.h"
#include "engine/audio/Audio.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Toggle.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/parts/Pvp.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Unlocks.h"
#include "proto/Arena.pb.h"
#include "proto/Player.pb.h"
#include "proto/Ranking.pb.h"
#include "ui/formation/ChangeFormationUI_New.h"
#include "ui/pvp/ArenaFight.h"
#include "ui/pvp/ArenaRankUI.h"
#include "ui/pvp/ArenaRecordsUI.h"
#include "ui/pvp/LeaveDuels.h"
#include "ui/pvp/OpponentRow.h"
#include "ui/pvp/ShowPlayer.h"
#include "ui/pvp/TeamPicture.h"
#include "ui/widgets/CanPay.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/ItemRolePortrait.h"
#include "ui/widgets/Motions.h"
#include "ui/widgets/PlaceSign.h"
#include "ui/widgets/PriceLabel.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::Number;
using framework::TipsMgr;
using framework::UIManager;
using framework::XConsts;
using player::PlayerData;

COMPONENT(ArenaUI) {}

namespace {

// Looked up at each use, so code that goes on after a wait reads the current standing.
const player::Pvp& Standing() {
    return *PlayerData::instance().pvp;
}

}  // namespace

void ArenaUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("GridPlayers")->filled.Add(this, &ArenaUI::FillRow);
    // A tap on the row shows the profile, one on its button starts the challenge.
    OnRowClick("GridPlayers", "", &ArenaUI::ShowProfile);
    OnRowClick("GridPlayers", "BtnStartBattle", &ArenaUI::Challenge);
    OnClick("BtnRefreshOpponent", &ArenaUI::ChangeOpponents);
    OnClick("Tickets/BtnMore", [] { OpenUIForm("BuyPVPTicketUI"); });
    OnClick("BtnChangeFormation", [] {
        UIManager::instance().Show<ChangeFormationUI_New>()->SetType(
            ChangeFormationUI_New::EFormationUIType_PVP);
    });
    Need<TabBar>("Counter")->chosen.Add(this, &ArenaUI::OpenPage);
    Need<Toggle>("TglJumpBattle")->changed.Add(this, [](bool skips) {
        PlayerData::instance().pvp->SkipFights(skips);
    });
    Need<PriceLabel>("Tickets")->SetOwned(Msg::EObject_PVPTicket);
    Need<PriceLabel>("Diamonds")->SetOwned(Msg::EObject_VRmb);
    Draw(&ArenaUI::ShowOwn);
    Draw(&ArenaUI::ShowOpponents);
}

void ArenaUI::OnOpen() {
    BaseUIForm::OnOpen();
    const auto& player = PlayerData::instance();
    player.unlocks->KnowNewFunction(Msg::EGameFunction_Arena);
    // Set silently, as this only shows the stored choice; the handler from OnCreate would hand it
    // to SkipFights as if the player had changed it.
    Need<Toggle>("TglJumpBattle")->SetOnSilently(player.PlayerInfo->isjumpbattle());
    Need<TabBar>("Counter")->Choose(0);
    Need<RecyclingList>("GridPlayers")->Rewind();
    // At most one watcher runs. One from the last opening may still be in its pause when the form
    // opens again; it then simply goes on.
    if (!_seasons.IsRunning()) _seasons = Run(FollowSeasons());
}

// The form is closed before the duels are left.
void ArenaUI::OnCloseAsked() {
    CloseUIForm();
    LeaveDuels(Msg::EBattleType_PVP);
}

// ---------------------------------------------------------------- what is seen

void ArenaUI::ShowOwn() {
    const auto& player = PlayerData::instance();
    const int32_t team = XConsts::KPVPFormationIndex;
    Need<ItemRolePortrait>("PortraitPos")->SetData(*player.PlayerInfo);
    Need<PlaceSign>("TextRank")->SetPlace(Standing().PVPRank);
    Need<TeamPicture>("Team")->SetData(team);
    Need<Countdown>("TextTime")->SetEnd(Standing().PvpSeasonEndTimestamp);
    Fill(this)
        .Text("TextName", player.PlayerInfo->name())
        .Text("TextScore", std::to_string(Standing().PVPScore))
        .Text("TextFight", Number(player.formations->GetTeamFighting(team)));
}

void ArenaUI::ShowOpponents() {
    const int32_t free = config::LuaFunc::instance().KPVPBattleFreeTimes;
    // Never below zero: with 5 free fights and 7 fought, it shows 0 of 5.
    Fill(this).Text("TextFreeBattleTimes",
                    FreeFightsText(std::max(0, free - Standing().PVPTimes), free));
    _opponents.clear();
    for (auto& [id, opponent] : Standing().PvpOpponentPlayerList) _opponents.push_back(opponent);
    Need<RecyclingList>("GridPlayers")->SetCount(_opponents.size());
    // Cleared only after SetCount: rows filled during that call flash, while rows filled later, as
    // by scrolling, do not.
    _isManually = false;
}

void ArenaUI::FillRow(Ref<Node> row, int index) {
    const auto& opponent = *_opponents[index];
    row->Need<OpponentRow>("")->SetData(opponent);
    // Whether the fight is free depends on the player alone, so every row shows the same cost.
    row->Need<OpponentRow>("")->ShowCost(Standing().IsArenaFree());
    Fill(row).Text("TextScore", std::to_string(opponent.score()));
    if (_isManually) Flash(row->Need<Node>("PSRefresh"));
}

// A season ends at any hour, and only the server knows until when the next one runs.
Routine ArenaUI::FollowSeasons() {
    constexpr double KBetweenLooks = 3;
    while (UIManager::instance().IsOpen(this)) {
        // Asks again every 3 seconds for as long as the known end lies in the past, so a lost
        // answer or a late new season needs no other handling.
        if (PlayerData::instance().serverTime->LeftUntil(Standing().PvpSeasonEndTimestamp) <= 0)
            Standing().AskForSeason();
        co_await RealSeconds(KBetweenLooks);
    }
}

// ---------------------------------------------------------------- what the player does

// Ranking, awards and records are forms of their own: behind them lie the opponents.
void ArenaUI::OpenPage(int tab) {
    // The bar goes back to the opponents at once, so that their tab is the chosen one when the
    // other form closes. Tab 0 itself opens nothing.
    Need<TabBar>("Counter")->Choose(0);
    if (tab == 1) Run(OpenRanking());
    if (tab == 2) OpenUIForm("ArenaRankAwardUI");
    if (tab == 3) UIManager::instance().Show<ArenaRecordsUI>()->SetData(ArenaRecordsUI::ScoreArena);
}

Routine ArenaUI::OpenRanking() {
    const auto end = co_await player::Answer<Msg::GetPVPRankingA>(Msg::GetPVPRankingR());
    // A ranking that arrives after the screen was closed is dropped, or it would pop up over
    // whatever the player went on to.
    if (!end || !IsStillOpen()) co_return;
    Redraw();
    UIManager::instance().Show<ArenaRankUI>()->SetData(*end);
}

Routine ArenaUI::ChangeOpponents() {
    const auto end = co_await player::Answer<Msg::RefreshPVPBattleOppoA>(
        Msg::RefreshPVPBattleOppoR(), player::Refusal::ToldByCaller);
    if (end.Err()) TipsMgr::ShowErrTips(end.Err());
    if (!end) co_return;
    // Set before the redraw, so that the new rows flash; redraws for other reasons leave them
    // still.
    _isManually = true;
    Redraw();
    // The opponents are taken over even if the form has closed meanwhile, but the sound is played
    // only for an open one.
    if (IsStillOpen()) Audio::Play(XConsts::KSoundEffect_WheelRefresh);
}

void ArenaUI::ShowProfile(int index) {
    const int64_t id = _opponents[index]->playerid();
    // The player's own entry opens no profile.
    if (id != PlayerData::instance().PlayerInfo->id())
        ShowPlayer(*this, id, XConsts::KPVPFormationIndex);
}

// New opponents may come while he chooses his team: the one whom he saw goes with him.
void ArenaUI::Challenge(int index) {
    // The ticket is checked only once the free fights are used up, and before the opponent is
    // shown.
    if (!Standing().IsArenaFree() && !CanPay(Msg::EObject_PVPTicket, 1)) return;
    const auto& opponent = *_opponents[index];
    // The id goes into the function by value, so it stays the same when _opponents is filled anew.
    ShowOpponent(*this, opponent.playerid(), XConsts::KPVPFormationIndex, opponent.score(),
                 ToFightInArena(opponent.playerid()));
}

}  // namespace ui
