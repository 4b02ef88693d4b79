#pragma once

#include <memory>

#include "framework/FormPart.h"

namespace Msg {
class NotifyChat;
}

namespace ui {

// A line of the chat: on the left what others say, on the right the player's own.
class ItemChat : public framework::FormPart {
 public:
    void SetData(std::shared_ptr<const Msg::NotifyChat> notify);
    void OnCreate() override;

 private:
    void OnWorldChat(const std::string& hrefName);
    void ShowItsGuild();
    void ShowChatDropDown();

    std::shared_ptr<const Msg::NotifyChat> _line;
};

}  // namespace ui
