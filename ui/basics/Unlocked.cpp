/*
 * Two gates that tell whether something is open and, if not, show the reason as a tip before they
 * return false, so that a caller can simply stop.
 */
#include "ui/basics/Unlocked.h"

#include "config/Format.h"
#include "config/LanguageManager.h"
#include "config/StagePlace.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "player/PlayerData.h"
#include "player/parts/Unlocks.h"
#include "proto/Player.pb.h"

namespace ui {

bool UnlockedOrTold(Msg::TGameFunction function) {
    if (player::PlayerData::instance().unlocks->IsGameFunctionEnable(function)) return true;
    framework::TipsMgr::ShowTips(
        config::LanguageManager::instance().GameFunctionUnlockCopy(function));
    return false;
}

bool PassedOrTold(int32_t stage, std::string_view label) {
    // The comparison is strict: with stage 10 a copyid of 10 is still refused, and 11 passes.
    if (player::PlayerData::instance().PlayerInfo->copy().copyid() > stage) return true;
    framework::TipsMgr::ShowTips(config::Format(framework::GetString("UI_CopyUnlockFunc"),
                                                config::ShortNameOf(stage),
                                                framework::GetString(label)));
    return false;
}

}  // namespace ui
