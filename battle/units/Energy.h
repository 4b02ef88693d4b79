#pragma once

#include <cstdint>

namespace battle {

class Hero;

// What a unit gathers for its skill. It may pass the full bar, and the whole of it goes with a
// cast.
class Energy {
 public:
    explicit Energy(Hero& hero) : _hero(hero) {}

    int32_t CurPower() const { return _power; }
    void SetCurPower(int32_t power);
    void Add(int32_t power) { SetCurPower(_power + power); }
    int32_t fullEnergy() const;
    bool IsFull() const { return _power >= fullEnergy(); }

 private:
    Hero& _hero;
    int32_t _power = 0;
};

}  // namespace battle
