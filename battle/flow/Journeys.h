#pragma once

#include "engine/core/Tracked.h"
#include "engine/draw/Atmosphere.h"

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
    void MoveCameraToNextFloor();

    // ---- around every change of scene
    void ReleaseResources();
    // A place is loaded: what the player has come for begins.
    void Resume();

    // The player has entered the game, and his unit has not yet arrived in the field.
    bool isFirstTransfer = true;
    bool isFirstEntryOrCampaignBossBeaten = true;
    bool enteringPVPForReplay = false;  // the next arena battle is a recorded one
    double LastLeaveIdleSceneAt = 0;    // real time; 0: never
    engine::Atmosphere scene;           // of the loaded place, to come back to

 private:
    void ResumeCampaign();
    void ResumeSpecialBattle(Msg::TBattleType type);
    void AboutToStartCampaign();
    void AboutToWatchReplay();

    FightManager& _fight;
};

}  // namespace battle
