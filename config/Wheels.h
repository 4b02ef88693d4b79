#pragma once

#include <cstdint>

#include "proto/Enums.pb.h"

namespace config {

// The chips that pay for a wheel.
constexpr Msg::TObjectType ChipOf(bool isAdvanced) {
    return isAdvanced ? Msg::EObject_AdvancedChip : Msg::EObject_NormalChip;
}
// How many; for ten spins of the normal wheel VIPs need fewer.
int32_t SpinPrice(bool isAdvanced, bool isTen, int32_t vipLevel);

// Either is enough.
bool IsAdvancedWheelOpen(int32_t level, int32_t vipLevel);

}  // namespace config
