#pragma once

#include "battle/Units.h"

namespace Msg {
enum TClassesType : int;
enum THeroPropertyType : int;
}  // namespace Msg

namespace battle {

// What the assisting heroes add to the player's units against the elder dragon.
class HuntingAura {
 public:
    explicit HuntingAura(FightManager& fight) : _fight(fight) {}

    void InitHuntingAura();
    // A fraction; 0 in every other fight.
    float GetBaseStatBonus(Msg::THeroPropertyType figure, Msg::TClassesType classes) const;

 private:
    [[maybe_unused]] FightManager& _fight;
};

}  // namespace battle
