#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// Who is strong against whom.
class CampAdvantageUI : public framework::BaseUIForm {
 public:
    CampAdvantageUI();
};

}  // namespace ui
