/*
 * Answers forms out of the battle's present state and the player's record. BattleSource is asked
 * anew at each call, so no answer is kept here.
 */
#include "player/FormSurroundings.h"

#include "net/MainClient.h"
#include "player/BattleSource.h"
#include "player/Change.h"
#include "player/FightState.h"
#include "proto/Notices.pb.h"
#include "proto/Player.pb.h"

namespace player {

// Without a connection a question is open that must not be lost to another one.
bool FormSurroundings::IsBackKeyFree() const {
    if (!net::MainClient::instance().Connected()) return false;
    const auto state = BattleSource::Current().FightState();
    const auto phase = state.phase;
    // In any mode the end of a fight frees the key: {PVP, Over} does, {PVP, Fighting} doesn't.
    return IsIdling(state) || phase == FightPhase::Over || phase == FightPhase::BossBeaten;
}

bool FormSurroundings::IsInArenaBattle() const {
    // Mode and phase must both match: on the way there and in a replay the answer is false.
    return BattleSource::Current().FightState() ==
           FightState{Msg::EBattleType_PVP, FightPhase::Fighting};
}

bool FormSurroundings::IsHeroDecomposePrompt() const {
    return PlayerData::instance().PlayerInfo->isherodecomposeprompt();
}

void FormSurroundings::SetHeroDecomposePrompt(bool skips) {
    // The record changes at once, without waiting for the server.
    Change(PlayerData::instance().PlayerInfo).set_isherodecomposeprompt(skips);
    Msg::SyncIsHeroDecomposePrompt notice;
    notice.set_isherodecomposeprompt(skips);
    net::MainClient::instance().WriteMsg(notice);
}

}  // namespace player
