#pragma once

#include <string>
#include <vector>

namespace Msg {
class PetInfo;
}

namespace ui {

// What a pet's talents add to the properties of all heroes.
struct HaloGain {
    std::string property, amount;  // as the player reads them
};
std::vector<HaloGain> HaloOf(const Msg::PetInfo& pet);

}  // namespace ui
