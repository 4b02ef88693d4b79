#pragma once

#include <string_view>

#include "engine/core/Values.h"

namespace engine {

// How a tween spreads its way over its time. "Out" is fast first and gentle at the end.
enum class Easing {
    Linear,
    InQuad,
    OutQuad,  // what every tween has unless it is told otherwise
    InOutQuad,
    InSine,
    OutSine,
    InOutSine,
    InExpo,
    OutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    Land,  // like wood on a table: 6 % too far, then rest; at its best in KLandSeconds
};

constexpr double KLandSeconds = 0.18;

// The part of the way that is done after the part `time` of the time, both from 0 to 1.
double Eased(Easing easing, double time);

// "linear", "out-quad" ...
template <>
Easing ParseValue(std::string_view text);

}  // namespace engine
