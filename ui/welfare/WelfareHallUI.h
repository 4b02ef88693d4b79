#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// The store: what is offered for a while, and what is always there, with its gifts.
class WelfareHallUI : public framework::BaseUIForm {
 public:
    WelfareHallUI() : BaseUIForm(framework::UIType::PopUp()) {}
    // Opens at this product's tab.
    void SetData(const std::string& productID);

    void OnCreate() override;
    void OnOpen() override;
};

}  // namespace ui
