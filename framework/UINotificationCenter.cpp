/*
 * Keeps a list of handlers for each event id and runs through it when that id is posted.
 * Registering appends to the list, removing takes out the newest match, and posting ends by firing
 * the general signal.
 */
#include "framework/UINotificationCenter.h"

#include <algorithm>

namespace framework {

UINotificationCenter& UINotificationCenter::Instance() {
    static UINotificationCenter center;
    return center;
}

// Each login makes all forms anew: those of the one before leave with this.
void UINotificationCenter::Add(NotificationMsg name, Handler handler) {
    auto& handlers = eventTable[name];
    std::erase_if(handlers, [](const Handler& other) { return !other.call; });
    handlers.push_back(std::move(handler));
}

void UINotificationCenter::PostNotification(NotificationMsg name, const engine::Tracked* sender,
                                            const EventRecord& e) {
    if (auto found = eventTable.find(name); found != eventTable.end()) {
        // A copy, because a handler may add or remove others while it runs, which would invalidate
        // the loop over the stored list.
        auto handlers = found->second;
        Event event{name, const_cast<engine::Tracked*>(sender), e};
        for (auto& handler : handlers) handler.call(event);
    }
    // Fires after the handlers, and also when nobody registered for this id.
    told.Post();
}

void UINotificationCenter::Remove(NotificationMsg name, const engine::Tracked* owner,
                                  const std::string& key) {
    auto found = eventTable.find(name);
    if (found == eventTable.end()) return;
    auto& handlers = found->second;
    auto last = std::find_if(handlers.rbegin(), handlers.rend(), [&](const Handler& handler) {
        return handler.call.IsOwnedBy(owner) && handler.key == key;
    });
    // A reverse iterator's base lies one place behind its element, hence the step. With A, B, A
    // the last A goes and the first stays.
    if (last != handlers.rend()) handlers.erase(std::next(last).base());
}

}  // namespace framework
