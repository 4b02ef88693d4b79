#pragma once

#include <vector>

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace ui {

enum TCrystalUIType { ECrystalUIType_Upgrade, ECrystalUIType_Convert };

// Raises a hero's crystal by a level, or offers other figures for it, which the player keeps or
// not.
class CrystalUI : public framework::BaseUIForm {
 public:
    CrystalUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(TCrystalUIType uiType, const player::HeroRef& hero);
    void OnCreate() override;
    void OnOpen() override;

 private:
    bool KeepsProperties();  // at the next level
    void ShowCrystal();
    void ShowNext();

    void Shine(const char* sparks);
    engine::Routine Upgrade();
    engine::Routine Convert();
    engine::Routine Save();

    player::HeroRef _heroData;
    TCrystalUIType _uiType = ECrystalUIType_Upgrade;
    std::vector<int32_t> _tmpProList;  // offered, not yet kept
    engine::RoutineRef _glow;
};

}  // namespace ui
