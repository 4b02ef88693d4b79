#pragma once

#include <cstdint>
#include <vector>

#include "player/AwardState.h"
#include "proto/Records.pb.h"

namespace player {

// The campaign's and the tower's milestones; each kind is named as its table.
enum class ExtraAwardType { copy_extra_award = 1, challenge_extra_award = 2 };

// A stage or floor for which the player gets something when he has passed it.
struct Milestone {
    int32_t id = 0, copy = 0;
    AwardState state{};
    bool isSpecial = false;  // shown off before he gets there
    std::vector<Msg::LootObject> awards;

    static Milestone Of(ExtraAwardType type, int32_t id);
    // The ids of those that aren't taken, in their order.
    static std::vector<int32_t> Left(ExtraAwardType type);
    static bool IsAnyWaiting(ExtraAwardType type, bool onlySpecial = false);
};

}  // namespace player
