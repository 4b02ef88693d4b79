/*
 * Ranks the player's units by damage in a sorted copy, gives each a row with a bar measured
 * against the best, and sets the block's height for at most six of them.
 */
#include "ui/battle/result/ResultDamage.h"

#include <algorithm>

#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "proto/Enums.pb.h"
#include "ui/widgets/ItemHeroDamage.h"

namespace ui {

using namespace engine;
using battle::StatisticsUnit;
using framework::Fill;

COMPONENT(ResultDamage) {}

namespace {

// In the trial the player's own unit isn't counted.
std::vector<StatisticsUnit> Fighters(const battle::FightResult& result) {
    auto fighters = result.own;
    const bool isTrial = result.mode == Msg::EBattleType_Trail;
    std::erase_if(fighters, [isTrial](const StatisticsUnit& unit) {
        const bool isRole = unit.unitType == StatisticsUnit::Type::Role;
        return isRole ? isTrial : unit.unitType != StatisticsUnit::Type::Hero;
    });
    // Stable, so units with equal damage keep the order they have in result.own.
    std::ranges::stable_sort(fighters, std::ranges::greater(), &StatisticsUnit::damage);
    return fighters;
}

}  // namespace

bool ResultDamage::SetData(const battle::FightResult& result) {
    const auto fighters = Fighters(result);
    if (fighters.empty()) return false;
    const int32_t most = fighters.front().damage;
    framework::FillRows(
        Need<Node>("Rows"), "UIForm/Result/DamageRow", fighters,
        [&](const Ref<Node>& row, const StatisticsUnit& unit) {
            // Compares addresses, so of two units with equal damage only the first is marked, and
            // none if no damage was dealt. FillRows has to hand over the elements themselves, not
            // copies.
            const bool isBest = &unit == &fighters.front() && unit.damage > 0;
            row->Need<ItemHeroDamage>("")->SetData(unit.staticID, unit.damage, unit.isDead);
            Fill(row).Bar("Bar", unit.damage, most).Shown("Best", isBest).Shown("Bright", isBest);
        });
    constexpr size_t KInSight = 6;
    constexpr float KHeading = 66, KRow = 90;
    // 4 units give 66 + 4 * 90 = 426, 8 units 66 + 6 * 90 = 606.
    const auto inSight = static_cast<float>(std::min(fighters.size(), KInSight));
    Need<Widget>("")->SetHeight(KHeading + KRow * inSight);
    return true;
}

}  // namespace ui
