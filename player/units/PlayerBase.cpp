/*
 * Keeps a player's heroes and sums up what auras and the pet give to all units. Changes only raise
 * a counter. The sums are made when a unit asks, and made again once the counter or the place of
 * the fight differs from the last time. Whatever changes heroes, formation or pet without
 * NoteChange leaves the old sums in use.
 */
#include "player/units/PlayerBase.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/aura.pb.h"
#include "engine/core/Lists.h"
#include "framework/XConsts.h"
#include "player/MessageExtend.h"
#include "player/units/HeroData.h"
#include "proto/Enums.pb.h"

using engine::ShownAt;
using framework::XConsts;

namespace player {

void PlayerBase::SetCurrentFormationIndex(int32_t index) {
    _currentFormationIndex = index;
    NoteChange();
}

void PlayerBase::AddHero(const HeroRef& hero) {
    // A hero with an id that is already there takes the place of the earlier one.
    _heroes.Set(hero->DyncID(), hero);
    NoteChange();
}

void PlayerBase::RemoveHero(int64_t id) {
    _heroes.Remove(id);
    NoteChange();
}

HeroRef PlayerBase::GetHeroByID(int64_t id) const {
    // The role unit isn't among _heroes, so its id has to be caught first.
    return id == XConsts::KRoleHeroID ? RoleHero : _heroes.Get(id);
}

AuraList PlayerBase::CheckActiveAura(const HeroList& heroList) {
    Counts heroesOfCamp;
    for (auto& hero : heroList)
        if (!hero->IsRoleHero()) ++heroesOfCamp[hero->Camp()];
    return CheckActiveAura(heroesOfCamp);
}

AuraList PlayerBase::CheckActiveAura(const Counts& heroesOfCamp) {
    engine::OrderedMap<int32_t, config::RecordRef<Config::aura_Record>> ofCamp;
    auto auras = config::CfgMgr::GetTable<Config::aura>();
    for (auto& aura : auras->records()) {
        auto heroes = heroesOfCamp.Find(aura.param());
        // A camp without heroes has no entry at all, and too few heroes light nothing.
        if (!heroes || *heroes < aura.num()) continue;
        auto& best = ofCamp[aura.param()];
        // With 5 heroes of a camp and auras for 3 and 5, the one for 5 replaces the one for 3. Of
        // two that ask for the same number the first in the table stays. The record is kept
        // together with its table, which it is part of.
        if (!best || aura.num() > best->num()) best = {auras, &aura};
    }
    AuraList active;
    for (auto& [camp, aura] : ofCamp) active.push_back(aura);
    return active;
}

float PlayerBase::GetAuraProperty(int32_t proType) const {
    const Moment now(_changes, Fight());
    // Stores the new moment and compares the old one in a single step. The moment starts at change
    // -1 while the counter starts at 0, so the first question makes the sum. The fight is part of
    // it because another place can mean another team without any change being noted.
    if (std::exchange(_aurasSummedAt, now) != now) {
        _auraProperties.Clear();
        for (auto& aura : GetCurrentActiveAura())
            for (int i = 0; i < aura->property_type_size(); ++i)
                _auraProperties[aura->property_type(i)] += ShownAt(aura->property_num(), i) / 100;
    }
    return _auraProperties.Get(proType);
}

float PlayerBase::GetPetProperty(int32_t proType) const {
    const Moment now(_changes, Fight());
    if (std::exchange(_petSummedAt, now) != now) {
        // Cleared even if no pet is in use, so that the last pet's bonuses end with it.
        _petProperties.Clear();
        if (auto pet = GetCurFormationPetInfo())
            MessageExtend::GetPetAuraProperty(*pet, _petProperties);
    }
    return _petProperties.Get(proType);
}

}  // namespace player
