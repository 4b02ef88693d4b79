#pragma once

#include "engine/core/Routine.h"
#include "framework/FormPart.h"

namespace ui {

// One of a player's first seven days, and its gift.
class ItemRookieCheckin : public framework::FormPart {
 public:
    void SetDataTable(int32_t day);
    void OnCreate() override;

 private:
    engine::Routine Claim();

    int32_t _day = 0;
};

}  // namespace ui
