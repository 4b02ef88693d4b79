#pragma once

#include <set>
#include <string>

#include "player/Records.h"

namespace player {

// What the campaign's progress opens: the game's functions and the faster battle speeds.
class Unlocks {
 public:
    // Unlocked and not yet shown to the player.
    std::set<Msg::TGameFunction> NewGameFunctions;

    void Fill(const Msg::GetPlayerDataA& msg);  // at each login
    // A function opens when its stage has been passed; one without a stage is never open.
    bool IsGameFunctionEnable(Msg::TGameFunction gameFunction) const;
    int32_t GetGameFunctionUnlockCopy(Msg::TGameFunction gameFunction) const;
    std::string StringGameFunctionUnlockCopy(Msg::TGameFunction gameFunction) const;  // "3-5"
    void KnowNewFunction(Msg::TGameFunction function);  // its screen has been opened
    void TarnEventUnlockFunc(int32_t copyID) const;     // reports what passing this stage opened

    bool IsTopCopy() const;  // the idle battle goes on at the front

    void SetBattleSpeed(int32_t battleSpeed);  // 0 normal, 1 fast, 2 fastest
    void TellBattleSpeed() const;              // to the server
    float BattleSpeedFactor() const;           // what the chosen speed makes of the battle's time
    void SetAutoSkill(bool isAuto);            // his units cast by themselves
    bool IsBattleSpeedX2Unlock() const;
    bool IsBattleSpeedX3Unlock() const;
};

}  // namespace player
