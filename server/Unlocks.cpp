/*
 * Tells which game functions a player has unlocked, by comparing his current stage with the stage
 * that the server's settings name for each function. The settings are reached through the player's
 * connection, so he must have one.
 */
#include "server/Unlocks.h"

#include "proto/Maps.h"
#include "server/PracticeServer.h"
#include "server/Refusal.h"

namespace server {
namespace {

const auto& Stages(const Player& player) {
    return player.connection->server.settings.gamefunctionunlockcopy();
}

}  // namespace

bool IsOpen(const Player& player, Msg::TGameFunction function) {
    auto stage = proto::EntryOf(Stages(player), function);
    // The player has to be past the stage: one set to 203 opens at 204. A function without an
    // entry counts as closed.
    return stage && stage->value() < player.info.copy().copyid();
}

void NeedOpen(const Player& player, Msg::TGameFunction function) {
    if (!IsOpen(player, function)) throw Refusal(Msg::ERR_GameFuncLock);
}

std::vector<Msg::TGameFunction> OpenedBy(const Player& player, int32_t copyID) {
    std::vector<Msg::TGameFunction> opened;
    for (auto& [function, stage] : proto::ToMap(Stages(player)))
        if (stage == copyID) opened.push_back(static_cast<Msg::TGameFunction>(function));
    return opened;
}

}  // namespace server
