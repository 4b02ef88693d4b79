#pragma once

#include "engine/core/Component.h"

namespace ui {

// A row of up to five stars, whose kind grows with their number.
class ItemStarH : public engine::Component {
 public:
    // Heroes begin anew with each kind: 6 is one middle star. Others count on.
    void SetStar(int32_t star, bool isForHero = true);
};

}  // namespace ui
