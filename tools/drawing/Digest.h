#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// A number that changes with everything that was added, to know what has to be baked anew.
class Digest {
 public:
    void Add(std::string_view text);
    std::string Text() const { return std::to_string(_hash); }

 private:
    uint64_t _hash = 14695981039346656037u;  // FNV-1a
};
