#include "battle/calc/TrailBuff.h"

namespace battle {

void TrailBuff::InitTrailBuff() {}
void TrailBuff::AddTrailBuff(int32_t) {}
void TrailBuff::ClearTrailBuff() {}

float TrailBuff::GetOwnBaseStatChange(Msg::THeroPropertyType) const {
    return 0;
}
float TrailBuff::GetEnemyBaseStatChange(Msg::THeroPropertyType) const {
    return 0;
}
float TrailBuff::GetOwnDamageChange(Msg::TCampType) const {
    return 0;
}
float TrailBuff::GetEnemyDamageChange(Msg::TCampType) const {
    return 0;
}
float TrailBuff::GetOwnDamageChangeAgainstClass(Msg::TClassesType) const {
    return 0;
}
float TrailBuff::GetCampAdvantageChange() const {
    return 0;
}

void TrailBuff::TriggerOnAttacked(Hero&, Hero&, float) {}
void TrailBuff::TriggerOnNormalAttack(Hero&, Hero&, float) {}
void TrailBuff::TriggerOnSkillCast(Hero&, Hero*) {}
void TrailBuff::TriggerOnHealthBelowPercent(Hero&, float) {}
void TrailBuff::TriggerOnDeath(Hero&) {}
void TrailBuff::TriggerOnBattleStart(Hero*) {}

}  // namespace battle
