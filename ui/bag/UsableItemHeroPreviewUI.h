#pragma once

#include "config/tables/RecordRef.h"
#include "framework/BaseUIForm.h"

namespace Config {
class item_usable_Record;
}

namespace ui {

// The heroes that a thing offers. A tap on one tells more.
class UsableItemHeroPreviewUI : public framework::BaseUIForm {
 public:
    UsableItemHeroPreviewUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(const config::RecordRef<Config::item_usable_Record>& record);
    void OnCreate() override;

 private:
    void ShowHeroes();

    std::string _title;            // its key
    std::vector<int32_t> _heroes;  // ids of the table
};

}  // namespace ui
