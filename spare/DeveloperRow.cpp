/*
 * Ties two switches to kept settings and, while the second is on, refreshes a table of the left
 * side's units at every update. A click writes to XPlayerPrefs, and ShowSwitches brings the kept
 * values back to the switches. The dropdown's index decides which figure ValueOf picks for the
 * table.
 */
#include "spare/DeveloperRow.h"

#include "battle/FightManager.h"
#include "config/Format.h"
#include "config/XPlayerPrefs.h"
#include "engine/core/Clock.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Toggle.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"

namespace spare {

using namespace engine;
using config::XPlayerPrefs;
using framework::Fill;

COMPONENT(DeveloperRow) {}

void DeveloperRow::OnCreate() {
    Need<Toggle>("battleSpeedUp")->changed.Add(this, &DeveloperRow::OnButtonBattleSpeedUpClick);
    Need<Toggle>("battleStatistics")
        ->changed.Add(this, &DeveloperRow::OnButtonBattleStatisticsClick);
    OnClick("battleStatisticsPanel/BtnClear", &DeveloperRow::OnButtonBattleStatisticsClearClick);
    // The order must be that of BattleStatistic, for ShowUnits casts the index to it: 2 is "Of
    // skills" here and DamageBySkills there.
    Need<Dropdown>("battleStatisticsDropdown")
        ->SetChoices({"Damage", "Of normal attacks", "Of skills", "A second", "Healing",
                      "Healing that helped"});
    Draw(&DeveloperRow::ShowSwitches);
}

// ---- the switches

void DeveloperRow::OnButtonBattleSpeedUpClick(bool isOn) {
    // The setting's number is also the clock's scale, so changing the value of one of these
    // enumerators changes the speed of the game too.
    const auto speed = isOn ? XPlayerPrefs::AccelerationOpen : XPlayerPrefs::AccelerationClose;
    XPlayerPrefs::instance().FightAccelerationState = speed;
    Clock::SetScale(static_cast<float>(speed));
}

void DeveloperRow::OnButtonBattleStatisticsClick(bool isOn) {
    XPlayerPrefs::instance().SkadaState = isOn ? XPlayerPrefs::SkadaOpen : XPlayerPrefs::SkadaClose;
}

// Whatever differs from the open value shows as off.
void DeveloperRow::ShowSwitches() {
    const auto& kept = XPlayerPrefs::instance();
    Need<Toggle>("battleSpeedUp")
        ->SetOnSilently(kept.FightAccelerationState == XPlayerPrefs::AccelerationOpen);
    Need<Toggle>("battleStatistics")->SetOnSilently(kept.SkadaState == XPlayerPrefs::SkadaOpen);
}

// ---- the table

float DeveloperRow::ValueOf(const battle::Statistics& done, BattleStatistic statistic) {
    // Without a default, a compiler can warn about an enumerator that has no case here. A number
    // outside the enum, cast from an index, falls through to the 0 below.
    switch (statistic) {
        case BattleStatistic::TotalDamage:
            return done.totalDamageDealt;
        case BattleStatistic::DamageByNormalAttacks:
            return done.normalAttackDamageDealt;
        case BattleStatistic::DamageBySkills:
            return done.skillDamageDealt;
        case BattleStatistic::DPS:
            return done.Dps();
        case BattleStatistic::TotalHealing:
            return done.totalHealingDone;
        case BattleStatistic::EffectiveHealing:
            return done.effectiveHealingDone;
    }
    return 0;
}

void DeveloperRow::OnButtonBattleStatisticsClearClick() {
    // Resets the units of the left side, the same ones that the table lists.
    for (auto unit : battle::FightManager::instance().left.Units())
        unit->statistics.ResetDamageStatistics();
}

void DeveloperRow::OnUpdate() {
    // The panel follows the switch itself, not the kept setting. While it is hidden the rows are
    // not refreshed, but the units' statistics are left alone, so opening it again shows their
    // current figures.
    const bool isOpen = Need<Toggle>("battleStatistics")->IsOn();
    Fill(this).Shown("battleStatisticsPanel", isOpen);
    if (isOpen) ShowUnits();
}

// Each has the row of his place in the formation.
void DeveloperRow::ShowUnits() {
    const auto statistic =
        static_cast<BattleStatistic>(Need<Dropdown>("battleStatisticsDropdown")->Value());
    const auto rows = Need<Node>("statisticsRows");
    // Hiding the rows first keeps one from staying when its unit is no longer in the list; the
    // loop below switches on those that are needed.
    for (auto& row : rows->Children()) row->SetActive(false);
    for (auto unit : battle::FightManager::instance().left.Units()) {
        // Places count from 1 and children from 0, so place 3 takes child 2. There must be as many
        // rows as the highest place.
        const auto row = rows->Child(unit->CurLocation - 1);
        row->SetActive(true);
        Fill(row)
            .Picture("Portrait", framework::XConsts::KAtlasHeroIcon, unit->baseData->ImageIcon())
            .Text("Value", config::Format("{0:F0}", ValueOf(unit->statistics, statistic)));
    }
}

}  // namespace spare
