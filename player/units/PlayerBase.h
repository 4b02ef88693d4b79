#pragma once

#include <utility>

#include "engine/core/Tracked.h"
#include "player/FightState.h"
#include "player/Records.h"

namespace player {

// Whoever owns units: the player himself, an opponent, one side of a replay. His units ask him for
// the bonuses that he gives them all.
class PlayerBase : public engine::Tracked {
 public:
    HeroRef RoleHero;                                  // his own unit, hero id 0
    Records<int32_t, Msg::RoleSkillInfo> SkillOnList;  // by slot
    Counts RoleTalent;

    const engine::OrderedMap<int64_t, HeroRef>& HeroesList() const { return _heroes; }
    void AddHero(const HeroRef& hero);
    void RemoveHero(int64_t id);

    // Sums over heroes, formations and pets are worked out when somebody asks after a change.
    // Whatever changes these notes it, and a sum remembers at which change it was made.
    int64_t Changes() const { return _changes; }
    void NoteChange() { ++_changes; }

    int32_t CurrentFormationIndex() const { return _currentFormationIndex; }
    void SetCurrentFormationIndex(int32_t index);

    // Id 0 is the role unit. None when he hasn't the hero.
    HeroRef GetHeroByID(int64_t id) const;

    virtual Kept<Msg::PetInfo> GetCurFormationPetInfo() const { return nullptr; }
    virtual AuraList GetCurrentActiveAura() const { return {}; }
    virtual int32_t GetArmorID() const { return 0; }
    virtual int32_t GetArmorLevel() const { return 0; }
    virtual HeroList GetCurFormationHeroesExceptRole() const { return {}; }
    virtual int32_t GetHeroBookPropertyByHero(int32_t /*proType*/) const { return 0; }
    virtual float GetHeroBookPropertyByBook(int32_t /*proType*/) const { return 0; }
    virtual float GetTitleProperty(int32_t /*proType*/) const { return 0; }
    virtual float GetTechnologyProperty(int32_t /*classes*/, int32_t /*proType*/) const {
        return 0;
    }
    virtual int32_t GetShowTitleID() const { return 0; }

    // The auras that these heroes light: of each camp the one that asks for the most of them.
    static AuraList CheckActiveAura(const HeroList& heroList);
    static AuraList CheckActiveAura(const Counts& heroesOfCamp);
    // What the auras and the pet in use give to each unit.
    float GetAuraProperty(int32_t proType) const;
    float GetPetProperty(int32_t proType) const;

 private:
    // Where he fights: each place may have a team with auras and a pet of its own.
    virtual FightState Fight() const { return {}; }

    engine::OrderedMap<int64_t, HeroRef> _heroes;
    int32_t _currentFormationIndex = 0;
    int64_t _changes = 0;
    mutable Properties _auraProperties, _petProperties;
    using Moment = std::pair<int64_t, FightState>;  // change, fight
    mutable Moment _aurasSummedAt{-1, {}}, _petSummedAt{-1, {}};
};

}  // namespace player
