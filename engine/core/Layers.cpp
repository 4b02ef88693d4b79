/*
 * Turns layer names into numbers from 0 to 31, shared by the whole program and given out in order
 * of first use; Mask makes bits of them.
 */
#include "engine/core/Layers.h"

#include <algorithm>
#include <charconv>
#include <string>
#include <vector>

#include "engine/core/Error.h"

namespace engine {
namespace {

constexpr int KCount = 32;

int Checked(int layer, std::string_view name) {
    if (layer < 0 || layer >= KCount) throw Error("no room for layer {}: there are 32", name);
    return layer;
}

}  // namespace

int Layers::Named(std::string_view name) {
    int number = 0;
    const char* end = name.data() + name.size();
    auto [rest, error] = std::from_chars(name.data(), end, number);
    if (error == std::errc() && rest == end) return Checked(number, name);

    static std::vector<std::string> names{"Default"};
    auto known = std::find(names.begin(), names.end(), name);
    // Checked before the name is added, so a 33rd name throws and isn't kept.
    const int index = Checked(static_cast<int>(known - names.begin()), name);
    if (known == names.end()) names.emplace_back(name);
    // Default stays 0, the first new name gets 31, the next 30.
    return (KCount - index) % KCount;
}

uint32_t Layers::Mask(std::initializer_list<std::string_view> names) {
    uint32_t mask = 0;
    for (auto name : names) mask |= 1u << Named(name);
    return mask;
}

}  // namespace engine
