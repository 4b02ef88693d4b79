/*
 * Turns the packed data of noted actions back into messages, and their whole numbers, which count
 * thousandths, into fractions: 1500 becomes 1.5.
 */
#pragma once

#include "engine/core/Math.h"
#include "proto/Packer.h"
#include "proto/Replay.pb.h"

// How replay files write things down.
namespace battle {

template <class Message>
Message ReadAs(const Msg::ActionInfo& action) {
    return proto::Packer::UnpackMsg<Message>(action.data());
}

inline float FromScaled(int32_t value) {
    return static_cast<float>(value) / 1000;
}

// No height is noted, so y is 0 until the caller puts in the unit's own.
inline engine::Vec3 PlaceOf(const Msg::PVPReplayHeroAgentInfo& way) {
    return {FromScaled(way.floatx()), 0, FromScaled(way.floatz())};
}

}  // namespace battle
