/*
 * Keeps a player's ladder standing in the form that GetLadderInfoR answers with.
 */
#pragma once

#include "proto/Arena.pb.h"
#include "server/Kept.h"

namespace server {

inline const Kept<Msg::GetLadderInfoA> ladder("ladder");

}  // namespace server
