/*
 * Builds an opponent from the message that describes him and answers his units' questions about
 * bonuses. The constructor turns the message's entry lists into maps, makes his units with himself
 * as owner and then works out the auras from his heroes. After that the getters only look things
 * up, in those maps or in the message.
 */
#include "player/units/PVPOpponentData.h"

#include "player/units/HeroData.h"
#include "proto/Arena.pb.h"
#include "proto/Maps.h"
#include "proto/Records.pb.h"

using proto::ToMap;

namespace player {

PVPOpponentData::PVPOpponentData(Kept<Msg::PVPOpponentInfo> opponent)
    : _playerInfo(std::move(opponent)),
      _formation(ToMap(_playerInfo->pvpformation())),
      _bookByHero(ToMap(_playerInfo->herobookpropertybyhero())),
      _bookByBook(ToMap(_playerInfo->herobookpropertybybook())),
      _titles(ToMap(_playerInfo->titleproperty())) {
    // A map within a map: for each class the bonuses by property. The inner lists are turned into
    // maps here, so a question needs two lookups and no search.
    for (auto& classes : _playerInfo->technologyproperty())
        _technology.Set(classes.key(), ToMap(classes.value().promap()));
    // The role unit is made from the whole message, as it has no entry of its own in the hero
    // list. Passing this makes him the owner, so it is his bonuses that count for the units.
    RoleHero = std::make_shared<HeroData>(*_playerInfo, this);
    for (auto& info : _playerInfo->herolist())
        AddHero(std::make_shared<HeroData>(std::make_shared<Msg::HeroInfo>(info), this));
    HeroList heroes;
    for (auto& [id, hero] : HeroesList()) heroes.push_back(hero);
    // Comes after all heroes are added, since it counts them by camp. It isn't worked out again: a
    // hero added later wouldn't light an aura.
    _activeAura = CheckActiveAura(heroes);
}

int32_t PVPOpponentData::Fighting() const {
    return _playerInfo->fighting();
}

Kept<Msg::PetInfo> PVPOpponentData::GetCurFormationPetInfo() const {
    // A message without a pet yields an empty one with id 0, which is told as null here.
    if (_playerInfo->pet().id() == 0) return nullptr;
    // Points to the pet inside the message and holds on to the whole message, so nothing is
    // copied.
    return {_playerInfo, &_playerInfo->pet()};
}

int32_t PVPOpponentData::GetArmorID() const {
    return _playerInfo->armorid();
}

int32_t PVPOpponentData::GetArmorLevel() const {
    return _playerInfo->armorlevel();
}

HeroList PVPOpponentData::GetCurFormationHeroesExceptRole() const {
    HeroList heroes;
    // Takes all heroes he has without asking the formation.
    for (auto& [id, hero] : HeroesList())
        if (!hero->IsRoleHero()) heroes.push_back(hero);
    return heroes;
}

int32_t PVPOpponentData::GetHeroBookPropertyByHero(int32_t proType) const {
    return _bookByHero.Get(proType);
}

float PVPOpponentData::GetHeroBookPropertyByBook(int32_t proType) const {
    return _bookByBook.Get(proType);
}

float PVPOpponentData::GetTitleProperty(int32_t proType) const {
    return _titles.Get(proType);
}

float PVPOpponentData::GetTechnologyProperty(int32_t classes, int32_t proType) const {
    auto ofClass = _technology.Find(classes);
    // A class without technology is no error and gives 0.
    return ofClass ? ofClass->Get(proType) : 0;
}

int32_t PVPOpponentData::GetShowTitleID() const {
    return _playerInfo->showtitle();
}

}  // namespace player
