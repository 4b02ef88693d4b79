/*
 * Fights the bosses of one floor, whose row is found by start.stage. The row gives the map, the
 * foes and the power they are rated at, and its id names the floor in the report.
 */
#include "battle/director/modes/ChallengeTower.h"

#include "battle/director/BossGroup.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/challenge_copy.pb.h"
#include "player/Ask.h"
#include "proto/Copies.pb.h"

namespace battle {

// The base is built first and takes begin over, so the row is looked up through the base's start
// and not through begin.
ChallengeTower::ChallengeTower(CopyManager& director, FightStart begin)
    : SpecialFight(director, std::move(begin)),
      _floor(config::CfgMgr::NeedRecordById<Config::challenge_copy>(start.stage)) {}

int32_t ChallengeTower::Place() const {
    return _floor->map_id();
}

void ChallengeTower::CreateFoes(const Spot& spot) {
    CreateBosses(battle.right, BossGroup(*_floor), THeroType::ChallengeBoss, LineUp::InOrder, spot);
}

float ChallengeTower::FoesFighting() const {
    return static_cast<float>(_floor->reference_power());
}

engine::RoutineOf<bool> ChallengeTower::Report() {
    Msg::EndChallengeCopyR wish;
    wish.set_challengecopyid(_floor->id());
    // A lost fight is reported as well, with false here.
    wish.set_ispass(result.outcome == Outcome::Won);
    if (checkInfo) *wish.mutable_checkinfo() = *checkInfo;
    const auto end = co_await player::Answer<Msg::EndChallengeCopyA>(wish);
    if (!end) co_return false;
    Award(end->awardlist());
    co_return true;
}

}  // namespace battle
