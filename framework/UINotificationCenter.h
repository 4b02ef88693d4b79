#pragma once

#include <map>
#include <string>
#include <typeinfo>
#include <vector>

#include "engine/core/Signal.h"
#include "framework/EventRecords.h"

namespace framework {

// The event bus: tells those who registered for an id, at once and in the order in which they came.
// A form listens with BaseUIForm::Listen. Handlers take nothing or the Event; they end with their
// owner, and an error in one doesn't keep the others from hearing.
class UINotificationCenter {
 public:
    static UINotificationCenter& Instance();

    // The same handler added twice runs twice for each post.
    template <class Owner, class Method>
    void AddEventHandler(NotificationMsg name, Owner* owner, Method method) {
        Add(name, {engine::Callback<const Event&>(owner, method), KeyOf(method)});
    }
    // Takes its last registration back.
    template <class Owner, class Method>
    void RemoveEventHandler(NotificationMsg name, Owner* owner, Method method) {
        Remove(name, owner, KeyOf(method));
    }

    // Who hears it is settled when it begins: later additions and removals count from the next
    // post.
    void PostNotification(NotificationMsg name, const engine::Tracked* sender = nullptr,
                          const EventRecord& e = EventRecord());
    void ClearTable() { eventTable.clear(); }

    // Something was told, whatever it was: what is shown is drawn anew (FormPart::Draw).
    engine::Signal<> told;

 private:
    struct Handler {
        engine::Callback<const Event&> call;
        std::string key;  // tells the methods of one owner apart
    };
    template <class Method>
    static std::string KeyOf(const Method& method) {
        return std::string(reinterpret_cast<const char*>(&method), sizeof method) +
               typeid(Method).name();
    }
    void Add(NotificationMsg name, Handler handler);
    void Remove(NotificationMsg name, const engine::Tracked* owner, const std::string& key);

    std::map<NotificationMsg, std::vector<Handler>> eventTable;
};

}  // namespace framework
