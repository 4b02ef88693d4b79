#pragma once

#include <cstdint>

#include "engine/core/OrderedMap.h"

namespace Msg {
enum TEquipLocationType : int;
}

namespace config {

// What one press of the forge makes of all equipment of one place, step by step up to the best
// pieces, as far as the money goes. Client and server reckon alike.
struct ForgePlan {
    using Counts = engine::OrderedMap<int32_t, int32_t>;  // by equipment

    Counts bag;  // afterwards
    Counts forged;
    int32_t money = 0;

    static ForgePlan For(Msg::TEquipLocationType place, const Counts& bag, int64_t purse);
};

}  // namespace config
