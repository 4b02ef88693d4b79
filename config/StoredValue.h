#pragma once

#include <cstdint>
#include <string>
#include <type_traits>

#include "engine/device/Settings.h"

namespace config {

// A setting that reads and writes like a field, straight from and to the device's store. Enums are
// kept as their numbers.
template <class Value>
class StoredValue {
 public:
    StoredValue(const char* key, Value fallback) : _key(key), _fallback(fallback) {}

    operator Value() const {
        if constexpr (std::is_same_v<Value, float>) {
            return engine::Settings::Float(_key, _fallback);
        } else if constexpr (std::is_same_v<Value, std::string>) {
            return engine::Settings::Text(_key, _fallback);
        } else {
            return static_cast<Value>(engine::Settings::Int(_key, static_cast<int32_t>(_fallback)));
        }
    }

    void operator=(Value value) {
        if constexpr (std::is_same_v<Value, float>) {
            engine::Settings::SetFloat(_key, value);
        } else if constexpr (std::is_same_v<Value, std::string>) {
            engine::Settings::SetText(_key, value);
        } else {
            engine::Settings::SetInt(_key, static_cast<int32_t>(value));
        }
    }

 private:
    const char* _key;
    Value _fallback;
};

// A yes or no that is kept as one of two numbers. Any other number, and 0 for a missing key, is no
// unless it is the number for yes.
class StoredFlag {
 public:
    StoredFlag(const char* key, int32_t yes, int32_t no) : _key(key), _yes(yes), _no(no) {}

    operator bool() const { return engine::Settings::Int(_key) == _yes; }
    void operator=(bool value) { engine::Settings::SetInt(_key, value ? _yes : _no); }

 private:
    const char* _key;
    int32_t _yes, _no;
};

}  // namespace config
