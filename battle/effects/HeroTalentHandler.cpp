#include "battle/effects/HeroTalentHandler.h"

#include "battle/units/Hero.h"

namespace battle {

void HeroTalentHandler::Clear() {}
void HeroTalentHandler::AddActivedTalent(config::RecordRef<Config::talent_Record>) {}

float HeroTalentHandler::GetDamageBonusAgainstClass(Msg::TClassesType) const {
    return 0;
}
float HeroTalentHandler::GetDamageBonusAgainstStatus(Msg::TBuffStatus) const {
    return 0;
}
float HeroTalentHandler::GetStatBonusByLostHealth(Msg::THeroPropertyType, float) const {
    return 0;
}
float HeroTalentHandler::GetConditionalStatBonus(Msg::THeroPropertyType) const {
    return 0;
}

void HeroTalentHandler::ScanConditionalStatBonuses() {}
void HeroTalentHandler::AddBuffByPassiveTalent() {}
void HeroTalentHandler::ResetTriggerTimes() {}
void HeroTalentHandler::TryTriggerTalentEffect(Msg::TTalentTriggerType, int32_t, Hero*, Hero*) {}

}  // namespace battle
