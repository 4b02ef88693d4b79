#pragma once

#include <cstdint>

#include "proto/Enums.pb.h"

namespace config {

// What alchemy makes of a kind for a player, and its price in diamonds.
int32_t AlchemyMoney(Msg::TAlchemyType kind, int32_t level, int32_t vipLevel);
int32_t AlchemyPrice(Msg::TAlchemyType kind);

}  // namespace config
