#pragma once

#include "engine/core/Component.h"

namespace ui {

// Up to five stars, one above the other. ItemStarH is the one that cards show.
class ItemStarV : public engine::Component {
 public:
    void SetStar(int32_t star);
};

}  // namespace ui
