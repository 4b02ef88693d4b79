/*
 * Moves the player between the campaign and the special modes by means of the fight's state:
 * leaving a place sets the state, covers the screen and loads a scene, and Resume reads that state
 * on the new place to choose what begins. ReleaseResources has to run before the scene changes,
 * Resume after it. The long parts are coroutines, and _way holds the main one; starting another
 * stops it. If the right place is already loaded, clouds hide the change instead.
 */
#include "battle/flow/Journeys.h"

#include "battle/FightManager.h"
#include "battle/camera/Views.h"
#include "battle/director/Points.h"
#include "battle/flow/Music.h"
#include "battle/pets/Pet.h"
#include "config/GameConfigManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "config/tables/map.pb.h"
#include "engine/audio/Audio.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/Screens.h"
#include "proto/Player.pb.h"
#include "scenes/SceneChanges.h"

namespace battle {

using config::CfgMgr;
using config::GameConfigManager;
using engine::Routine;
using engine::Routines;
using engine::Scenes;
using framework::XConsts;
using player::FightPhase;
using player::FightState;
using player::PlayerData;
using scenes::SceneChanges;

// ---- to a special mode and back

void Journeys::EnterSpecialBattle(Msg::TBattleType type) {
    const int32_t point = _fight.director->PlaceOfFight();
    const auto map = CfgMgr::GetRecordById<Config::map>(point);
    if (!map) return engine::Log::Error("map has no row {}: nobody can fight there", point);

    // Has to be worked out before the state it compares is overwritten below.
    const bool isThere = _fight.fs == FightState{type, FightPhase::Over} &&
                         Scenes::ActiveName() == map->scene_name();
    _fight._state = FightState{type, FightPhase::Going};
    _fight.hub->HoldTouches(true);
    if (type == Msg::EBattleType_Trail)
        PlayerData::instance().SetCurrentFormationIndex(XConsts::KTrailFormationIndex);
    isThere ? Go(EnterAgain(type)) : ChangePlace(map->scene_name());
}

void Journeys::LeaveSpecialBattle(Msg::TBattleType type) {
    auto& player = PlayerData::instance();
    _fight._state = FightState{type, FightPhase::Returning};
    _fight.view->ShowHud(type, false);
    player.SetCurrentFormationIndex(player.PlayerInfo->idleformation());
    LoadMainMapForStage();
}

// Behind black. Whoever has lost the connection by then goes elsewhere.
void Journeys::ChangePlace(const std::string& scene) {
    // The state is copied now and compared once the screen is black, so callers must set their new
    // state before they come here.
    SceneChanges::PlayBlackWhiteTransition(
        {this, [this, scene, state = _fight.fs] {
             if (_fight.fs != state) return;
             SceneChanges::ChangeScene(
                 {.scene_name = scene, .do_before_change = {this, [this] { ReleaseResources(); }}});
         }});
}

// ---- the campaign's places

bool Journeys::LoadMainMapForStage() {
    const auto& progress = PlayerData::instance().PlayerInfo->copy();
    const auto copy = CfgMgr::NeedRecordById<Config::copy>(progress.idlecopyid());
    const auto map = CfgMgr::NeedRecordById<Config::map>(copy->map_id());
    // The state is left at None on this path, by which BeginCampaign knows a login.
    if (_fight.fs == FightState::None) {
        SceneChanges::ChangeSceneLogin(
            {.scene_name = map->scene_name(),
             .do_before_change = {this, [this] { ReleaseResources(); }}});
        return true;
    }
    // Whoever is already on his way to the campaign keeps his state and gets a load in any case.
    // Otherwise a stage on the loaded scene answers false, with nothing changed.
    if (!player::IsTeleportingToCampaign(_fight.fs)) {
        if (Scenes::ActiveName() == map->scene_name()) return false;
        _fight._state = FightState::TeleportingWithinCampaign;
    }
    ChangePlace(map->scene_name());
    return true;
}

void Journeys::MoveCameraToNextFloor() {
    Go(PassNextFloor());
}

Routine Journeys::PassNextFloor() {
    co_await _fight.steps.For(0.1);
    // The main screen comes back with this state, unless he has gone elsewhere meanwhile.
    co_await PassClouds([this, before = _fight.fs] {
        if (_fight.fs == before) _fight._state = FightState::TeleportingWithinCampaign;
        _fight.director->ResetHeroPositions();
        _fight.cc->PlaceCameraOnFirstEntry();
    });
    for (auto hero : _fight.left.Units()) hero->life.SetTeleportingToNextFloor(false);
    if (auto pet = _fight.left.CurPet()) pet->SetTeleportingToNextFloor(false);
}

// ---- around every change of scene

void Journeys::ReleaseResources() {
    // Comes first, since a way holds pointers to units across its waits and must not wake when
    // they are gone.
    _way.Stop();
    _fight.director->OnPlaceGone();
    _fight.Clear();
    _fight.PostState();
}

void Journeys::Resume() {
    scene = engine::Atmosphere::Current();
    _fight.skillFreezeEnabled = GameConfigManager::instance().heroSkillFreezeEnabled;
    const auto [mode, phase] = _fight.fs;
    if (phase == FightPhase::Nowhere || phase == FightPhase::Returning) return ResumeCampaign();
    if (phase == FightPhase::Going) ResumeSpecialBattle(mode);
}

void Journeys::ResumeCampaign() {
    player::Screens::Current().Show("MainUIForm_New");
    _fight.director->SetUpCampaign();
    // It is 0 until a time has been noted, as ResumeSpecialBattle does, so a first start has
    // nothing to catch up on.
    if (LastLeaveIdleSceneAt > 0) _fight.director->AdvanceIdleProgress();
    _fight.cc->SetView(ViewOfWaves());
    _fight.cc->PlaceAt(_fight.left.lead.Where().position, _fight.left.lead.Where().yaw);
    engine::Audio::Play(KMusicOfWaves);
    Go(_fight.CurrentMode() ? GoOnWithCampaign() : BeginCampaign());
}

void Journeys::ResumeSpecialBattle(Msg::TBattleType type) {
    engine::Audio::Play(KMusicOfFights);
    // EnterAgain doesn't pass through here, so a fight repeated on the same place keeps the time
    // noted when the scene was loaded.
    LastLeaveIdleSceneAt = engine::Clock::RealTime();
    if (SetUpSpecialBattle(type)) Go(BeginSpecialBattle(type, true));
}

// A fight that can't be set up leads home.
bool Journeys::SetUpSpecialBattle(Msg::TBattleType type) {
    // A std::exception from any of these steps ends in LeaveSpecialBattle, which starts the way
    // home itself; the false tells the callers to begin nothing more.
    try {
        _fight.director->SetUpFight(type);
        HideSquad();
        _fight.cc->SetView(ModeOf(type)->view);
        _fight.cc->PlaceAt(_fight.left.lead.Where().position, 0);
        if (!_fight.right.Units().empty()) _fight.cc->Frame();
        _fight.hub->ArrivesAtFight();
        return true;
    } catch (const std::exception& error) {
        engine::Log::Error("no fight of {}: {}", Msg::TBattleType_Name(type), error.what());
        LeaveSpecialBattle(type);
        return false;
    }
}

// ---- ways that take time

void Journeys::Go(Routine way) {
    // The old way ends before the new one starts, so that no two of them move the squad and the
    // state at once.
    _way.Stop();
    _way = Routines::Start(this, std::move(way));
}

// After a login, and on another of the campaign's places.
Routine Journeys::BeginCampaign() {
    HideSquad();
    // This routine doesn't release the touches itself: ReleaseTouches does, after the leader's
    // arrival.
    _fight.hub->HoldTouches(true);
    // Has to be set before the squad lands, since TellOfArrival uses the flag up to announce the
    // stage.
    if (_fight.fs == FightState::None) isFirstEntryOrCampaignBossBeaten = true;
    _fight.cc->PlaceCameraOnFirstEntry();
    co_await PassBlack();
    co_await TeleportSquadIn();
    _fight.StartCampaign();
}

// The squad stands there as if it had never left.
Routine Journeys::GoOnWithCampaign() {
    _fight.hub->CampaignIsBack(_fight.CurrentMode()->type);
    SceneChanges::LetCloudsFlyAway();
    co_await PassBlack();
    _fight.hub->HoldTouches(false);
    _fight.StartCampaign();
}

Routine Journeys::BeginSpecialBattle(Msg::TBattleType type, bool isLoaded) {
    // A freshly loaded scene still lies under black, while EnterAgain comes with its clouds
    // already open.
    if (isLoaded) co_await PassBlack();
    _fight._state = FightState{type, FightPhase::BehindClouds};
    co_await TeleportSquadIn();
    _fight.hub->HoldTouches(false);
    _fight.StartSpecialBattle(type);
}

Routine Journeys::EnterAgain(Msg::TBattleType type) {
    _fight.view->ShowHud(type, false);
    for (auto hero : _fight.left.Units()) hero->hat.View().ShowHpAndEnergy(false);
    co_await _fight.steps.For(1);
    TeleportSquadAway(*ModeOf(type));
    co_await _fight.steps.For(1.3);
    // Shared rather than local, since the callback handed to the fight's steps may outlive this
    // routine if it is stopped. It stays false when the set-up fails, and then no battle begins on
    // top of the way home.
    auto isReady = std::make_shared<bool>(false);
    co_await PassClouds([this, type, isReady] { *isReady = SetUpSpecialBattle(type); });
    if (*isReady) co_await BeginSpecialBattle(type, false);
}

// ---- parts of them

// It covers the screen, the loading form goes, and the place shows.
Routine Journeys::PassBlack() {
    const engine::Tracked way;  // ended in between, by a lost connection, say: nothing goes
    bool isOver = false;
    SceneChanges::PlayBlackWhiteTransition({&way, [] { SceneChanges::Uncover(); }},
                                           {&way, [&isOver] { isOver = true; }});
    co_await engine::Until([&isOver] { return isOver; });
}

// They meet in front of the field and part again. What happens in between nobody sees.
Routine Journeys::PassClouds(std::function<void()> behind) {
    constexpr float KFar = 80, KNear = 60, KMeet = 1.1f, KPart = 1.02f;
    SceneChanges::CloseClouds();
    _fight.cc->ZoomTo(KFar, KMeet, [] {});
    co_await _fight.steps.For(KMeet);
    // The change runs once the clouds have had their 1.1 to meet, and another 1.02 go by before
    // they open, 2.12 in all.
    _fight.steps.AtEnd([this, behind] {
        behind();
        _fight.cc->ZoomTo(KNear, KPart, [] {});
    });
    co_await _fight.steps.For(KPart);
    SceneChanges::OpenClouds();
}

Routine Journeys::TeleportSquadIn() {
    const auto squad = _fight.left.Units();
    // The others land in routines of their own and only the first is awaited, so the caller goes
    // on when he stands, even if others are still on their way. With an empty squad it goes on at
    // once.
    for (auto hero : squad)
        if (hero != squad.front()) Routines::Start(hero, hero->life.TeleportIn());
    if (auto pet = _fight.left.CurPet()) pet->SetTeleportingToNextFloor(false);
    if (!squad.empty()) co_await squad.front()->life.TeleportIn();
}

// The pet keeps its flag until TeleportSquadIn or PassNextFloor clears it.
void Journeys::TeleportSquadAway(const Mode& mode) {
    for (auto hero : _fight.left.Units()) hero->life.Vanish(mode.leaderHasOwnFlash);
    if (auto pet = _fight.left.CurPet()) pet->SetTeleportingToNextFloor(true);
}

void Journeys::HideSquad() {
    for (auto hero : _fight.left.Units()) {
        hero->body.SetShown(false);
        hero->hat.View().ShowHpAndEnergy(false);
    }
    if (auto pet = _fight.left.CurPet()) pet->body.SetShown(false);
}

}  // namespace battle
