#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// Calls for new members in the chat.
class GuildRecruitUI : public framework::BaseUIForm {
 public:
    GuildRecruitUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    void Publish();
};

}  // namespace ui
