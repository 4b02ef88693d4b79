#pragma once

#include <google/protobuf/repeated_field.h>

#include <algorithm>

#include "proto/Maps.h"
#include "server/Refusal.h"

namespace server {

// Marks an award as taken, or refuses one that was. "taken" lists those that were:
//     TakeOnce(player.data.mutable_copyextraawardidreceived(), milestone->id());
inline void TakeOnce(google::protobuf::RepeatedField<int32_t>* taken, int32_t id) {
    if (std::ranges::count(*taken, id)) throw Refusal(Msg::ERR_AwardReceived);
    taken->Add(id);
}

// The same where it says of each award whether it was.
template <class Flags>
void TakeOnce(Flags* taken, int32_t id) {
    auto isTaken = proto::EntryFor(taken, id);
    if (isTaken->value()) throw Refusal(Msg::ERR_AwardReceived);
    isTaken->set_value(true);
}

}  // namespace server
