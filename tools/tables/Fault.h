#pragma once

#include <string>

#include "engine/core/Error.h"

// Something wrong with the rows; the text names file, line, column and reason.
struct Fault : engine::Error {
    using engine::Error::Error;
};

inline std::string At(const std::string& path, int line) {
    return path + ":" + std::to_string(line) + ": ";
}
