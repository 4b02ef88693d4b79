#pragma once

#include "config/tables/RecordRef.h"
#include "config/tables/item_usable.pb.h"
#include "framework/BaseUIForm.h"

namespace ui {

// What both dialogs have in common in which the player says what a thing shall give him. A row of
// "Gird" is one of its offers, with a toggle.
class ChoiceUI : public framework::BaseUIForm {
 public:
    ChoiceUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(config::RecordRef<Config::item_usable_Record> record);
    void OnCreate() override;

 protected:
    virtual void FillRow(const engine::Ref<engine::Node>& row, int index) = 0;
    virtual std::string_view RowTemplate() const = 0;
    const Config::item_usable_Record& Record() const { return *_record; }

 private:
    int Chosen() const;  // -1: none yet
    engine::Routine Confirm();

    config::RecordRef<Config::item_usable_Record> _record;
};

}  // namespace ui
