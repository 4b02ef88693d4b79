#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace engine {

// A message that the system shows to the player at a time, also when the program no longer runs.
struct Notification {
    int id;
    std::string title, text;
    int64_t dueAt;  // seconds since 1970 UTC
};

// The platform's notifications. Desktops have none that wait, so the stand-in keeps a list.
class Notifications {
 public:
    struct Channel {
        std::string id, name, description;
    };

    virtual ~Notifications() = default;
    virtual void Register(const Channel& channel) = 0;  // before the first one is scheduled
    virtual void Schedule(const std::string& channelId, const Notification& notification) = 0;
    // Shown or scheduled.
    virtual void Cancel(int id) = 0;
    virtual void CancelAll() = 0;
    virtual std::vector<Notification> Scheduled() const = 0;

    static Notifications& Current();
    static void SetCurrent(std::unique_ptr<Notifications> notifications);  // none: a new stand-in
};

}  // namespace engine
