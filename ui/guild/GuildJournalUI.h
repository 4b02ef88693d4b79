#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// What has happened in the player's guild, the latest first.
class GuildJournalUI : public framework::BaseUIForm {
 public:
    GuildJournalUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;

 private:
    void ShowEntries();
    void FillRow(engine::Ref<engine::Node> row, int index);
};

}  // namespace ui
