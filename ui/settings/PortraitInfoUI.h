/*
 * Declares a dialog filled either with a type and an id or, through ObjectDetails, with a loot
 * object.
 */
#pragma once

#include "framework/BaseUIForm.h"
#include "framework/ObjectDetails.h"

namespace Msg {
// The underlying type is what allows declaring the enum without its values.
enum TObjectType : int;
}

namespace ui {

// What a special portrait or a frame is.
class PortraitInfoUI : public framework::BaseUIForm, public framework::ObjectDetails {
 public:
    PortraitInfoUI() : BaseUIForm(framework::UIType::Dialog()) {}
    void SetData(Msg::TObjectType objectType, int32_t id);
    void ShowObject(const Msg::LootObject& object) override;

 private:
    template <class Table>
    void Describe(std::string_view kind, int32_t id);
};

}  // namespace ui
