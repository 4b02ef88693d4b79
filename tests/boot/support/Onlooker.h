#pragma once

#include "engine/core/Tracked.h"

// Somebody who lets the campaign go on, looks at it now and then, calls each boss and empties his
// chest:
//     while (...) {
//         Step();
//         player.Look();
//     }
class Onlooker : public engine::Tracked {
 public:
    Onlooker();

    void Look();  // once a frame
    static void CloseResult();
    double SecondsSinceDeath() const;  // of anybody

 private:
    void OnUnitDie();

    double _lastDeath = 0, _nextCall = 0, _nextChest = 0;
};
