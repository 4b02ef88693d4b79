#pragma once

#include "proto/Trail.pb.h"
#include "server/Kept.h"

namespace server {

inline const Kept<Msg::GetTrailInfoA> trail("trail");

}  // namespace server
