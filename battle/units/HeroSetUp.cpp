/*
 * Prepares a unit for a fight in two stages. One of three inits, for a hero, a monster or a guild
 * monster, stores its data, hands its skill to casting and fills health and energy.
 * ScanTalentsAndStartPassives then reads the talents from that data, so it needs an init before
 * it, and DealTalentWhenBattleBegin puts them to work and settles the health the unit starts with.
 */
#include "battle/FightManager.h"
#include "battle/units/Hero.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/skill.pb.h"
#include "framework/EventRecords.h"
#include "player/units/GuildMonsterData.h"
#include "player/units/HeroData.h"
#include "player/units/MonsterData.h"
#include "proto/Enums.pb.h"

namespace battle {

namespace {

constexpr int32_t KFirstSkill = 1;  // of a role unit that has none of its own

}  // namespace

void Hero::InitHeroFightProperty(std::shared_ptr<player::HeroData> data) {
    baseData = std::move(data);
    auto skill = baseData->RecordSkill();
    if (!skill && IsRole()) skill = config::CfgMgr::GetRecordById<Config::skill>(KFirstSkill);
    casting.SetSkill(skill);
    InitHealthBarAndEnergy();
}

void Hero::InitMonsterFightProperty(int32_t staticID, int32_t monsterLevel) {
    baseData = std::make_shared<player::MonsterData>(staticID, monsterLevel);
    casting.SetSkill(baseData->RecordSkill());
    InitHealthBarAndEnergy();
}

void Hero::InitGuildMonsterFightProperty(int32_t staticID, float curHP) {
    baseData = std::make_shared<player::GuildMonsterData>(staticID, 1);
    casting.SetSkill(baseData->RecordSkill());
    InitHealthBarAndEnergy();
    // Has to follow InitHealthBarAndEnergy, which fills health to the maximum and would overwrite
    // the value given here.
    health.SetCurrentHp(curHP);
}

void Hero::InitHealthBarAndEnergy() {
    hat.SetView(fight.view->ViewOf(*this));
    health.SetCurrentHp(figures.MaxHp());
    energy.SetCurPower(0);
}

void Hero::ScanTalentsAndStartPassives() {
    // Starts from an empty list, so that a rescan in the middle of a fight keeps nothing of the
    // old one.
    talents.Clear();
    for (auto& talent : baseData->GetActiveTalent()) talents.AddActivedTalent(talent);
    talentsOf = baseData->StaticID();
}

// A hero may learn while he fights.
void Hero::OnHeroTalentChange(const framework::Event& event) {
    const auto changed = event.As<framework::EventOneLong>();
    if (HeroType != THeroType::Hero || !changed || changed->one != DyncID()) return;
    // Put off through AtEnd, so that the list isn't rebuilt under code that is using it. The Ref
    // is tested because the unit may be gone by then.
    fight.steps.AtEnd([hero = engine::Ref<Hero>(this)] {
        if (hero) hero->ScanTalentsAndStartPassives();
    });
}

// Health starts full, with what talents have added to it; but wounds of earlier fights stay where
// they count.
void Hero::DealTalentWhenBattleBegin() {
    talents.ScanConditionalStatBonuses();
    talents.AddBuffByPassiveTalent();
    talents.TryTriggerTalentEffect(Msg::ETalentTriggerType_BattleStart, 0, nullptr, nullptr);
    const bool keepsWounds =
        fight.fs == player::FightState{Msg::EBattleType_Trail, player::FightPhase::Fighting} ||
        fight.fs == player::FightState{Msg::EBattleType_GuildMonster, player::FightPhase::Fighting};
    if (!keepsWounds) health.SetCurrentHp(figures.MaxHp());
}

}  // namespace battle
