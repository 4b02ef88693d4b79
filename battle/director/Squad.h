#pragma once

#include "battle/sides/FormationGrid.h"

namespace battle {

class FightManager;

// The player's units, whatever they fight for.
class Squad {
 public:
    explicit Squad(FightManager& battle) : _battle(battle) {}

    // Made anew from the current formation, around a spot, with its pet.
    void Create(const Spot& spot);
    // The same units around another spot, healthy and with nothing in mind.
    void PlaceAt(const Spot& spot);
    // Nobody is down, hurt or busy any more.
    void PutOnItsFeet();
    // Before a fight: so much for each unit, none for the pet.
    void SetEnergy(int32_t energy);

    float Fighting() const;

 private:
    FightManager& _battle;
};

}  // namespace battle
