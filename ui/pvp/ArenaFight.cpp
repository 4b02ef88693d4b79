/*
 * Builds the step that follows the choice of a team for an arena fight. Depending on the player's
 * setting, the team either goes into a fight that is played, or is sent to the server, which
 * returns a finished result for the settlement screen.
 */
#include "ui/pvp/ArenaFight.h"

#include "framework/UIManager.h"
#include "proto/Arena.pb.h"
#include "proto/Player.pb.h"
#include "ui/battle/BattleSettlementNewUI.h"

namespace ui {

using battle::FightResult;

namespace {

// Takes the wish by value, since the routine outlives the call that starts it. Without an answer
// it ends and shows nothing.
engine::Routine DecideAtOnce(Msg::PVPBattleDirectlyR wish) {
    const auto end = co_await player::Answer<Msg::PVPBattleDirectlyA>(wish);
    if (!end) co_return;
    auto& statistics = battle::CopyManager::instance().statistics;
    const auto &own = end->statisticsleft(), &foes = end->statisticsright();
    // Must come before the result is built, which reads both sides' statistics back from there.
    statistics.RecordStatistics({own.begin(), own.end()}, {foes.begin(), foes.end()});
    FightResult result{.mode = Msg::EBattleType_PVP,
                       .outcome = battle::OutcomeOf(end->battlerecord().br().battleresult()),
                       .isDecidedByServer = true,
                       .own = statistics.OwnStatistics(),
                       .foes = statistics.EnemyStatistics(),
                       .duel = std::make_shared<Msg::PVPBattleRecordDetail>(end->battlerecord())};
    result.awards.assign(end->awardlist().begin(), end->awardlist().end());
    framework::UIManager::instance().Show<BattleSettlementNewUI>()->SetDataNormal(result);
}

// Serves both requests, as each has a set_opponentplayerid.
template <class Wish>
Wish Against(int64_t opponent) {
    Wish wish;
    wish.set_opponentplayerid(opponent);
    return wish;
}

}  // namespace

TeamChosen ToFightInArena(int64_t opponent) {
    return [opponent](const Msg::FormationInfo& team, int32_t petID) {
        // Read when the team is chosen, not when this function is made, so a change of the setting
        // in between counts.
        if (!player::PlayerData::instance().PlayerInfo->isjumpbattle())
            return ToFight<Msg::StartPVPBattleA>(Against<Msg::StartPVPBattleR>(opponent))(team,
                                                                                          petID);
        auto wish = Against<Msg::PVPBattleDirectlyR>(opponent);
        *wish.mutable_formation() = team;
        wish.set_petid(petID);
        engine::Routines::Start(&battle::CopyManager::instance(), DecideAtOnce(wish));
    };
}

}  // namespace ui
