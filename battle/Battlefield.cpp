/*
 * Holds the pointer to the current battlefield, and the default ways to load the campaign's place
 * and to enter it. SetInstance() comes first: instance() needs a battlefield to be set, and the
 * player state is given the same one.
 */
#include "battle/Battlefield.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "config/tables/map.pb.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "scenes/SceneChanges.h"

namespace battle {

using config::CfgMgr;

namespace {

Battlefield* theBattlefield = nullptr;

}  // namespace

// The idle stage names a copy row, its map_id a map row, and that the scene.
void Battlefield::LoadMainMapForStage() {
    auto stage = player::PlayerData::instance().PlayerInfo->copy().idlecopyid();
    const auto copy = CfgMgr::NeedRecordById<Config::copy>(stage);
    const auto map = CfgMgr::NeedRecordById<Config::map>(copy->map_id());
    scenes::SceneChanges::ChangeSceneLogin(
        {.scene_name = map->scene_name(),
         .do_before_change = {&framework::UIManager::instance(), [this] { ReleaseResources(); }}});
}

void Battlefield::StartCampaign() {
    // Has to stand before the transition starts: its callback leaves the loading screen alone if
    // fs is None.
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

}  // namespace battle
