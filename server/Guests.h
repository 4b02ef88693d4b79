#pragma once

#include <string>
#include <vector>

#include "server/Player.h"

namespace server {

// Who comes when a player summons: by lot, but for a few who are certain. As ids of the table
// heroes; they join him with Recruit.
class Guests {
 public:
    explicit Guests(Player& player) : _player(player) {}

    // The first one of all is Willa, and the first ten bring a legend.
    std::vector<int32_t> Heroic(int count);
    std::vector<int32_t> Friendly(int count) { return Some("friendly", 0, count); }
    std::vector<int32_t> OfCamp(int32_t camp, int count) { return Some("camp", camp, count); }
    std::vector<int32_t> WithALegend(int count);

 private:
    std::vector<int32_t> Some(const std::string& summon, int32_t camp, int count) const;

    Player& _player;
};

}  // namespace server
