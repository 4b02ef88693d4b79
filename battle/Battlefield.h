#pragma once

#include "engine/draw/Atmosphere.h"
#include "player/BattleSource.h"

namespace Msg {
enum TBattleType : int;
}

namespace battle {

// What the start and the scene changes ask of the battle. The battle fills it; until then the
// campaign's place is shown, and nobody fights there.
class Battlefield : public player::BattleSource {
 public:
    player::FightState FightState() const override { return fs; }
    player::FightState fs = player::FightState::None;

    // The player has entered the game, and his unit has not yet arrived in the field.
    bool isFirstTransfer = true;
    bool isFirstEntryOrCampaignBossBeaten = true;
    bool enteringPVPForReplay = false;  // the next arena battle is a recorded one
    double LastLeaveIdleSceneAt = 0;    // real time; 0: never
    bool skillFreezeEnabled = true;
    engine::Atmosphere scene;  // of the loaded place, to come back to

    // ---- before a scene goes
    virtual void ReleaseResources() {}
    virtual void ClearSkillFreezeData() {}
    // Loads the place of the player's campaign stage.
    virtual void LoadMainMapForStage();

    // ---- once a place is loaded
    virtual void ClearUnits() {}
    virtual void StartCampaign();
    virtual void AdvanceIdleProgress() {}
    // Sets up the battle that the state names, and starts it.
    virtual void StartSpecialBattle(Msg::TBattleType /*type*/) {}
    virtual void WatchReplay() {}

    static Battlefield& instance();
    static void SetInstance(Battlefield* battlefield);
};

}  // namespace battle
