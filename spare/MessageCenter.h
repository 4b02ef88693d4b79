#pragma once

#include <any>
#include <map>
#include <string>

#include "engine/core/Signal.h"

namespace spare {

// What a message by text carries: a key and any value.
struct KeyValuesUpdate {
    std::string Key;
    std::any Values;
};

// The older way of telling others, by a text in place of an id. What is new uses
// UINotificationCenter.
class MessageCenter {
 public:
    template <class Owner, class Handler>
    static void AddMsgListener(const std::string& messageType, Owner* owner, Handler handler) {
        _dicMessages[messageType].Add(owner, std::move(handler));
    }
    static void RemoveMsgListener(const std::string& messageType, const engine::Tracked* owner) {
        _dicMessages[messageType].Remove(owner);
    }
    static void ClearALLMsgListener() { _dicMessages.clear(); }
    static void SendMessage(const std::string& messageType, const KeyValuesUpdate& pair) {
        _dicMessages[messageType].Post(pair);
    }

 private:
    static inline std::map<std::string, engine::Signal<const KeyValuesUpdate&>> _dicMessages;
};

}  // namespace spare
