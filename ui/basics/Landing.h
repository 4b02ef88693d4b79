#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Node.h"

namespace ui {

// Where a flying icon lands, and what counts it there. Without a place nothing should fly: nobody
// would see it arrive.
struct Landing {
    engine::Ref<engine::Node> place;
    engine::Callback<> lands;  // for each icon

    explicit operator bool() const { return bool(place); }
};

}  // namespace ui
