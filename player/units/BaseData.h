#pragma once

#include <string>

#include "player/Records.h"

namespace player {

class PlayerBase;

// Whatever can stand in a battle, seen by its figures: a hero, somebody's role unit, a monster.
// With isAura the auras of formation and pet count: battles ask so, screens don't.
class BaseData {
 public:
    virtual ~BaseData() = default;

    virtual float GetMaxHP(bool) const { return 0; }
    virtual float GetATK(bool) const { return 0; }
    virtual float GetDEF(bool) const { return 0; }
    virtual float GetSpeed(bool) const { return 0; }  // seconds between two attacks
    virtual float GetHit(bool) const { return 0; }    // this and all below are fractions
    virtual float GetCrit(bool) const { return 0; }
    virtual float GetCritDamage(bool) const { return 0; }
    virtual float GetDEFBreak(bool) const { return 0; }
    virtual float GetDodge(bool) const { return 0; }
    virtual float GetReduceDamage(bool) const { return 0; }
    virtual float GetSkillEffect(bool) const { return 0; }
    virtual float GetCampDamage(bool) const { return 0; }
    virtual float GetHealEffect(bool) const { return 0; }
    virtual float GetSkillSpeed(bool) const { return 0; }  // seconds
    // The figure by its Msg::THeroPropertyType; 0 for a number that is none.
    float GetProperty(int32_t proType, bool isAura) const;
    virtual float GetRange() const { return 0; }
    virtual float getRatioAtkDef() const { return 1; }
    float GetFighting() const;

    virtual std::string GetPrepareAttackParticleName() const { return "0"; }
    virtual std::string GetNormalAttackParticleName() const { return "0"; }
    virtual std::string ImageIcon() const { return "0"; }

    virtual int32_t Level() const { return 0; }
    virtual void SetLevel(int32_t) {}
    virtual int32_t StaticID() const { return 0; }
    virtual int64_t DyncID() const { return 0; }
    virtual Msg::TCampType Camp() const { return {}; }
    virtual Msg::TClassesType Classes() const { return {}; }
    virtual int32_t Star() const { return 0; }
    virtual bool IsOrangeQuality() const { return false; }
    virtual int32_t ArmorID() const { return 0; }
    virtual int32_t MaxPower() const;  // of the skill's bar

    virtual config::RecordRef<Config::skill_Record> RecordSkill() const { return nullptr; }
    virtual TalentList GetActiveTalent() const { return {}; }

    // Whose bonuses count for this unit; may be none.
    virtual PlayerBase* Owner() const { return nullptr; }
    virtual void SetOwner(PlayerBase*) {}
};

}  // namespace player
