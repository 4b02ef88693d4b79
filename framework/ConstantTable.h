#pragma once

#include <cstdint>
#include <initializer_list>
#include <string_view>

#include "engine/core/Math.h"

namespace framework {

// A list that is known when the program is built. An index outside of it reads as an empty name, 0
// or white.
template <class T>
struct ConstantTable {
    std::initializer_list<T> all;

    constexpr T operator[](int64_t index) const {
        return index >= 0 && index < Size() ? all.begin()[index] : T();
    }
    constexpr int64_t Size() const { return static_cast<int64_t>(all.size()); }
    constexpr auto begin() const { return all.begin(); }
    constexpr auto end() const { return all.end(); }
};
using NameTable = ConstantTable<std::string_view>;
using PictureTable = NameTable;  // a test looks whether each of them is drawn
using ColorTable = ConstantTable<engine::Color>;

// 0xRRGGBB
constexpr engine::Color Hex(uint32_t rgb) {
    return {static_cast<float>(rgb >> 16 & 255) / 255, static_cast<float>(rgb >> 8 & 255) / 255,
            static_cast<float>(rgb & 255) / 255, 1};
}

}  // namespace framework
