#pragma once

#include <array>
#include <vector>

#include "battle/calc/Effects.h"

namespace Config {
class talent_Record;
}
namespace Msg {
enum TBuffStatus : int;
enum TClassesType : int;
enum THeroPropertyType : int;
enum TTalentTriggerType : int;
}  // namespace Msg

namespace battle {

// The talents of a unit, or those of the player's camp skill: passive ones are sums that the rules
// read, the others fire on what happens in the fight.
class HeroTalentHandler {
 public:
    explicit HeroTalentHandler(Hero& owner) : _owner(owner) {}

    void Clear();
    void AddActivedTalent(config::RecordRef<Config::talent_Record> record);

    // ---- passive ones
    int32_t ExtraNormalAttackTargetCount = 0;
    float MultiTargetDamageFactor = 1;
    float NormalAttackDamageBonus = 0;
    bool PrefersLowHealthTargets = false;
    int32_t ExtraGodSkillTargetCount = 0, ExtraGodSkillUltimateTargetCount = 0;
    float GetDamageBonusAgainstClass(Msg::TClassesType classes) const;
    float GetDamageBonusAgainstStatus(Msg::TBuffStatus status) const;
    float GetStatBonusByLostHealth(Msg::THeroPropertyType figure, float curHpPct) const;
    float GetConditionalStatBonus(Msg::THeroPropertyType figure) const;

    // ---- the fight begins and ends
    void ScanConditionalStatBonuses();
    void AddBuffByPassiveTalent();
    void ResetTriggerTimes();

    // Something has happened: the talents that wait for it fire now, within the blow.
    void TryTriggerTalentEffect(Msg::TTalentTriggerType trigger, int32_t triggerParam,
                                Hero* triggerAttacker, Hero* triggerTarget);

 private:
    [[maybe_unused]] Hero& _owner;
};

}  // namespace battle
