/*
 * Puts the monsters of a boss group on a side's grid, one after the other. The first one's reach
 * decides the leader's place, the line-up turns each index into a place, and the auras are scanned
 * once all of them exist.
 */
#include "battle/director/BossGroup.h"

#include "battle/sides/Side.h"
#include "battle/units/Hero.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/monsters.pb.h"
#include "engine/core/Lists.h"

namespace battle {

namespace {

// One who strikes from afar stands behind the others.
int32_t LeadersPlace(int32_t monster) {
    constexpr float KLongArm = 3;
    const auto leader = config::CfgMgr::NeedRecordById<Config::monsters>(monster);
    return leader->range() > KLongArm ? 5 : 2;
}

// With the leader on 5, AroundLeader gives indices 0 to 5 the places 5, 1, 2, 3, 4, 6, and
// LeaderSwaps gives 5, 2, 3, 4, 1, 6. No place is taken twice.
int32_t PlaceOf(int32_t index, int32_t leaders, LineUp lineUp) {
    const int32_t next = index + 1;
    if (lineUp == LineUp::InOrder) return next;
    if (index == 0) return leaders;
    if (lineUp == LineUp::LeaderSwaps) return next == leaders ? 1 : next;
    return index < leaders ? index : next;
}

}  // namespace

void CreateBosses(Side& side, const BossGroup& group, THeroType type, LineUp lineUp,
                  const Spot& spot) {
    if (group.ids.empty()) throw engine::Error("a fight without bosses");
    const int32_t leaders = LeadersPlace(group.ids[0]);
    for (size_t i = 0; i < group.ids.size(); ++i) {
        // In order, nobody counts as the leader, so even the first gets the elite's size.
        const bool isBoss = i == 0 && lineUp != LineUp::InOrder;
        side.CreateMonster(group.ids[i], isBoss ? TBodySize::Boss : TBodySize::Elite, type,
                           PlaceOf(static_cast<int32_t>(i), leaders, lineUp),
                           engine::DecidingAt(group.levels, i), spot);
    }
    side.ScanAura();
}

}  // namespace battle
