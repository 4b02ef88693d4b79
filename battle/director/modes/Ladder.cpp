/*
 * Settles a ladder fight whose foe is either a player or a guard. The opponent's id decides
 * between the two, and each override asks IsAgainstPlayer() first: for a player it hands over to
 * Duel, for a guard it reads a stage record.
 */
#include "battle/director/modes/Ladder.h"

#include "battle/director/BossGroup.h"
#include "config/LadderGuard.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "player/Ask.h"
#include "proto/Arena.pb.h"

namespace battle {

using config::CfgMgr;

bool Ladder::IsAgainstPlayer() const {
    return !config::LadderGuard::Is(start.opponent->id());
}

void Ladder::CreateFoes(const Spot& spot) {
    if (IsAgainstPlayer()) return Duel::CreateFoes(spot);
    // A guard's id is also the id of his row in the copy table, which must exist.
    const auto stage = CfgMgr::NeedRecordById<Config::copy>(start.opponent->id());
    CreateBosses(battle.right, BossGroup(*stage), THeroType::LadderGuard, LineUp::AroundLeader,
                 spot);
}

float Ladder::FoesFighting() const {
    if (IsAgainstPlayer()) return Duel::FoesFighting();
    const auto stage = CfgMgr::NeedRecordById<Config::copy>(start.opponent->id());
    return static_cast<float>(stage->reference_power());
}

engine::RoutineOf<bool> Ladder::Report() {
    // The replay is saved before the wait, so this happens even if no answer comes.
    SaveReplay();
    Msg::EndLadderBattleR wish;
    TellServer(wish);
    const auto end = co_await player::Answer<Msg::EndLadderBattleA>(wish);
    if (!end) co_return false;
    Award(end->awardlist());
    result.duel = std::make_shared<Msg::PVPBattleRecordDetail>(end->battlerecord());
    result.maxRankChange = end->maxrankchange();
    result.getRmb = end->getrmb();
    co_return true;
}

}  // namespace battle
