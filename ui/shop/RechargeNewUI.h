#pragma once

#include <vector>

#include "config/tables/RecordRef.h"
#include "framework/BaseUIForm.h"

namespace Config {
class iap_Record;
}

namespace ui {

// The store for diamonds.
class RechargeNewUI : public framework::BaseUIForm {
 public:
    RechargeNewUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    void ShowProducts();
    void OpenVip();

    std::vector<config::RecordRef<Config::iap_Record>> _products;
};

}  // namespace ui
