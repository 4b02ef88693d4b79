/*
 * Keeps scheduled notifications in a list without showing them, for use until SetCurrent brings
 * another implementation.
 */
#include "engine/device/Notifications.h"

namespace engine {
namespace {

class ListedNotifications : public Notifications {
 public:
    void Register(const Channel&) override {}
    void Schedule(const std::string&, const Notification& notification) override {
        // Keeps an id in the list once at most: scheduling 7 again replaces the old 7.
        Cancel(notification.id);
        _scheduled.push_back(notification);
    }
    void Cancel(int id) override {
        std::erase_if(_scheduled, [id](auto& one) { return one.id == id; });
    }
    void CancelAll() override { _scheduled.clear(); }
    std::vector<Notification> Scheduled() const override { return _scheduled; }

 private:
    std::vector<Notification> _scheduled;
};

std::unique_ptr<Notifications> theNotifications;

}  // namespace

Notifications& Notifications::Current() {
    if (!theNotifications) theNotifications = std::make_unique<ListedNotifications>();
    return *theNotifications;
}

// Destroys the previous object, so a reference from Current must not be kept across this call.
// After null, the next Current starts with an empty list.
void Notifications::SetCurrent(std::unique_ptr<Notifications> notifications) {
    theNotifications = std::move(notifications);
}

}  // namespace engine
