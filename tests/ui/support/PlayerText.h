#pragma once

#include <set>
#include <string>

namespace player {
class PlayerData;
}

// What the login fills, a line for each thing: "EquipBagList 3: 2". Two players with the same lines
// are the same to every screen.
std::set<std::string> PlayerText(const player::PlayerData& player);
