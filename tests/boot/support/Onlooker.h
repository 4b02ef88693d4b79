#pragma once

#include "engine/core/Tracked.h"
#include "player/Records.h"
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
    // Beside it he claims what waits, summons, lets the heroes with most stars fight, and makes
    // them stronger.
    void Train();
    // Beside it he tries what opens and pays: quick idling and two copies.
    void Explore();
    static void CloseResult();
    double SecondsSinceDeath() const;  // of anybody

    // What somebody else does for him: the guide has him do it himself.
    bool leavesPlaces = false, leavesAwards = false;
    double reads = 0;  // seconds for what a stage has opened, before he calls the next boss

 private:
    void OnUnitDie();
    bool TakeWhatWaits();
    bool ClaimQuests();
    bool RaiseStars(player::HeroList fighting, const player::HeroList& waiting);
    void Join(Msg::FormationInfo team, int64_t heroID, int64_t leaves = 0);

    double _lastDeath = 0, _nextCall = 0, _nextChest = 0, _nextLesson = 0, _nextTrip = 0;
    int32_t _copy = 0;  // where he fights
};
