#pragma once

#include "player/Records.h"

namespace ui {

constexpr int64_t KNobody = -1;

// The hero on a place of a line-up, 0 for the role, or KNobody.
inline int64_t WhoStandsOn(const player::Formation& formation, int32_t place) {
    for (auto& [id, his] : formation)
        if (his == place) return id;
    return KNobody;
}

}  // namespace ui
