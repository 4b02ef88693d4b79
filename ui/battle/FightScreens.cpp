#include "ui/battle/FightScreens.h"

#include "framework/UIManager.h"
#include "proto/Records.pb.h"
#include "ui/battle/BattleSettlementNewUI.h"

namespace ui {

using framework::UIManager;

void FightScreens::ShowResult(const battle::FightResult& result) {
    UIManager::instance().Show<BattleSettlementNewUI>()->SetDataNormal(result);
}

}  // namespace ui
