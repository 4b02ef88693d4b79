#pragma once

#include "engine/core/Component.h"

namespace ui {

// A hero's tiers: a stud for each that his stars allow, those that he has reached alight.
class ItemTier : public engine::Component {
 public:
    void SetTier(int32_t maxTier, int32_t curTier);
    // The light of one stud, counted from 1.
    engine::Ref<engine::Node> Light(int32_t tier) const;
};

}  // namespace ui
