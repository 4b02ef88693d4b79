#pragma once

#include "framework/FormPart.h"

namespace ui {

// The next gift for new players, in the column of what comes and goes: it lies in its cell and
// counts down until it may be taken.
class WelcomeGift : public framework::FormPart {
 public:
    void OnCreate() override;

 private:
    void ShowGift();
};

}  // namespace ui
