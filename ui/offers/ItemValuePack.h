#pragma once

#include "engine/core/Routine.h"
#include "framework/FormPart.h"

namespace Config {
class iap_Record;
}

namespace ui {

// A pack that can be bought a few times, or the free one of a day, week or month.
class ItemValuePack : public framework::FormPart {
 public:
    // canBuy: else its button is grey though some are left.
    void SetData(const Config::iap_Record& pack, int32_t limit, bool canBuy = true);
    void SetData(int32_t period);  // Msg::EIapType_LimitDay and its like
    void OnCreate() override;

 private:
    engine::Routine TakeFree();

    int32_t _period = 0;
};

}  // namespace ui
