/*
 * Fills a table with what both sides did in a fight. One pass over all units finds the highest
 * damage, healing and suffering, and a second builds each side's rows, whose bars are measured
 * against those three numbers. Places that a side has no unit for become empty rows. The player's
 * skill is added last.
 */
#include "ui/battle/FightDataUI.h"

#include <algorithm>

#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/parts/RoleUnit.h"
#include "proto/Enums.pb.h"
#include "ui/battle/FightDatas.h"

namespace ui {

using namespace engine;
using battle::StatisticsUnit;

COMPONENT(FightDataUI) {}

namespace {

constexpr size_t KMaxStatisticsNum = 6;  // rows of each side

// Both sides are measured by the best of all.
StatisticsUnit MostOf(const battle::FightResult& result) {
    // The three maxima are found independently and may come from different units. With 900 damage
    // and no healing beside 200 damage and 500 healing, this holds 900 and 500.
    StatisticsUnit most;
    for (auto side : {&result.own, &result.foes})
        for (auto& unit : *side) {
            most.damage = std::max(most.damage, unit.damage);
            most.heal = std::max(most.heal, unit.heal);
            most.suffer = std::max(most.suffer, unit.suffer);
        }
    return most;
}

}  // namespace

void FightDataUI::SetData(const battle::FightResult& result) {
    const auto most = MostOf(result);
    // The units come by value because the list is resized below, while the result itself must stay
    // as it is.
    const auto show = [&](std::string_view parent, std::vector<StatisticsUnit> units, bool isMine) {
        const size_t count = units.size();
        // The true count is taken before this, since afterwards padding can't be told from units.
        // A side of 4 gets rows 0 to 3 from its units and rows 4 and 5 empty; units beyond the
        // sixth are cut off.
        units.resize(KMaxStatisticsNum);  // the others are nobody
        size_t index = 0;
        framework::FillRows(Need<Node>(parent), "UIForm/FightDatas", units,
                            [&](const Ref<Node>& row, const StatisticsUnit& unit) {
                                auto data = row->Need<FightDatas>("");
                                index++ < count ? data->SetData(unit, most, isMine)
                                                : data->NoneDataSet(isMine);
                            });
    };
    show("ownRowsParent", result.own, true);
    show("enemyRowsParent", result.foes, false);
    ShowGodSkill(result);
}

// The player's skill takes part in the campaign only.
void FightDataUI::ShowGodSkill(const battle::FightResult& result) {
    framework::Fill(this)
        .Shown("GodSkillObj", result.mode == Msg::EBattleType_Normal)
        .Picture("GodSkillIcon", framework::XConsts::KAtlasMainUI,
                 player::PlayerData::instance().roleUnit->GodSkillIcon())
        .Text("GodSkillATK", framework::Number(result.godSkillDamage));
}

}  // namespace ui
