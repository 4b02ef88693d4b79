#pragma once

#include "engine/core/Component.h"

namespace spare {

// The sign of a camp and a number.
class ItemAuraChild : public engine::Component {
 public:
    void SetData(int32_t ImageNum, int32_t Mun);
};

}  // namespace spare
