/*
 * Turns units into rows of damage, healing and suffering for the result, and gathers the figures
 * the server checks a victory by. In a fight played here the foes' rows come in two parts:
 * AddEnemyStatistics appends each listed one as it falls, and RecordSelfStatistics appends those
 * left at the end. ClearStatistics therefore has to run before a fight. A fight decided by the
 * server replaces both lists at once.
 */
#include "battle/director/FightStatistics.h"

#include "battle/FightManager.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/units/HeroData.h"
#include "proto/Records.pb.h"

namespace battle {

using Type = StatisticsUnit::Type;

namespace {

Type TypeOf(const Hero& unit) {
    if (unit.IsRole()) return Type::Role;
    if (unit.IsHero()) return Type::Hero;
    return unit.HeroType == THeroType::GuildMonster ? Type::GuildMonster : Type::Monster;
}

StatisticsUnit RowOf(const Hero& unit) {
    const auto& done = unit.statistics;
    return {TypeOf(unit),
            unit.baseData->StaticID(),
            player::Whole(done.totalDamageDealt),
            player::Whole(done.effectiveHealingDone),
            player::Whole(done.damageTaken),
            unit.life.isDead()};
}

StatisticsUnit RowOf(const Msg::BattleStatisticUnit& unit) {
    // Whatever is neither hero nor monster becomes a role, and a guild monster isn't told apart
    // here.
    const auto type = unit.herotype() == Msg::EBattleHeroType_Hero      ? Type::Hero
                      : unit.herotype() == Msg::EBattleHeroType_Monster ? Type::Monster
                                                                        : Type::Role;
    return {type, unit.staticid(), unit.damage(), unit.heal(), unit.suffer(), unit.isdead()};
}

// Bosses that come again and again would fill the list.
bool IsListed(const Hero& fallen) {
    return fallen.HeroType != THeroType::CopyMonster && fallen.HeroType != THeroType::GuildBoss &&
           fallen.HeroType != THeroType::HuntingBoss;
}

void Describe(const Hero& unit, int64_t id, Msg::CheckBattleUnit& to) {
    to.set_id(id);
    to.set_star(unit.baseData->Star());
    to.set_level(unit.baseData->Level());
    to.set_maxhp(player::Whole(unit.figures.MaxHp()));
    to.set_atknobuff(player::Whole(unit.figures.atkWithoutBuffs()));
    to.set_defnobuff(player::Whole(unit.baseData->GetDEF(true)));
    to.set_maxnormaldamage(unit.statistics.maxNormalAttackDamage);
    to.set_maxskilldamage(unit.statistics.maxSkillDamage);
}

// Of equal ones the first.
const Hero* HardestStriker(const Heroes& units) {
    const Hero* hardest = nullptr;
    int32_t most = 0;
    for (auto unit : units) {
        // The role is left out, as it is described separately. With 120, 300 and 300 the second
        // unit wins, and if nobody's hardest blow is above 0 the answer is null.
        if (unit->IsRole() || unit->statistics.maxNormalAttackDamage <= most) continue;
        most = unit->statistics.maxNormalAttackDamage;
        hardest = unit;
    }
    return hardest;
}

}  // namespace

void FightStatistics::ClearStatistics() {
    _own.clear();
    _foes.clear();
}

void FightStatistics::AddEnemyStatistics(const Hero& fallen) {
    if (IsListed(fallen)) _foes.push_back(RowOf(fallen));
}

void FightStatistics::RecordSelfStatistics(const FightManager& battle, bool isShowDead) {
    // Only the own rows are cleared; the foes' list already holds the fallen.
    _own.clear();
    for (auto unit : battle.left.Units()) {
        _own.push_back(RowOf(*unit));
        // With isShowDead false every row becomes alive; with true it keeps what RowOf has found.
        _own.back().isDead &= isShowDead;
    }
    // After two of three listed foes have fallen, this adds the third behind them. A guild boss
    // gets no row, here or when it falls.
    for (auto foe : battle.right.Units())
        if (foe->HeroType != THeroType::GuildBoss) _foes.push_back(RowOf(*foe));
}

void FightStatistics::RecordStatistics(const ServersUnits& left, const ServersUnits& right) {
    ClearStatistics();
    for (auto& unit : left) _own.push_back(RowOf(unit));
    for (auto& unit : right) _foes.push_back(RowOf(unit));
}

Msg::CheckBattlePVEInfo RecordBattleCheckData(const FightManager& battle, const Hero& lastBoss) {
    Msg::CheckBattlePVEInfo check;
    const auto& squad = battle.left;
    // mutable_role() creates the field, so it is called only when there is a role; otherwise the
    // message goes without it. The same holds for hero and boss.
    if (const auto role = squad.GetRoleHero())
        Describe(*role, role->DyncID(), *check.mutable_role());
    if (const auto hero = HardestStriker(squad.Units()))
        Describe(*hero, hero->DyncID(), *check.mutable_hero());
    if (lastBoss.IsMonster()) Describe(lastBoss, lastBoss.DyncID(), *check.mutable_boss());
    return check;
}

}  // namespace battle
