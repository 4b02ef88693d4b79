/*
 * Starts the next arena or ladder fight without a screen of its own. Arena and Ladder each take an
 * opponent from the player's PvP data, put it into a request with the idle formation and pass that
 * to Begin, which awaits the answer and enters the fight described there. Start hands such a
 * routine to the CopyManager to run.
 */
#include "ui/hub/NextFights.h"

#include "battle/director/CopyManager.h"
#include "player/PlayerData.h"
#include "player/parts/Pvp.h"
#include "proto/Arena.pb.h"
#include "proto/Player.pb.h"
#include "ui/battle/EnterFight.h"

namespace ui {

using battle::CopyManager;
using engine::Routine;
using player::Answer;
using player::PlayerData;

namespace {

int32_t CampaignTeam() {
    return PlayerData::instance().PlayerInfo->idleformation();
}

template <class Accepted, class Wish>
Routine Begin(Wish wish) {
    const auto end = co_await Answer<Accepted>(wish);
    // Without an answer no fight is entered.
    if (end) EnterFight(battle::StartOf(*end));
}

}  // namespace

void NextFights::Start(Routine fight) {
    engine::Routines::Start(&CopyManager::instance(), std::move(fight));
}

Routine NextFights::Arena() {
    const auto& opponents = PlayerData::instance().pvp->PvpOpponentPlayerList;
    auto wish = WithTeam<Msg::StartPVPBattleR>(CampaignTeam());
    // An empty list is no obstacle: the request then goes out without an opponent id.
    if (!opponents.IsEmpty()) wish.set_opponentplayerid(opponents.begin()->first);
    co_await Begin<Msg::StartPVPBattleA>(wish);
}

Routine NextFights::Ladder() {
    // The opponents are read after this answer has come, since it is what brings the ladder up to
    // date; if it fails, no fight is asked for.
    if (!co_await Answer<Msg::GetLadderInfoA>(Msg::GetLadderInfoR())) co_return;
    const auto& opponents = PlayerData::instance().pvp->LadderCurOppoList;
    auto wish = WithTeam<Msg::StartLadderBattleR>(CampaignTeam());
    if (!opponents.empty()) {
        wish.set_opponentplayerid(opponents[0]->playerid());
        wish.set_ladderrank(opponents[0]->rank());
    }
    co_await Begin<Msg::StartLadderBattleA>(wish);
}

}  // namespace ui
