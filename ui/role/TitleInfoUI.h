#pragma once

#include "framework/BaseUIForm.h"
#include "framework/ObjectDetails.h"

namespace ui {

// What a title is and gives.
class TitleInfoUI : public framework::BaseUIForm, public framework::ObjectDetails {
 public:
    TitleInfoUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(int32_t titleID);
    void ShowObject(const Msg::LootObject& object) override;
};

}  // namespace ui
