#pragma once

#include <string>

namespace ui {

// Reminders that the system shows to the player, also when the game no longer runs. An id has one
// reminder at most: a new one takes the place of the old.
class NotifyMgr {
 public:
    static constexpr int KIdleReminder = 1;  // the idle awards have filled up

    static void Notify(int id, const std::string& Title, const std::string& Text, int WaitSec);
    static void CancelNotifyById(int id);
    static void ClearAllNotify();
};

}  // namespace ui
