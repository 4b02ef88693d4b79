/*
 * Sets the player's units on five places by damage, the best first, and lets their figures play
 * Victory.
 */
#include "ui/battle/result/ResultWinners.h"

#include <algorithm>

#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "ui/widgets/UIModelManager.h"

namespace ui {

using battle::StatisticsUnit;

COMPONENT(ResultWinners) {}

void ResultWinners::SetData(const battle::FightResult& result) {
    auto squad = result.own;
    std::ranges::stable_sort(squad, std::ranges::greater(), &StatisticsUnit::damage);
    // The best in the middle, the others beside him in turn.
    size_t next = 0;
    for (auto place : {"First", "Second", "Third", "Fourth", "Fifth"}) {
        auto node = Need<engine::Node>(place);
        node->SetActive(next < squad.size());
        // Goes on rather than stops, so the places left over are hidden too: with 3 units, Fourth
        // and Fifth.
        if (next == squad.size()) continue;
        // next moves on before the record is checked, so a unit without one leaves its place
        // empty.
        auto unit = config::CfgMgr::GetRecordById<Config::heroes>(squad[next++].staticID);
        if (!unit) continue;
        if (auto figure = UIModelManager::ShowHero(unit->prefab(), node)) figure->Play("Victory");
    }
}

}  // namespace ui
