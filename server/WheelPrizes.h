#pragma once

#include <string>
#include <vector>

#include "proto/Daily.pb.h"
#include "server/Player.h"

namespace server {

// What the two wheels offer: content/practice/wheels.txt.
class WheelPrizes {
 public:
    static constexpr int32_t KPlaces = 8;

    explicit WheelPrizes(const std::string& text);  // throws Error that names the row
    // One for each place, by lot.
    std::vector<Msg::WheelObjectInfo> Draw(const Player& player, bool isAdvanced) const;

 private:
    struct Prize {
        int32_t hours;  // in place of its number
        Msg::LootObject thing;
    };
    std::vector<Prize> _normal, _golden;
};

}  // namespace server
