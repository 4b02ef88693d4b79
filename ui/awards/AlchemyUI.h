#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// Gold from a kettle: an offer for nothing, one for a film or diamonds, one for more diamonds.
class AlchemyUI : public framework::BaseUIForm {
 public:
    AlchemyUI() : BaseUIForm(framework::UIType::PopUp()) {}

    void OnCreate() override;
    void OnOpen() override;

 private:
    void ShowOffers();
    engine::Routine Brew(int index);
};

}  // namespace ui
