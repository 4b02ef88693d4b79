#pragma once

#include <array>
#include <utility>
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

// What passive talents set once.
struct PassiveTalents {
    int32_t ExtraNormalAttackTargetCount = 0;
    float MultiTargetDamageFactor = 1;
    float NormalAttackDamageBonus = 0;
    bool PrefersLowHealthTargets = false;
    int32_t ExtraGodSkillTargetCount = 0, ExtraGodSkillUltimateTargetCount = 0;
};

// The talents of a unit, or those of the player's camp skill: passive ones are sums that the rules
// read, the others fire on what happens in the fight.
class HeroTalentHandler : public PassiveTalents {
 public:
    explicit HeroTalentHandler(Hero& owner) : _owner(owner) {}

    void Clear();
    void AddActivedTalent(config::RecordRef<Config::talent_Record> record);

    // ---- passive ones, beside those of PassiveTalents
    float GetDamageBonusAgainstClass(Msg::TClassesType classes) const;
    float GetDamageBonusAgainstStatus(Msg::TBuffStatus status) const;
    float GetStatBonusByLostHealth(Msg::THeroPropertyType figure) const;
    float GetConditionalStatBonus(Msg::THeroPropertyType figure) const;

    // ---- the fight begins and ends
    void ScanConditionalStatBonuses();
    void AddBuffByPassiveTalent();
    void ResetTriggerTimes();

    // Something has happened: the talents that wait for it fire now, within the blow.
    void TryTriggerTalentEffect(Msg::TTalentTriggerType trigger, int32_t triggerParam,
                                Hero* triggerAttacker, Hero* triggerTarget);

 private:
    // One that waits for something to happen.
    struct Trigger {
        config::RecordRef<Config::talent_Record> record;
        Effects effects;
        int32_t times = 0;  // that it has fired in this fight
    };
    // More of a figure for each so much of its health that the unit has lost.
    struct ByLostHealth {
        float amount = 0, step = 0;
    };
    using ByFigure = std::array<float, 14>;
    using ByKey = std::vector<std::pair<int32_t, float>>;

    void AddPassive(const Effect& effect);
    void AddPassiveProperty(const Effect& effect);
    bool Fires(const Trigger& talent, int32_t triggerParam) const;
    void Fire(const Trigger& talent, Hero* attacker, Hero* target);
    Heroes TargetsOf(const Effect& effect, Hero* attacker, Hero* target) const;

    Hero& _owner;
    std::vector<Trigger> _triggers;
    std::vector<int32_t> _startBuffs;
    ByKey _againstClass, _againstStatus;
    Effects _conditional;  // figures that count if something holds as the fight begins
    ByFigure _conditionalBonus{};
    std::array<ByLostHealth, 14> _byLostHealth{};
};

}  // namespace battle
