#pragma once

#include <cstdint>
#include <vector>

namespace Config {
class activity_quest_Record;
}
namespace Msg {
class LootObject;
}

namespace config {

// What a quest of an event pays a player of this level: gold and points are so much for each level.
std::vector<Msg::LootObject> ActivityAwards(const Config::activity_quest_Record& quest,
                                            int32_t playerLevel);

}  // namespace config
