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

    // Where the build sells nothing, that page stays.
    static void OpenInPlaceOf(BaseUIForm& page);

 private:
    void ShowProducts();
    void OpenVip();

    std::vector<config::RecordRef<Config::iap_Record>> _products;
};

}  // namespace ui
