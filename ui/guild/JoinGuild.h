#pragma once

#include "engine/core/Routine.h"
#include "proto/Guild.pb.h"

namespace ui {

// Asks a guild to take the player, and tells him what came of it. Whether he is a member now.
engine::RoutineOf<bool> JoinGuild(Msg::GuildBaseInfo guild);
// The player belongs to a guild since just now.
void GoToHall(std::string_view greeting);

}  // namespace ui
