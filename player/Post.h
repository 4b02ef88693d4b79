#pragma once

#include "framework/UINotificationCenter.h"

namespace player {

using framework::NotificationMsg;

// Tells the screens that something has changed.
inline void Post(NotificationMsg name, const framework::EventRecord& record = {}) {
    framework::UINotificationCenter::Instance().PostNotification(name, nullptr, record);
}

// Something that forms show has changed without a message: after those they follow by themselves.
inline void TellForms() {
    framework::UINotificationCenter::Instance().told.Post();
}

}  // namespace player
