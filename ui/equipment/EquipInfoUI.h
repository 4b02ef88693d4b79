#pragma once

#include "framework/BaseUIForm.h"
#include "framework/ObjectDetails.h"

namespace player {
class HeroData;
}

namespace ui {

// What a piece of equipment is. Those of the bag can be sold.
class EquipInfoUI : public framework::BaseUIForm, public framework::ObjectDetails {
 public:
    enum TEquipInfoUIType { EEquipInfoUIType_FromBag, EEquipInfoUIType_Compose };

    EquipInfoUI() : BaseUIForm(framework::UIType::Dialog()) {}
    // num: how many there are to sell. With an owner one sees how much of the suit he wears.
    void SetData(TEquipInfoUIType type, int32_t equipID, int32_t num,
                 const player::HeroData* owner = nullptr);
    void ShowObject(const Msg::LootObject& object) override;

    void OnCreate() override;

 private:
    void FitToContent();
    void Sell();

    int32_t _equipID = 0, _num = 0;
};

}  // namespace ui
