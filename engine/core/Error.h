#pragma once

#include <stdexcept>

namespace engine {

// The one type that the engine throws. Its text is one line that names what was wrong and where.
class Error : public std::runtime_error {
 public:
    using std::runtime_error::runtime_error;
};

}  // namespace engine
