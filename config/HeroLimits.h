#pragma once

#include <algorithm>

#include "config/LuaFunc.h"
#include "engine/core/Lists.h"

// How far a hero can be raised, for the client and for the practice server.
namespace config {

inline int32_t MostTier(int32_t star) {
    return std::min(star, LuaFunc::instance().KMaxHeroTier);
}

// One list serves for tiers and, once there is no further tier, for stars.
inline int32_t MostLevel(int32_t tier, int32_t star) {
    auto& script = LuaFunc::instance();
    return engine::ShownAt(script.KHeroMaxLevelForTier, tier < script.KMaxHeroTier ? tier : star);
}

}  // namespace config
