#pragma once

#include <algorithm>
#include <concepts>
#include <cstdint>
#include <limits>

#include "engine/core/Lists.h"

namespace player {

// A count after a gain or a cost: never below 0, and at its type's end at most.
template <std::integral Count>
Count Counted(Count count, int64_t change) {
    int64_t sum = 0;
    if (__builtin_add_overflow(static_cast<int64_t>(count), change, &sum))
        sum = change > 0 ? std::numeric_limits<int64_t>::max() : 0;
    return static_cast<Count>(std::clamp<int64_t>(sum, 0, std::numeric_limits<Count>::max()));
}

// The nearest number that fits.
constexpr int32_t Narrowed(int64_t number) {
    return static_cast<int32_t>(std::clamp<int64_t>(number, std::numeric_limits<int32_t>::min(),
                                                    std::numeric_limits<int32_t>::max()));
}

// Ids of rows are often made of two numbers: IdOf(armor, 100, star).
constexpr int32_t IdOf(int32_t group, int32_t sizeOfGroup, int32_t place) {
    return Narrowed(int64_t{group} * sizeOfGroup + place);
}

// A figure without its fraction.
inline int32_t Whole(float figure) {
    constexpr auto KMost = static_cast<float>(1 << 30) * 2;
    return figure >= KMost   ? std::numeric_limits<int32_t>::max()
           : figure > -KMost ? static_cast<int32_t>(figure)
                             : 0;
}

template <class List>
bool HasEntry(const List& list, int64_t index) {
    return index >= 0 && index < static_cast<int64_t>(list.size());
}

// Whether a value reaches what the list asks for at that place. Where the list has nothing, the
// answer is no: questions never fail, and nothing is given away.
template <class List>
bool Reaches(int64_t value, const List& wanted, int64_t index) {
    return HasEntry(wanted, index) &&
           value >= static_cast<int64_t>(engine::DecidingAt(wanted, index));
}

}  // namespace player
