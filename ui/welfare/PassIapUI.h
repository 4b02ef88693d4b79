#pragma once

#include <vector>

#include "framework/BaseUIForm.h"
#include "proto/Named.h"

namespace ui {

// What a pass gives at once and in all, and its price: BattlePassIapUI and TrailPassIapUI.
class PassIapUI : public framework::BaseUIForm {
 public:
    PassIapUI() : BaseUIForm(framework::UIType::PopUp()) {}
    int pass = 0;  // config::BattlePass or TrailPass
    void OnCreate() override;

 private:
    void Show();
    std::vector<Msg::LootObject> PaidAwards(int64_t medals) const;
};

}  // namespace ui
