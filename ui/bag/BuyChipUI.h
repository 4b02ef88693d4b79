#pragma once

#include "ui/dialogs/BuyForDiamonds.h"

namespace ui {

// Chips for the wheel.
class BuyChipUI : public BuyForDiamonds {
 public:
    BuyChipUI();

 private:
    int32_t Price() const override;
    engine::RoutineOf<int32_t> Ask(int32_t count) override;
};

}  // namespace ui
