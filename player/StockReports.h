#pragma once

#include <string>
#include <vector>

namespace player {

// What the player has, as the analytics write it.
std::vector<std::string> GetItemDataStr();  // "魔法尘:20", a text for each material
std::vector<std::string> GetHeroCurStr();   // "5星Rusk, 80级, 3品阶", for each hero

}  // namespace player
