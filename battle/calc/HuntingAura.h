#pragma once

#include <map>
#include <utility>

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
    FightManager& _fight;
    std::map<std::pair<int32_t, int32_t>, float> _bonuses;  // by class (0: all) and figure
};

}  // namespace battle
