#pragma once

#include <string>
#include <string_view>

namespace ui {

// A player's letter, letter for letter, but for its links: each shows where it leads.
std::string WithAddresses(std::string_view written);

}  // namespace ui
