#pragma once

#include "proto/Enums.pb.h"
#include "server/Player.h"

namespace server {

// A function opens with the boss of its stage.
bool IsOpen(const Player& player, Msg::TGameFunction function);
void NeedOpen(const Player& player, Msg::TGameFunction function);  // or throws the Refusal

std::vector<Msg::TGameFunction> OpenedBy(const Player& player, int32_t copyID);

}  // namespace server
