#pragma once

#include "proto/Trail.pb.h"
#include "server/Kept.h"

namespace server {

inline const Kept<Msg::GetTrailInfoA> trail("trail");
// Of the player's heroes in this run: the most health that the client has reported, and where they
// stood last. Only who has fought gets into the run's own record, which tells of wounds.
inline const Kept<Msg::TrailInfo> contenders("trail_contenders");

}  // namespace server
