/*
 * Picks from a stage's loot the things whose rate is not practically zero.
 */
#include "ui/idle/StageLoot.h"

#include "config/AwardsOf.h"
#include "config/tables/copy_loot.pb.h"
#include "engine/core/Lists.h"

namespace ui {

std::vector<Msg::LootObject> StageLoot(const Config::copy_loot_Record& loot) {
    constexpr float KNever = 0.000001f;
    std::vector<Msg::LootObject> things;
    int entry = 0;
    // The entry counts skipped things too, so that each thing is compared with the rate at its own
    // position.
    for (auto& thing : config::AwardsOf(loot, "rand_loot"))
        if (engine::ShownAt(loot.rand_loot_rate(), entry++) >= KNever) things.push_back(thing);
    return things;
}

}  // namespace ui
