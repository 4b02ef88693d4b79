#pragma once

#include <cstdint>

namespace battle {

// What one unit has done in a fight, for the screens after it.
struct StatisticsUnit {
    enum class Type { Role = 0, Hero = 1, Monster = 2, GuildMonster = 3 };

    Type unitType = Type::Role;
    int32_t staticID = 0;
    int32_t damage = 0, heal = 0, suffer = 0;
    bool isDead = false;
};

}  // namespace battle
