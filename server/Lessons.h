#pragma once

#include "proto/Enums.pb.h"
#include "server/Player.h"

namespace server {

// Some lessons of the guide begin at no stage of their own: the login names the one that fits the
// player now, until he has learned it; a hint at the day's first one, as long as it fits. Saves
// from before there were lessons go on without.
Msg::TGuideStep LessonAtLogin(const Player& player);

}  // namespace server
