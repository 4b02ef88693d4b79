#include "ui/basics/Unlocked.h"

#include "config/LanguageManager.h"
#include "framework/TipsMgr.h"
#include "player/PlayerData.h"
#include "player/parts/Unlocks.h"

namespace ui {

bool IsUnlocked(Msg::TGameFunction function) {
    if (player::PlayerData::instance().unlocks->IsGameFunctionEnable(function)) return true;
    framework::TipsMgr::ShowTips(
        config::LanguageManager::instance().GameFunctionUnlockCopy(function));
    return false;
}

}  // namespace ui
