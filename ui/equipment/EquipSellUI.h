#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// Sells pieces of one kind of equipment.
class EquipSellUI : public framework::BaseUIForm {
 public:
    EquipSellUI() : BaseUIForm(framework::UIType::Dialog()) {}
    void SetData(int32_t equipID, int32_t num);  // num: the most that can be sold

    void OnCreate() override;

 private:
    void ShowMoney();
    engine::Routine Sell();

    int32_t _equipID = 0, _num = 0, _price = 0;
};

}  // namespace ui
