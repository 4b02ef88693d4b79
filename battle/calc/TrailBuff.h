#pragma once

#include <map>
#include <utility>
#include <vector>

#include "battle/Units.h"

namespace Config {
class trail_buff_Record;
}
namespace Msg {
enum TCampType : int;
enum TClassesType : int;
enum THeroPropertyType : int;
enum TTrailBuffTriggerType : int;
}  // namespace Msg

namespace battle {

// What the player has collected on his way through the trial. Outside of it all of this is 0 and
// nothing fires.
class TrailBuff {
 public:
    // What standing buffs change.
    enum class Sum { OwnStat, EnemyStat, OwnDamage, EnemyDamage, OwnDamageAgainst, CampAdvantage };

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
    void TriggerOnBattleStart();  // to the strongest of them

 private:
    void AddPassive(const Config::trail_buff_Record& buff);
    float Get(Sum sum, int32_t key) const;

    // Something has happened to the owner.
    struct Cause {
        Hero& owner;
        Hero* other = nullptr;  // whom it fights; may be none
        float damage = 0;
        float healthFraction = 1;
    };
    void Trigger(Msg::TTrailBuffTriggerType trigger, const Cause& cause);
    bool Fires(const Config::trail_buff_Record& buff, float healthFraction) const;
    bool IsTriggerLimitReached(const Config::trail_buff_Record& buff) const;

    FightManager& _fight;
    std::map<std::pair<Sum, int32_t>, float> _sums;  // by figure, camp or class
    std::vector<config::RecordRef<Config::trail_buff_Record>> _triggered;
    std::map<int32_t, int32_t> _triggerCounts;  // by id
};

}  // namespace battle
