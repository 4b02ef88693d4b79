#pragma once

#include "battle/Units.h"

namespace Config {
class trail_buff_Record;
}
namespace Msg {
enum TCampType : int;
enum TClassesType : int;
enum THeroPropertyType : int;
}  // namespace Msg

namespace battle {

// What the player has collected on his way through the trial. Outside of it all of this is 0 and
// nothing fires.
class TrailBuff {
 public:
    explicit TrailBuff(FightManager& fight) : _fight(fight) {}

    void InitTrailBuff();  // those that the player has now, and no others
    void AddTrailBuff(int32_t id);
    void ClearTrailBuff();

    // ---- fractions
    float GetOwnBaseStatChange(Msg::THeroPropertyType figure) const;
    float GetEnemyBaseStatChange(Msg::THeroPropertyType figure) const;
    float GetOwnDamageChange(Msg::TCampType attacker) const;
    float GetEnemyDamageChange(Msg::TCampType attacker) const;
    float GetOwnDamageChangeAgainstClass(Msg::TClassesType target) const;
    float GetCampAdvantageChange() const;

    // ---- what happens to the player's units
    void TriggerOnAttacked(Hero& attacker, Hero& attacked, float damage);
    void TriggerOnNormalAttack(Hero& attacker, Hero& target, float damage);
    void TriggerOnSkillCast(Hero& caster, Hero* target);
    void TriggerOnHealthBelowPercent(Hero& hero, float healthFraction);
    void TriggerOnDeath(Hero& hero);
    void TriggerOnBattleStart(Hero* strongest);

 private:
    [[maybe_unused]] FightManager& _fight;
};

}  // namespace battle
