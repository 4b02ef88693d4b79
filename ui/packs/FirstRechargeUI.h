#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// The gifts for a first top-up, on the maker's builds: three packs, which open as more is spent.
class FirstRechargeUI : public framework::BaseUIForm {
 public:
    FirstRechargeUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    void ShowTabs();
    void ShowPack();
    void OpenShop();
};

}  // namespace ui
