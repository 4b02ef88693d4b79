#pragma once

#include "framework/FormPart.h"

namespace ui {

// The gift for so many check-ins.
class ItemAccumulatedCheckInAward : public framework::FormPart {
 public:
    void SetData(int32_t days);
};

}  // namespace ui
