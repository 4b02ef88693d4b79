/*
 * Declares a dialog about one title, reached through SetData with its id or through ShowObject,
 * which takes the id from param1; both end in a redraw.
 */
#pragma once

#include "framework/BaseUIForm.h"
#include "framework/ObjectDetails.h"

namespace Config {
class title_Record;
}

namespace ui {

// What a title is and gives.
class TitleInfoUI : public framework::BaseUIForm, public framework::ObjectDetails {
 public:
    TitleInfoUI() : BaseUIForm(framework::UIType::Dialog()) {}
    void SetData(int32_t titleID);
    void ShowObject(const Msg::LootObject& object) override;
    void OnCreate() override;

 private:
    void Show();
    void ShowRatesOfAll(const Config::title_Record& title);

    int32_t _titleID = 0;
};

}  // namespace ui
