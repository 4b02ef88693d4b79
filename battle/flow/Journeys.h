#pragma once

#include "engine/core/Tracked.h"

namespace Msg {
enum TBattleType : int;
}

namespace battle {

class FightManager;

// The ways between places and modes: which scene is loaded, how the squad arrives, what the clouds
// do. It changes the fight's state on the way.
class Journeys : public engine::Tracked {
 public:
    explicit Journeys(FightManager& fight) : _fight(fight) {}

    // ---- to a special mode and back
    void EnterSpecialBattle(Msg::TBattleType type, bool isReplay = false);
    void PrepareStartSpecialBattle(Msg::TBattleType type, bool isInBattleScene);
    void LeaveSpecialBattle(Msg::TBattleType type);

    // ---- the campaign's places
    // False: the next stage lies on this very place, and the caller goes on.
    bool LoadMainMapForStage();
    void AboutToStartCampaign();
    void MoveCameraToNextFloor();

    // ---- once a place is loaded
    void Resume();
    void AboutToWatchReplay();

 private:
    [[maybe_unused]] FightManager& _fight;
};

}  // namespace battle
