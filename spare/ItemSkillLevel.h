#pragma once

#include "engine/core/Component.h"

namespace spare {

// The level of a skill as lights in a row, of which there are five.
class ItemSkillLevel : public engine::Component {
 public:
    void SetLevel(int level);
};

}  // namespace spare
