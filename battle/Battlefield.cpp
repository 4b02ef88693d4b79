#include "battle/Battlefield.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "config/tables/map.pb.h"
#include "engine/core/Engine.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "scenes/SceneChanges.h"

namespace battle {

using config::CfgMgr;
using engine::Engine;
using scenes::SceneChanges;

namespace {

Battlefield* theBattlefield = nullptr;

}  // namespace

void Battlefield::LoadMainMapForStage() {
    auto stage = player::PlayerData::instance().PlayerInfo->copy().idlecopyid();
    const auto copy = CfgMgr::NeedRecordById<Config::copy>(stage);
    const auto map = CfgMgr::NeedRecordById<Config::map>(copy->map_id());
    SceneChanges::ChangeSceneLogin(
        {.scene_name = map->scene_name(),
         .do_before_change = {&Engine::Current().Root(), [this] { ReleaseResources(); }}});
}

void Battlefield::StartCampaign() {
    fs = player::FightState::CampaignPaused;
    auto uncover = [this] {  // else the connection is lost, and a new login shows it
        if (fs != player::FightState::None) SceneChanges::Uncover();
    };
    SceneChanges::PlayBlackWhiteTransition({&Engine::Current().Root(), uncover});
}

Battlefield& Battlefield::instance() {
    return *theBattlefield;
}

void Battlefield::SetInstance(Battlefield* battlefield) {
    theBattlefield = battlefield;
    player::BattleSource::SetCurrent(theBattlefield);
}

}  // namespace battle
