#pragma once

#include "proto/Enums.pb.h"

namespace Msg {
class PlayerInfo;
}

namespace player {

// Most kinds of things are a number in the player's record.
struct Counter {
    Msg::TObjectType kind;
    int32_t (Msg::PlayerInfo::*get)() const;
    void (Msg::PlayerInfo::*set)(int32_t);
    enum Tells { Nobody, Money, CityOnGain, City } tells = Nobody;

    void Add(int64_t num) const;  // below 0: take
};

// Null for a kind that is more than that, or counted elsewhere.
const Counter* CounterOf(Msg::TObjectType kind);

}  // namespace player
