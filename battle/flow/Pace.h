#pragma once

namespace battle {

class FightManager;

// How fast the fight goes, and the player's pause. The only place that sets the engine's time scale
// for a fight.
class Pace {
 public:
    explicit Pace(FightManager& fight) : _fight(fight) {}

    float BattleSpeed() const;
    void SetBattleSpeed(float factor);
    void SetNormalBattleSpeed() { SetBattleSpeed(1); }

    bool isBattlePaused() const { return _isPaused; }
    void FightPause();
    void FightResume();

    // While a lesson speaks, the fight waits; while it teaches to cast, nobody casts by himself.
    void SetHeld(bool isHeld);
    bool castsByHand = false;

    // After anything that stops time or lets it go on.
    void SetTimeScale();

 private:
    FightManager& _fight;
    bool _isPaused = false, _isHeld = false;
};

}  // namespace battle
