#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// Goods for the reputation that the ladder brings. All of it is the page of one shop.
class LadderShopUI : public framework::BaseUIForm {
 public:
    LadderShopUI() : BaseUIForm(framework::UIType::PopUp()) {}
};

}  // namespace ui
