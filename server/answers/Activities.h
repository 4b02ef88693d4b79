#pragma once

#include "proto/Activities.pb.h"
#include "server/Kept.h"

namespace server {

inline const Kept<Msg::GetActivityInfoA> activities("activities");

}  // namespace server
