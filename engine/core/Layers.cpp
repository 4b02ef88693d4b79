#include "engine/core/Layers.h"

#include <string>
#include <vector>

#include "engine/core/Error.h"

namespace engine {
namespace {

std::vector<std::string>& Names() {
    static std::vector<std::string> names{"Default"};
    return names;
}

}  // namespace

int Layers::Named(std::string_view name) {
    auto& names = Names();
    for (size_t i = 0; i < names.size(); ++i)
        if (names[i] == name) return static_cast<int>(i);
    if (names.size() == 32)
        throw Error("no room for layer " + std::string(name) + ": there are 32");
    names.emplace_back(name);
    return static_cast<int>(names.size()) - 1;
}

std::string_view Layers::Name(int layer) {
    auto& names = Names();
    return layer >= 0 && layer < static_cast<int>(names.size()) ? names[layer] : std::string_view();
}

uint32_t Layers::Mask(std::initializer_list<std::string_view> names) {
    uint32_t mask = 0;
    for (auto name : names) mask |= 1u << Named(name);
    return mask;
}

}  // namespace engine
