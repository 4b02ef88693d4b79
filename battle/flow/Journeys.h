#pragma once

#include <functional>

#include "engine/core/Routine.h"
#include "engine/core/Tracked.h"
#include "engine/draw/Atmosphere.h"

namespace Msg {
enum TBattleType : int;
}

namespace battle {

class FightManager;
struct Mode;

// The ways between places and modes: which scene is loaded, how the squad arrives, what the clouds
// do. It changes the fight's state on the way. One way at a time; whatever changes the place ends
// it.
class Journeys : public engine::Tracked {
 public:
    explicit Journeys(FightManager& fight) : _fight(fight) {}

    // ---- to a special mode and back
    // Also once more: on the place where the last fight of this mode has ended the squad only
    // vanishes behind clouds.
    void EnterSpecialBattle(Msg::TBattleType type);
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
    double LastLeaveIdleSceneAt = 0;  // real time; 0: never
    engine::Atmosphere scene;         // of the loaded place, to come back to

 private:
    void ChangePlace(const std::string& scene);
    void ResumeCampaign();
    void ResumeSpecialBattle(Msg::TBattleType type);
    bool SetUpSpecialBattle(Msg::TBattleType type);

    // ---- ways that take time
    void Go(engine::Routine way);
    engine::Routine EnterAgain(Msg::TBattleType type);
    engine::Routine BeginSpecialBattle(Msg::TBattleType type, bool isLoaded);
    engine::Routine BeginCampaign();
    engine::Routine GoOnWithCampaign();
    engine::Routine PassNextFloor();

    // ---- parts of them
    engine::Routine PassBlack();
    engine::Routine PassClouds(std::function<void()> behind);
    engine::Routine TeleportSquadIn();
    void TeleportSquadAway(const Mode& mode);
    void HideSquad();

    FightManager& _fight;
    engine::RoutineRef _way;
};

}  // namespace battle
