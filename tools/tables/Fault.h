#pragma once

#include <stdexcept>
#include <string>

// Something wrong with the rows; the text names file, line, column and reason.
struct Fault : std::runtime_error {
    using std::runtime_error::runtime_error;
};

inline std::string At(const std::string& path, int line) {
    return path + ":" + std::to_string(line) + ": ";
}
