#include "battle/flow/Journeys.h"

#include "battle/FightManager.h"
#include "config/GameConfigManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "config/tables/map.pb.h"
#include "engine/audio/Audio.h"
#include "engine/core/Clock.h"
#include "player/PlayerData.h"
#include "player/Screens.h"
#include "proto/Player.pb.h"
#include "scenes/SceneChanges.h"

namespace battle {

using config::CfgMgr;
using player::FightPhase;
using player::FightState;
using scenes::SceneChanges;

namespace {

constexpr const char* KBattleMusic = "战斗音乐";

}  // namespace

void Journeys::EnterSpecialBattle(Msg::TBattleType, bool) {}
void Journeys::PrepareStartSpecialBattle(Msg::TBattleType, bool) {}
void Journeys::LeaveSpecialBattle(Msg::TBattleType) {}
void Journeys::MoveCameraToNextFloor() {}

bool Journeys::LoadMainMapForStage() {
    if (_fight.fs != FightState::None && !player::IsTeleportingToCampaign(_fight.fs))
        _fight.fs = FightState::TeleportingWithinCampaign;
    const auto stage = player::PlayerData::instance().PlayerInfo->copy().idlecopyid();
    const auto copy = CfgMgr::NeedRecordById<Config::copy>(stage);
    const auto map = CfgMgr::NeedRecordById<Config::map>(copy->map_id());
    SceneChanges::ChangeSceneLogin({.scene_name = map->scene_name(),
                                    .do_before_change = {this, [this] { ReleaseResources(); }}});
    return true;
}

void Journeys::ReleaseResources() {
    _fight.director->OnPlaceGone();
    _fight.Clear();
}

void Journeys::Resume() {
    scene = engine::Atmosphere::Current();
    _fight.skillFreezeEnabled = config::GameConfigManager::instance().heroSkillFreezeEnabled;
    const auto& [state, mode, phase] = player::MeaningOf(_fight.fs);
    if (phase == FightPhase::Nowhere || phase == FightPhase::Returning) return ResumeCampaign();
    if (phase == FightPhase::Going) ResumeSpecialBattle(mode);
}

void Journeys::ResumeCampaign() {
    player::Screens::Current().Show("MainUIForm_New");
    _fight.director->SetUpCampaign();
    AboutToStartCampaign();
    if (LastLeaveIdleSceneAt > 0) _fight.director->AdvanceIdleProgress();
}

void Journeys::ResumeSpecialBattle(Msg::TBattleType type) {
    if (ModeOf(type)->isBetweenPlayers && enteringPVPForReplay) {
        AboutToWatchReplay();
    } else {
        _fight.director->SetUpFight(type);
        PrepareStartSpecialBattle(type, false);
    }
    engine::Audio::Play(KBattleMusic);
    LastLeaveIdleSceneAt = engine::Clock::RealTime();
}

// Until somebody sets up both sides, the campaign's place is shown, and nobody fights there.
void Journeys::AboutToStartCampaign() {
    _fight.fs = FightState::CampaignPaused;
    auto uncover = [this] {  // else the connection is lost, and a new login shows it
        if (_fight.fs == FightState::None) return;
        SceneChanges::Uncover();
        if (!_fight.left.Units().empty()) _fight.StartCampaign();
    };
    SceneChanges::PlayBlackWhiteTransition({this, uncover});
}

void Journeys::AboutToWatchReplay() {
    _fight.replay->Play();
}

}  // namespace battle
