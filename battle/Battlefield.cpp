#include "boot/Battlefield.h"

#include "boot/LoadingManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "config/tables/map.pb.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"

namespace boot {

using config::CfgMgr;

namespace {

Battlefield* theBattlefield = nullptr;

}  // namespace

void Battlefield::LoadMainMapForStage() {
    auto& manager = LoadingManager::instance();
    auto stage = player::PlayerData::instance().PlayerInfo->copy().idlecopyid();
    const auto copy = CfgMgr::NeedRecordById<Config::copy>(stage);
    const auto map = CfgMgr::NeedRecordById<Config::map>(copy->map_id());
    manager.ChangeSceneLogin({.scene_name = map->scene_name(),
                              .do_before_change = {&manager, [this] { ReleaseResources(); }}});
}

void Battlefield::StartCampaign() {
    fs = player::FightState::CampaignPaused;
    auto loading = framework::UIManager::instance().ui_Loading;
    loading->PlayBlackWhiteTransition({loading.Get(), [this, loading] {
                                           // Else the connection is lost, and a new login shows it.
                                           if (fs != player::FightState::None)
                                               loading->ResetLoadingScreen();
                                       }});
}

Battlefield& Battlefield::instance() {
    return *theBattlefield;
}

void Battlefield::SetInstance(Battlefield* battlefield) {
    theBattlefield = battlefield;
    player::BattleSource::SetCurrent(theBattlefield);
}

}  // namespace boot
