#include "battle/FightManager.h"
#include "battle/units/Hero.h"
#include "config/tables/CfgMgr.h"
#include "player/units/GuildMonsterData.h"
#include "player/units/HeroData.h"
#include "player/units/MonsterData.h"

namespace battle {

void Hero::InitHeroFightProperty(std::shared_ptr<player::HeroData> data) {
    baseData = std::move(data);
    casting.SetSkill(baseData->RecordSkill());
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
    health.SetCurrentHp(curHP);
}

void Hero::InitHealthBarAndEnergy() {
    hat.SetView(fight.view->ViewOf(*this));
    health.SetCurrentHp(figures.MaxHp());
    energy.SetCurPower(0);
}

void Hero::ScanTalentsAndStartPassives() {}
void Hero::DealTalentWhenBattleBegin() {}

}  // namespace battle
