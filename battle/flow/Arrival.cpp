/*
 * Makes the one-time announcements when a unit lands, and gives the touches back to the player
 * after the leader's arrival. Two flags in Journeys say what is still to be told; each is read and
 * cleared in one go, so the next unit finds nothing left. BeginCampaign raises the stage flag
 * again after a login.
 */
#include "battle/flow/Arrival.h"

#include <utility>

#include "battle/FightManager.h"
#include "config/tables/copy.pb.h"
#include "player/PlayerData.h"
#include "player/Screens.h"
#include "player/parts/Unlocks.h"
#include "proto/Player.pb.h"

namespace battle {

using player::PlayerData;

namespace {

engine::Routine ReleaseTouches(FightManager& fight) {
    co_await fight.steps.For(0.3);
    fight.hub->HoldTouches(false);
}

void CheckNotices(FightManager& fight) {
    const auto& player = PlayerData::instance();
    if (player.GameConf->noticemap().empty()) return fight.director->CheckIapToShowWhenEnterGame();
    if (player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_City) &&
        !player.PlayerInfo->isnonoticeboard())
        player::Screens::Current().Show("NoticeBoardUI");
}

}  // namespace

void TellOfArrival(const Hero& hero) {
    auto& fight = hero.fight;
    if (std::exchange(fight.journeys.isFirstTransfer, false)) CheckNotices(fight);
    if (hero.HeroType == THeroType::Role) {
        engine::Routines::Start(&fight, ReleaseTouches(fight));
        fight.hub->LeaderArrives();
    }
    // The flag is used up even if there is no stage record, and then nothing is announced.
    if (std::exchange(fight.journeys.isFirstEntryOrCampaignBossBeaten, false))
        if (const auto copy = fight.director->RecordCurCopy()) fight.hub->StageBegins(copy->id());
}

}  // namespace battle
