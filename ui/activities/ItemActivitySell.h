#pragma once

#include "engine/core/Routine.h"
#include "framework/FormPart.h"
#include "proto/Activities.pb.h"

namespace Config {
class activity_sell_Record;
}

namespace ui {

// Something that a sale has for diamonds, once.
class ItemActivitySell : public framework::FormPart {
 public:
    void SetData(const Config::activity_sell_Record& goods);
    void OnCreate() override;

 private:
    engine::Routine Buy();

    Msg::BuyActivitySellR _wish;
};

}  // namespace ui
