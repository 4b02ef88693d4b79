#include "ui/basics/Advertisement.h"

#include "config/GameConfigManager.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "player/PlayerData.h"
#include "player/parts/Purchases.h"

namespace ui {

void Advertisement::Show(int, engine::Callback<> watched) {
    if (!config::GameConfigManager::instance().IsAdOn()) return;
    if (player::PlayerData::instance().purchases->IsIgnoreAd()) return watched();
    framework::TipsMgr::ShowTips(framework::GetString("UI_ADNotReady"));
}

}  // namespace ui
