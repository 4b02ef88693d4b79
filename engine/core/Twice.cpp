/*
 * Throws an Error that names something registered twice and gives both places as file and line,
 * such as "A.cpp:12".
 */
#include "engine/core/Twice.h"

#include <string>

#include "engine/core/Error.h"

namespace engine {

static std::string Line(const std::source_location& place) {
    return std::string(place.file_name()) + ":" + std::to_string(place.line());
}

void ThrowTwice(std::string_view name, const std::source_location& first,
                const std::source_location& second) {
    throw Error("there are two {}: {} and {}", name, Line(first), Line(second));
}

}  // namespace engine
