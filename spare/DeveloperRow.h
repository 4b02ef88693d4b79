#pragma once

#include "framework/FormPart.h"

namespace battle {
struct Statistics;
}

namespace spare {

// For developers, above a fight: a switch for time that runs five times as fast, and one for a
// table of what each of the player's units has done.
class DeveloperRow : public framework::FormPart {
 public:
    enum class BattleStatistic {
        TotalDamage,
        DamageByNormalAttacks,
        DamageBySkills,
        DPS,
        TotalHealing,
        EffectiveHealing
    };
    static float ValueOf(const battle::Statistics& done, BattleStatistic statistic);

    void OnCreate() override;
    void OnUpdate() override;

 private:
    static void OnButtonBattleSpeedUpClick(bool isOn);
    static void OnButtonBattleStatisticsClick(bool isOn);
    static void OnButtonBattleStatisticsClearClick();
    void ShowSwitches();
    void ShowUnits();
};

}  // namespace spare
