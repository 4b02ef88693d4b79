/*
 * Prices wheel spins and opens the advanced wheel by limits taken from the Lua script; a level
 * equal to its limit is enough.
 */
#include "config/Wheels.h"

#include "config/LuaFunc.h"

namespace config {

int32_t SpinPrice(bool isAdvanced, bool isTen, int32_t vipLevel) {
    const auto& script = LuaFunc::instance();
    // A single spin costs one chip on either wheel, whatever the VIP level.
    if (!isTen) return 1;
    return !isAdvanced && vipLevel >= script.KWheelTenTimesReqVip
               ? script.KWheelTenTimesConsumeChipVip
               : script.KWheelTenTimesConsumeChip;
}

bool IsAdvancedWheelOpen(int32_t level, int32_t vipLevel) {
    const auto& script = LuaFunc::instance();
    return vipLevel >= script.KAdvancedWheelReqVip || level >= script.KAdvancedWheelReqLevel;
}

}  // namespace config
