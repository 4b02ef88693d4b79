#pragma once

#include <string>
#include <type_traits>

#include "engine/core/Error.h"

// Lists from tables, the formula script and the server are read through these two, so that the code
// shows what a missing entry means. They take vectors, protobuf's repeated fields and their like.
namespace engine {

// For what is only shown: a missing entry reads as 0, an empty text or an empty record.
template <class List>
auto ShownAt(const List& list, int64_t index) {
    using Value = std::decay_t<decltype(list[0])>;
    return index >= 0 && index < static_cast<int64_t>(list.size()) ? Value(list[index]) : Value();
}

// For what decides something (a price, a condition, an unlock, a limit): a missing entry refuses by
// throwing Error.
template <class List>
const auto& DecidingAt(const List& list, int64_t index) {
    if (index < 0 || index >= static_cast<int64_t>(list.size()))
        throw Error("no entry {} in a list of {}", index, list.size());
    return list[index];
}

}  // namespace engine
