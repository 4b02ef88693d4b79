/*
 * Fights one monster of the guild, whose record is chosen by the stage. It enters with the health
 * handed over in the start data, and the damage done to it is what Report() sends back beside the
 * result.
 */
#include "battle/director/modes/GuildMonster.h"

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/guild_monster.pb.h"
#include "config/tables/map.pb.h"
#include "player/Ask.h"
#include "proto/Guild.pb.h"

namespace battle {

GuildMonster::GuildMonster(CopyManager& director, FightStart begin)
    : SpecialFight(director, std::move(begin)),
      _monster(config::CfgMgr::NeedRecordById<Config::guild_monster>(start.stage)) {}

int32_t GuildMonster::Place() const {
    return _monster->map_id();
}

Field GuildMonster::Points() const {
    const auto squad = PointOf(Place());
    // The foe's point is the first boss point linked to the squad's place, not the next point that
    // the base class takes. The place needs at least one such link.
    return Field::Between(squad, PointOf(squad->boss_next_id(0)));
}

void GuildMonster::CreateFoes(const Spot& spot) {
    constexpr int32_t KMiddle = 5;
    battle.right.CreateGuildMonster(_monster->id(), KMiddle, static_cast<float>(start.foeHealth),
                                    spot);
}

float GuildMonster::TimeLimit() const {
    return static_cast<float>(config::LuaFunc::instance().KHuntingBossTimeLimit);
}

// Its result is a victory in any case: the guild has come nearer.
engine::RoutineOf<bool> GuildMonster::Report() {
    result.damage = DamageDone();
    Msg::GuildMonsterBattleR wish;
    wish.set_bossid(_monster->id());
    wish.set_battleresult(static_cast<Msg::TPVPBattleResult>(ResultForServer()));
    wish.set_hurt(result.damage);
    const auto end = co_await player::Answer<Msg::GuildMonsterBattleA>(wish);
    if (!end) co_return false;
    // This comes after the true outcome has gone into the message, and only once an answer is
    // there. Without an answer the outcome stays as the fight left it.
    result.outcome = Outcome::Won;
    Award(end->lootlist());
    co_return true;
}

}  // namespace battle
