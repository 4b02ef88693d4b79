/*
 * Answers from the fight state and the player's data, and keeps nothing itself. PlayerInfo has to
 * be there before the prompt is read or set, since it is used without a check.
 */
#include "boot/GameSurroundings.h"

#include "boot/Battlefield.h"
#include "net/MainClient.h"
#include "player/PlayerData.h"
#include "proto/Notices.pb.h"
#include "proto/Player.pb.h"

namespace boot {

using player::FightState;
using player::PlayerData;

bool GameSurroundings::IsBackKeyFree() const {
    auto state = Battlefield::instance().fs;
    return state == FightState::CampaignPaused || state == FightState::CampaignFightingMobs;
}

bool GameSurroundings::IsInArenaBattle() const {
    return Battlefield::instance().fs == FightState::PVPFighting;
}

bool GameSurroundings::IsHeroDecomposePrompt() const {
    return PlayerData::instance().PlayerInfo->isherodecomposeprompt();
}

void GameSurroundings::SetHeroDecomposePrompt(bool asks) {
    // The local copy changes at once, so the next read agrees; the server is told without waiting
    // for an answer.
    PlayerData::instance().PlayerInfo->set_isherodecomposeprompt(asks);
    Msg::SyncIsHeroDecomposePrompt notice;
    notice.set_isherodecomposeprompt(asks);
    net::MainClient::instance().WriteMsg(notice);
}

}  // namespace boot
