/*
 * Declares an opponent who exists only as a message from the server: nothing of him is looked up
 * in the player's own data. Where PlayerBase answers with 0 or nothing, he answers from that
 * message.
 */
#pragma once

#include "player/units/PlayerBase.h"

namespace player {

// The opponent of an arena or ladder battle, with all that strengthens his units.
class PVPOpponentData final : public PlayerBase {
 public:
    explicit PVPOpponentData(Kept<Msg::PVPOpponentInfo> opponent);

    Kept<Msg::PVPOpponentInfo> PlayerInfo() const { return _playerInfo; }
    const player::Formation& Formation() const { return _formation; }
    int32_t Fighting() const;  // as the server has it

    Kept<Msg::PetInfo> GetCurFormationPetInfo() const override;
    // The list made once in the constructor, whatever the place of the fight.
    AuraList GetCurrentActiveAura() const override { return _activeAura; }
    int32_t GetArmorID() const override;
    int32_t GetArmorLevel() const override;
    HeroList GetCurFormationHeroesExceptRole() const override;
    int32_t GetHeroBookPropertyByHero(int32_t proType) const override;
    float GetHeroBookPropertyByBook(int32_t proType) const override;
    float GetTitleProperty(int32_t proType) const override;
    float GetTechnologyProperty(int32_t classes, int32_t proType) const override;
    int32_t GetShowTitleID() const override;

 private:
    // Must stay the first member: the maps below are built from it, in the order of declaration.
    Kept<Msg::PVPOpponentInfo> _playerInfo;
    player::Formation _formation;
    // Filled in the constructor's body, when the heroes are there to be counted.
    AuraList _activeAura;
    // This and the maps below have the property type as their key. Only _technology needs the
    // class first.
    Counts _bookByHero;
    Properties _bookByBook, _titles;
    engine::OrderedMap<int32_t, Properties> _technology;  // by class
};

}  // namespace player
