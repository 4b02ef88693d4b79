#pragma once

#include "proto/Activities.pb.h"
#include "server/Kept.h"

namespace server {

inline const Kept<Msg::GetActivityInfoA> activities("activities");

constexpr int32_t KRowsOfActivity = 100;  // ids of an activity's rows begin with its own

// A place of a sale, or of the awards for top-ups, can be had once.
inline uint32_t BitOfPlace(int32_t place) {
    return 1u << (place - 1) % 32;
}
inline bool IsPlaceTaken(const Msg::ActivityUnit& activity, int32_t place) {
    return static_cast<uint32_t>(activity.activitysellbought()) & BitOfPlace(place);
}

}  // namespace server
