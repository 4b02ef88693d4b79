/*
 * Runs a stage against a group of bosses taken from one table record, which also gives the place,
 * the strength shown and the id reported. Report() sends the health of the squad and takes stars
 * and loot from the answer.
 */
#include "battle/director/modes/MythicalCopy.h"

#include "battle/director/BossGroup.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/map.pb.h"
#include "config/tables/mythical_copy.pb.h"
#include "player/Ask.h"
#include "proto/Copies.pb.h"

namespace battle {

MythicalCopy::MythicalCopy(CopyManager& director, FightStart begin)
    : SpecialFight(director, std::move(begin)),
      _stage(config::CfgMgr::NeedRecordById<Config::mythical_copy>(start.stage)) {}

// The stage names where its bosses stand.
int32_t MythicalCopy::Place() const {
    // The map point of the stage belongs to the bosses; the squad's place is the first boss link
    // of that point. Points() uses the same two, with the squad first.
    return PointOf(_stage->map_id())->boss_next_id(0);
}

Field MythicalCopy::Points() const {
    return Field::Between(PointOf(Place()), PointOf(_stage->map_id()));
}

void MythicalCopy::CreateFoes(const Spot& spot) {
    CreateBosses(battle.right, BossGroup(*_stage), THeroType::MythicalBoss, LineUp::InOrder, spot);
}

float MythicalCopy::FoesFighting() const {
    return static_cast<float>(_stage->reference_power());
}

engine::RoutineOf<bool> MythicalCopy::Report() {
    Msg::MythicalCopyBattleEndR wish;
    wish.set_id(_stage->id());
    wish.set_battleresult(Msg::EPVPBattleResult_Win);
    for (auto hero : battle.left.Units()) {
        auto& health = *wish.add_herohp();
        health.set_key(hero->DyncID());
        // A hero who doesn't stand is sent with 0, one who stands with at least 1, so the two
        // can't be confused.
        health.set_value(HealthForServer(*hero));
    }
    const auto end = co_await player::Answer<Msg::MythicalCopyBattleEndA>(wish);
    // An answer that doesn't confirm the win counts as a failure, just like no answer, and leaves
    // awards and stars untouched.
    if (!end || end->battleresult() != Msg::EPVPBattleResult_Win) co_return false;
    Award(end->lootlist());
    result.stars = end->star();
    co_return true;
}

}  // namespace battle
