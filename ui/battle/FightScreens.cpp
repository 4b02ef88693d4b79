#include "ui/battle/FightScreens.h"

#include "framework/UIManager.h"
#include "proto/Records.pb.h"
#include "ui/battle/BattleSettlementNewUI.h"
#include "ui/battle/units/OverUnits.h"

namespace ui {

using framework::UIManager;

void FightScreens::ShowResult(const battle::FightResult& result) {
    UIManager::instance().Show<BattleSettlementNewUI>()->SetDataNormal(result);
}

std::unique_ptr<battle::UnitView> FightScreens::ViewOf(battle::HeroBase& unit) {
    return OverUnits::Current().ViewOf(unit);
}

}  // namespace ui
