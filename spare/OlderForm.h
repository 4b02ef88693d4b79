/*
 * Gives forms short ways to MessageCenter, LauguageMgr and click binding. The listeners lie in one
 * static map, so a text sent by one form reaches whoever listens under the same messageType.
 */
#pragma once

#include <any>
#include <functional>
#include <string>
#include <string_view>

#include "framework/BaseUIForm.h"
#include "spare/LauguageMgr.h"
#include "spare/MessageCenter.h"

namespace spare {

// A form that tells others by texts, and binds its buttons by name.
class OlderForm : public framework::BaseUIForm {
 public:
    using BaseUIForm::BaseUIForm;

 protected:
    void RigisterButtonObjectEvent(std::string_view button, std::function<void()> click);
    static void SendMessage(const std::string& messageType, const std::string& key,
                            const std::any& value) {
        MessageCenter::SendMessage(messageType, {key, value});
    }
    template <class Handler>
    void ReceiveMessage(const std::string& messageType, Handler handler) {
        // The form is the owner, which is what RemoveMsgListener needs to take the handler out
        // again.
        MessageCenter::AddMsgListener(messageType, this, std::move(handler));
    }
    static config::Text Show(const std::string& textId) {
        return LauguageMgr::GetInstance().ShowText(textId);
    }
};

}  // namespace spare
