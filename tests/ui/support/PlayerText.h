#pragma once

#include <set>
#include <string>
#include <vector>

namespace player {
class PlayerData;
}

// What the login fills, a line for each thing: "EquipBagList 3: 2". Two players with the same lines
// are the same to every screen.
std::set<std::string> PlayerText(const player::PlayerData& player);
// What only one of two texts has: "only before the login: EquipBagList 3: 2".
std::vector<std::string> Differences(const std::set<std::string>& beforeLogin,
                                     const std::set<std::string>& afterLogin);
