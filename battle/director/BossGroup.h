#pragma once

#include <cstdint>
#include <vector>

#include "battle/Units.h"

namespace battle {

struct Spot;

// The monsters that a row of a table names as its bosses, the leader first.
struct BossGroup {
    template <class Record>
    explicit BossGroup(const Record& row)
        : ids(row.boss_id().begin(), row.boss_id().end()),
          levels(row.boss_level().begin(), row.boss_level().end()) {}

    std::vector<int32_t> ids, levels;
};

// Where they stand on the grid: behind one another as they come, or around their leader, whose
// place depends on how far he reaches. What follows there is moved on by one, or only whoever would
// stand on his place is, to the first one.
enum class LineUp { InOrder, AroundLeader, LeaderSwaps };

// All around a spot, and their auras with them.
void CreateBosses(Side& side, const BossGroup& group, THeroType type, LineUp lineUp,
                  const Spot& spot);

}  // namespace battle
