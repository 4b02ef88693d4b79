#pragma once

#include "framework/BaseUIForm.h"
#include "proto/Named.h"

namespace ui {

// The four shops of the town, one on each tab. It opens on the tab of last time.
class ShopUI : public framework::BaseUIForm {
 public:
    ShopUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void ActiveTab(Msg::TShopType shop);
    Msg::TShopType GetCurShopType() const;

    void OnCreate() override;
    void OnOpen() override;
};

}  // namespace ui
