#pragma once

namespace battle {

class FightManager;

// Where figures are seen while they fight: a little aside from those whom they would hide, leaping
// at whom they strike, whole before the guild's bosses, and pets above all. Only seen: nobody's
// place changes, nor whom he reaches.
class Footwork {
 public:
    explicit Footwork(FightManager& fight) : _fight(fight) {}

    void Step(float seconds);  // each frame, once everybody has his place

 private:
    FightManager& _fight;
};

}  // namespace battle
