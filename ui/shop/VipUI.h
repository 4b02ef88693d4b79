#pragma once

#include <vector>

#include "framework/BaseUIForm.h"
#include "ui/shop/VipBenefits.h"

namespace ui {

// The VIP levels, a page each: what it brings, its gift and its bargain.
class VipUI : public framework::BaseUIForm {
 public:
    VipUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    static int32_t FirstToClaim();
    void Turn(int32_t pages);
    void ShowBenefits();
    void ShowOffers();
    engine::Routine TakeGift();
    engine::Routine BuyPack();

    int32_t _level = 1;  // of the page
    std::vector<VipBenefit> _benefits;
};

}  // namespace ui
