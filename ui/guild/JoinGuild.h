#pragma once

#include "engine/core/Routine.h"
#include "proto/Guild.pb.h"

namespace ui {

// Asks a guild to take the player, and tells him when it will think about that.
engine::Routine JoinGuild(Msg::GuildBaseInfo guild);
// The player belongs to a guild since just now.
void GoToHall(std::string_view greeting);

// Leads into the hall whoever looks for a guild and has got one: by his tap, or because one that he
// had asked takes him now.
class WayToHall {
 public:
    void Begin();  // as the form opens
    void Watch();  // in each frame

 private:
    bool _isOutside = false;
};

}  // namespace ui
