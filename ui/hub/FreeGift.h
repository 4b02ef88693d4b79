#pragma once

#include "framework/FormPart.h"

namespace ui {

// Gifts for watching something, in the column of what comes and goes: a ticket as long as the day's
// last, then now and then one more.
class FreeGift : public framework::FormPart {
 public:
    void OnCreate() override;

 private:
    void ShowGift();
    engine::Routine Take();
};

}  // namespace ui
