#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// What can be done with somebody whose head one taps in the chat.
class ItemChatDropDown : public framework::BaseUIForm {
 public:
    ItemChatDropDown() : BaseUIForm(framework::UIType::Label()) {}
    void SetPlayer(int64_t playerID, const engine::Node& head);
    void OnCreate() override;

 private:
    void UpdateBlockEntries();
    void ShowProfile();
    void Befriend();
    engine::Routine Block();
    void Unblock();

    int64_t _player = 0;
};

}  // namespace ui
