#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/OrderedMap.h"
#include "engine/core/Ref.h"
#include "framework/NotificationMsg.h"

namespace framework {

// What comes along with a notification. An id may be posted with different records: a handler asks
// for the kind that it knows and has an answer of its own for the others.
struct EventRecord {
    virtual ~EventRecord() = default;
};

struct EventOneInt : EventRecord {
    EventOneInt(int32_t one = 0) : one(one) {}
    int32_t one;
};
struct EventOneLong : EventRecord {
    EventOneLong(int64_t one = 0) : one(one) {}
    int64_t one;
};
struct EventListLong : EventRecord {
    EventListLong(std::vector<int64_t> l = {}) : l(std::move(l)) {}
    std::vector<int64_t> l;
};
struct EventOneBool : EventRecord {
    EventOneBool(bool one = false) : one(one) {}
    bool one;
};
struct EventPetID : EventRecord {
    int32_t petID = 0;
};
struct EventHeroAddLocation : EventRecord {
    engine::OrderedMap<int64_t, int32_t> heroAddLocation;  // hero to grid position
};

// One posted notification, as handlers get it.
struct Event {
    NotificationMsg name;
    engine::Ref<engine::Tracked> sender;  // may be none
    const EventRecord& record;

    // The record if it is a T, else null.
    template <class T>
    const T* As() const {
        return dynamic_cast<const T*>(&record);
    }
};

}  // namespace framework
