/*
 * Draws the ladder's main form and starts ladder fights. ShowOpponents and ShowOwn are registered
 * for drawing and read the player's ladder data; the first also fills _opponents, which row
 * filling and taps then index. The tabs lead to other forms while this one stays on its first tab.
 * A tap on a row's fight button builds the request at once, and it then passes through the choice
 * of a team, for a player by way of his profile.
 */
#include "ui/pvp/LadderUI.h"

#include <algorithm>

#include "config/LadderGuard.h"
#include "config/LuaFunc.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/Dots.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/parts/Pvp.h"
#include "player/parts/Unlocks.h"
#include "proto/Arena.pb.h"
#include "proto/Player.pb.h"
#include "ui/formation/ChangeFormationUI_New.h"
#include "ui/pvp/ArenaRecordsUI.h"
#include "ui/pvp/LadderRankUI.h"
#include "ui/pvp/LeaveDuels.h"
#include "ui/pvp/OpponentRow.h"
#include "ui/pvp/ShowPlayer.h"
#include "ui/widgets/CanPay.h"
#include "ui/widgets/Podium.h"
#include "ui/widgets/PriceLabel.h"
#include "ui/widgets/RankedRow.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using namespace engine;
using config::LadderGuard;
using framework::Dots;
using framework::Fill;
using framework::Number;
using framework::UIManager;
using framework::XConsts;
using player::PlayerData;

COMPONENT(LadderUI) {}

namespace {

const player::Pvp& Standing() {
    return *PlayerData::instance().pvp;
}

}  // namespace

void LadderUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("Grid")->filled.Add(this, &LadderUI::FillRow);
    OnRowClick("Grid", "", [this](int index) { ShowProfile(_opponents[index]->playerid()); });
    OnRowClick("Grid", "BtnStartBattle", &LadderUI::Challenge);
    Need<Podium>("Podium")->chosen = {
        this,
        [this](int32_t place) { ShowProfile(Standing().LadderRankTop3.Get(place)->playerid()); }};
    OnClick("Tickets/BtnMore", [] { OpenUIForm("BuyPVPTicketUI"); });
    OnClick("BtnDefensiveCamp", [] {
        UIManager::instance().Show<ChangeFormationUI_New>()->SetType(
            ChangeFormationUI_New::EFormationUIType_Ladder);
    });
    Need<TabBar>("Counter")->chosen.Add(this, &LadderUI::OpenPage);
    Need<PriceLabel>("Tickets")->SetOwned(Msg::EObject_PVPTicket);
    Need<PriceLabel>("Diamonds")->SetOwned(Msg::EObject_VRmb);
    Draw(&LadderUI::ShowOpponents);
    Draw(&LadderUI::ShowOwn);
    Dot("Award/RedDot", Dots::Arena);
}

void LadderUI::OnOpen() {
    BaseUIForm::OnOpen();
    PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_Ladder);
    Need<TabBar>("Counter")->Choose(0);
    Need<RecyclingList>("Grid")->Rewind();
}

void LadderUI::OnCloseAsked() {
    // LeaveDuels does something only when the current fight is a ladder fight that is over, so
    // anywhere else this is a plain close.
    CloseUIForm();
    LeaveDuels(Msg::EBattleType_Ladder);
}

// ---------------------------------------------------------------- what is seen

void LadderUI::ShowOpponents() {
    ShowTopThree();
    Fill(this).Text(
        "TextFreeBattleTimes",
        FreeFightsText(Standing().LadderTimes, config::LuaFunc::instance().KLadderBattleFreeTimes));
    // The sort works on a copy, so the list in the player's data keeps its order, and an index
    // means the same opponent to FillRow, the profile tap and Challenge.
    _opponents = Standing().LadderCurOppoList;
    std::ranges::stable_sort(_opponents, {}, [](auto& opponent) { return opponent->rank(); });
    Need<RecyclingList>("Grid")->SetCount(_opponents.size());
    // An empty list alone doesn't prove that nobody is above the player, so his rank must be 1 as
    // well.
    Fill(this).Shown("Leads", _opponents.empty() && Standing().LadderRank == 1);
}

// A seat that isn't told of is as vacant as one without a player.
void LadderUI::ShowTopThree() {
    constexpr int64_t KLastVacant = 10000;
    std::vector<Podium::Best> best;
    // The limit itself still counts as vacant: id 10000 is left out and 10001 is shown. Each entry
    // brings its own rank, so if only the first and third seats are taken, the third doesn't move
    // up.
    for (auto& [rank, player] : Standing().LadderRankTop3)
        if (player->playerid() > KLastVacant)
            best.emplace_back(rank, *player, Number(player->fighting()));
    Need<Podium>("Podium")->SetBest(best, "UI_Vacant");
}

void LadderUI::ShowOwn() {
    const auto power =
        PlayerData::instance().formations->GetTeamFighting(XConsts::KLadderFormationIndex);
    Need<RankedRow>("OwnRow")->SetOwn(Standing().LadderRank, Number(power));
}

void LadderUI::FillRow(Ref<Node> row, int index) {
    const auto& opponent = *_opponents[index];
    const auto shown = row->Need<OpponentRow>("");
    const bool isGuard = LadderGuard::Is(opponent.playerid());
    // For a guard the message is used for id and rank only; the name, level and power come from
    // the LadderGuard made from that id.
    if (isGuard)
        shown->SetGuard(opponent.rank(), LadderGuard(opponent.playerid()));
    else
        shown->SetData(opponent);
    // The cost doesn't depend on the opponent: either the next fight is free whoever is chosen, or
    // each row shows the ticket.
    shown->ShowCost(Standing().IsLadderFree());
    Fill(row).Shown("Guard", isGuard);
}

// ---------------------------------------------------------------- what the player does

// All but the climb itself are forms of their own.
void LadderUI::OpenPage(int tab) {
    // The tab goes back to the ladder itself before another form opens, so the player finds it
    // chosen when he returns. Tab 0 matches none of the branches and opens nothing.
    Need<TabBar>("Counter")->Choose(0);
    if (tab == 1) Run(OpenRanking());
    if (tab == 2) OpenUIForm("LadderAwardRankUI");
    if (tab == 3)
        UIManager::instance().Show<ArenaRecordsUI>()->SetData(ArenaRecordsUI::LadderArena);
    if (tab == 4) OpenUIForm("LadderShopUI");
}

Routine LadderUI::OpenRanking() {
    const auto end = co_await player::Answer<Msg::GetLadderRank50A>(Msg::GetLadderRank50R());
    // The player may have closed the ladder during the wait; without the second test the ranking
    // would pop up over whatever he is doing by then.
    if (end && IsStillOpen()) UIManager::instance().Show<LadderRankUI>()->SetData(*end);
}

void LadderUI::ShowProfile(int64_t id) {
    // Both the list and the podium come through here. A guard or the player himself is passed over
    // silently, so a tap on them does nothing.
    if (!LadderGuard::Is(id) && id != PlayerData::instance().PlayerInfo->id())
        ShowPlayer(*this, id, XConsts::KLadderFormationIndex);
}

// New opponents may come while he chooses his team: the one whom he saw goes with him. Guards have
// no page.
void LadderUI::Challenge(int index) {
    // While a free fight is left, CanPay isn't asked at all. Otherwise a missing ticket ends the
    // matter here, before a request is built or a team chosen.
    if (!Standing().IsLadderFree() && !CanPay(Msg::EObject_PVPTicket, 1)) return;
    const int64_t id = _opponents[index]->playerid();
    Msg::StartLadderBattleR wish;
    wish.set_opponentplayerid(id);
    // The rank goes along with the id, both as they stood in the tapped row, so a later redraw of
    // the list doesn't alter the request.
    wish.set_ladderrank(_opponents[index]->rank());
    const auto fight = ToFight<Msg::StartLadderBattleA>(wish);
    // The same fight goes either way: straight to the choice of a team for a guard, or along with
    // the opponent's profile for a player.
    if (LadderGuard::Is(id)) return ChooseTeam(fight);
    ShowOpponent(*this, id, XConsts::KLadderFormationIndex, 0, fight);
}

}  // namespace ui
