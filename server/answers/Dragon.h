/*
 * One inline object gives all includers the same kept boss record.
 */
#pragma once

#include "proto/Copies.pb.h"
#include "server/Kept.h"

namespace server {

inline const Kept<Msg::HuntingBossInfo> dragon("dragon");

}  // namespace server
