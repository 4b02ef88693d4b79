#pragma once

#include "engine/core/Tracked.h"
#include "proto/Records.pb.h"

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
    // Beside it he takes what waits, summons, fills his line-up, and makes his heroes stronger.
    void Train();
    static void CloseResult();
    double SecondsSinceDeath() const;  // of anybody

 private:
    void OnUnitDie();
    bool TakeWhatWaits();
    void Join(Msg::FormationInfo team, int64_t heroID);

    double _lastDeath = 0, _nextCall = 0, _nextChest = 0, _nextLesson = 0;
};
