/*
 * Hands reminders to the system's notifications under a single channel.
 */
#include "ui/basics/NotifyMgr.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/device/Notifications.h"

namespace ui {

using engine::Notifications;

constexpr const char* KNotifyChannel = "quorvel";

void NotifyMgr::Notify(int id, const std::string& Title, const std::string& Text, int WaitSec) {
    auto& notifications = Notifications::Current();
    // Registered on every call, before Schedule names the channel, so no set-up has to run first.
    notifications.Register({KNotifyChannel, "Default Channel", "Generic notifications"});
    CancelNotifyById(id);
    engine::Log::Info("Notify Title = {}, Text = {}, WaitSec{}", Title, Text, WaitSec);
    // The due time is absolute: at UTC second 1000 a WaitSec of 60 gives 1060.
    notifications.Schedule(KNotifyChannel,
                           {id, Title, Text, engine::Clock::UtcSeconds() + WaitSec});
}

void NotifyMgr::CancelNotifyById(int id) {
    Notifications::Current().Cancel(id);
}

void NotifyMgr::ClearAllNotify() {
    Notifications::Current().CancelAll();
}

}  // namespace ui
