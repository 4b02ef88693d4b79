#include "battle/director/Campaign.h"

#include <algorithm>

#include "battle/director/AfterBoss.h"
#include "battle/director/CampaignBoss.h"
#include "battle/director/CopyManager.h"
#include "battle/director/Lessons.h"
#include "battle/director/SquadTalk.h"
#include "battle/flow/Music.h"
#include "battle/pets/Pet.h"
#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "config/tables/copy_loot.pb.h"
#include "config/tables/map.pb.h"
#include "engine/audio/Audio.h"
#include "engine/core/Callback.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/parts/Copies.h"
#include "player/parts/Unlocks.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"
#include "scenes/SceneChanges.h"

namespace battle {

using config::CfgMgr;
using engine::Routine;
using engine::Routines;
using player::FightState;
using player::PlayerData;

namespace {

// On an earlier stage the player only gathers.
bool IsTopCopy() {
    return PlayerData::instance().unlocks->IsTopCopy();
}

}  // namespace

Campaign::Campaign(CopyManager& director) : _director(director), _battle(director.battle) {}
Campaign::~Campaign() = default;

// ---- what screens read

// After a reconnect in place the server's count may be behind, or ahead by the time away.
int32_t Campaign::wavesPassed() const {
    if (!IsTopCopy()) return _wavesPassed;
    const int32_t known = PlayerData::instance().PlayerInfo->copy().progress();
    return std::min(std::max(_wavesPassed, known), MaxWaves());
}

int32_t Campaign::MaxWaves() const {
    return _copy ? _copy->enemy_kills() : 0;
}

int32_t Campaign::MobsToKill() const {
    return _copy ? MaxWaves() * _copy->enemy_nums() : 0;
}

int32_t Campaign::MobsKilled() const {
    if (!_copy) return 0;
    return std::min(wavesPassed() * _copy->enemy_nums() + _killedOfWave, MobsToKill());
}

bool Campaign::IsBossReady() const {
    return _copy && IsTopCopy() && wavesPassed() >= MaxWaves();
}

// ---- a stage

void Campaign::SetUp() {
    const auto& progress = PlayerData::instance().PlayerInfo->copy();
    SetStage(progress.idlecopyid(), IsTopCopy() ? progress.progress() : 0);
    _director.squad.Create(Spot::LookingAt(PlaceOf(_point), engine::Vec3(0)));
    CreateCampaignMobs();
}

void Campaign::SetStage(int32_t copy, int32_t progress) {
    _copy = CfgMgr::NeedRecordById<Config::copy>(copy);
    _point = PointOf(_copy->map_id());
    _previousPoint = 0;
    _wavesPassed = progress;
    player::Post(player::NotificationMsg::CopyFloorChanged, framework::EventOneInt(copy));
}

void Campaign::OnPlaceGone() {
    _next.Stop();
}

void Campaign::Go(Routine next) {
    _next.Stop();
    _next = Routines::Start(this, std::move(next));
}

// ---- waves

// From a neighbouring point, but not from the one before.
void Campaign::CreateCampaignMobs() {
    std::vector<int32_t> points(_point->next_id().begin(), _point->next_id().end());
    std::erase(points, _previousPoint);
    if (points.empty()) return engine::Log::Error("list_可选平台id为空");
    _previousPoint = _point->id();
    _point =
        PointOf(points[static_cast<size_t>(_battle.dice.Below(static_cast<int>(points.size())))]);

    _battle.SetBattleStarted(false);
    _killedOfWave = 0;
    const auto spot = Spot::LookingAt(PlaceOf(_point), _battle.left.lead.Where().position);
    const int32_t count = std::min<int32_t>(_copy->enemy_nums(), std::size(KPlacesOfWave));
    for (int32_t i = 0; i < count; ++i) CreateMob(KPlacesOfWave[i], spot);
}

void Campaign::CreateMob(int32_t location, const Spot& spot) {
    const int kind = _battle.dice.Below(_copy->enemy_ids_size());
    _battle.right.CreateMonster(_copy->enemy_ids(kind), TBodySize::Mob, THeroType::CopyMonster,
                                location, _copy->enemy_levels(kind), spot);
}

void Campaign::OnMobDie(Hero& mob) {
    ++_killedOfWave;
    _battle.flights.CreateParticle("其他粒子/小怪死亡特效", mob, nullptr);
    ShowLoot(mob.body.Position());
    _battle.hub->FoeFell(mob.body.Position());
    Lessons::AfterMob(*this);
    if (_battle.right.Units().empty()) OnCampaignWavePassed();
}

// The player gets it with his chest.
void Campaign::ShowLoot(const engine::Vec3& place) {
    const auto loot = CfgMgr::GetRecordById<Config::copy_loot>(_copy->id());
    if (!loot) return;
    const std::pair<Msg::TObjectType, int32_t> shown[] = {
        {Msg::EObject_Money, loot->money()},
        {Msg::EObject_Exp, loot->exp()},
        {Msg::EObject_UpgradePoint, loot->upgrade_point()}};
    for (auto [kind, amount] : shown)
        if (amount) _battle.view->FlyLoot(kind, amount, place);
}

void Campaign::OnCampaignWavePassed() {
    SetWavesPassed(wavesPassed() + 1);
    _director.squad.PutOnItsFeet();
    CreateCampaignMobs();
    Lessons::AfterWave(*this);
    MakeRandomHeroTalk(_battle.left);
}

// On the furthest stage those count that its boss waits for.
void Campaign::SetWavesPassed(int32_t waves) {
    _wavesPassed = IsTopCopy() ? std::min(waves, MaxWaves()) : waves;
    PlayerData::instance().copies->SyncCopyProgress(_copy->id(), _wavesPassed);
}

// What has passed while the player was elsewhere.
void Campaign::AdvanceIdleProgress() {
    const double left = std::exchange(_battle.journeys.LastLeaveIdleSceneAt, 0);
    const int32_t duration = config::LuaFunc::instance().KCopyProgressAutoDuration;
    if (left <= 0 || duration <= 0 || !IsTopCopy()) return;
    const auto away = static_cast<int32_t>(engine::Clock::RealTime() - left);
    if (away >= duration) SetWavesPassed(wavesPassed() + away / duration);
}

// ---- defeat

void Campaign::OnAllHeroesDead() {
    if (_battle.fs != FightState::CampaignFightingMobs) return;
    Go(ShowDefeat());
}

// Who looks elsewhere needs no word about it.
Routine Campaign::ShowDefeat() {
    co_await _battle.steps.For(2);
    if (!player::IsIdling(_battle.fs)) co_return;  // he is on his way to another fight
    const bool looksAway = _battle.fs == FightState::CampaignPaused || _battle.hub->IsInCity() ||
                           _battle.hub->IsInGuild();
    if (looksAway) co_return RebornAll();
    _director.ShowResult({.mode = Msg::EBattleType_Normal, .outcome = Outcome::Lost});
}

void Campaign::LeaveBoss() {
    Go(ReturnBehindClouds());
}

Routine Campaign::ReturnBehindClouds() {
    scenes::SceneChanges::CloseClouds();
    co_await _battle.steps.ForReal(1);
    RebornAll();
    _battle.hub->CampaignIsBack(Msg::EBattleType_Normal);
    scenes::SceneChanges::OpenClouds();
}

void Campaign::RebornAll() {
    _battle.steps.AtEnd([this] {
        _director.DropFight();
        _battle.right.DestroyAll();
        _director.squad.PutOnItsFeet();
        CreateCampaignMobs();
        engine::Audio::Play(KMusicOfWaves);
        if (_battle.fs != FightState::CampaignPaused) _battle.CampaignHeadingToMobs();
    });
}

// ---- the boss

void Campaign::CallBoss() {
    if (_battle.fs != FightState::CampaignFightingMobs || !IsBossReady()) return;
    Go(PrepareBossAppearance());
}

Routine Campaign::PrepareBossAppearance() {
    _battle.hub->HoldTouches(true);
    _battle.CampaignHeadingToBoss();
    _battle.steps.AtEnd([this] { ClearMobsAndStopSquad(); });
    const bool hasCloseUp = IsCloseUpWanted();
    if (hasCloseUp) {
        co_await _battle.steps.For(0.5);
        for (auto hero : _battle.left.Units()) hero->hat.View().ShowExclamationMark();
        engine::Audio::Play("标签切换");
        co_await _battle.steps.For(2);
        for (auto hero : _battle.left.Units()) {
            hero->hat.View().HideExclamationMark();
            hero->hat.View().ShowHpAndEnergy(true);
        }
    }
    _battle.steps.AtEnd([this, hasCloseUp] { CreateCampaignBoss(hasCloseUp); });
}

// The maker's own build spares its players most of them later on.
bool Campaign::IsCloseUpWanted() const {
    if (!config::GameConfigManager::instance().IsChannelTarn()) return true;
    const int32_t stage = PlayerData::instance().PlayerInfo->copy().copyid();
    return stage <= 200 || stage % (stage <= 300 ? 4 : 5) == 0;
}

void Campaign::ClearMobsAndStopSquad() {
    _battle.right.DestroyAll();
    _director.squad.PutOnItsFeet();
}

void Campaign::CreateCampaignBoss(bool hasCloseUp) {
    engine::Audio::Play(KMusicOfFights);
    const auto foes = PointOf(_point->boss_next_id(0)), squad = PointOf(foes->boss_next_id(0));
    _previousPoint = squad->id();
    _point = foes;
    auto boss = std::make_unique<CampaignBoss>(_director, _copy, Field::Between(squad, foes));
    auto& leader = static_cast<CampaignBoss&>(_director.Take(std::move(boss)));
    leader.SetUp();
    _battle.hub->HoldTouches(false);
    const auto begin = [&battle = _battle] { battle.StartBossFight(); };
    hasCloseUp ? _battle.cc->CloseUp(leader.Leader(), begin) : begin();
}

// ---- on to the next stage

void Campaign::OnResultClosed() {
    if (_battle.fs == FightState::CampaignBossBeatenAboutToTeleport)
        return AfterBoss::Current().Show([this] { OnStageClearSettled(); });
    PlayerData::instance().copies->SyncCopyBossLose();
    RebornAll();
}

void Campaign::OnStageClearSettled() {
    if (_battle.fs != FightState::CampaignBossBeatenAboutToTeleport) return;  // he has logged out
    _battle.journeys.isFirstEntryOrCampaignBossBeaten = true;
    const int32_t next = PlayerData::instance().PlayerInfo->copy().idlecopyid();
    const bool isNewRegion = next / 100 > _copy->id() / 100;
    if (!isNewRegion) return GoToStage();
    Go(ShowWayToRegion(next));
}

// The map leads on in any case. Whoever has logged out meanwhile goes elsewhere.
Routine Campaign::ShowWayToRegion(int32_t copy) {
    co_await _battle.steps.For(0.5);
    auto goOn = [this] {
        if (_battle.fs == FightState::CampaignBossBeatenAboutToTeleport) GoToStage();
    };
    _battle.hub->RegionBegins(copy, engine::Callback<>(this, goOn));
}

void Campaign::ChangeIdleCopy() {
    _next.Stop();
    _battle.steps.AtEnd([this] {
        ClearMobsAndStopSquad();
        _battle.SwitchIdleCopy();
        GoToStage();
    });
}

// On the place where it already stands the squad travels on by itself.
void Campaign::GoToStage() {
    _battle.hub->HoldTouches(true);
    if (_battle.journeys.LoadMainMapForStage()) return;
    const auto& progress = PlayerData::instance().PlayerInfo->copy();
    EnterStageInScene(progress.idlecopyid(), IsTopCopy() ? progress.progress() : 0);
}

void Campaign::EnterStageInScene(int32_t copy, int32_t progress) {
    Go(TeleportToStage(copy, progress));
}

Routine Campaign::TeleportToStage(int32_t copy, int32_t progress) {
    co_await _battle.steps.For(1);
    _battle.steps.AtEnd([this, copy, progress] {
        _director.DropFight();
        SetStage(copy, progress);
        for (auto hero : _battle.left.Units()) {
            hero->body.StopVictoryAnimation();
            hero->life.SetTeleportingToNextFloor(true);
        }
        if (auto pet = _battle.left.CurPet()) pet->SetTeleportingToNextFloor(true);
    });
}

void Campaign::ResetHeroPositions() {
    _director.squad.PlaceAt(Spot::LookingAt(PlaceOf(_point), engine::Vec3(0)));
}

void Campaign::ContinueAfterTeleport() {
    _battle.steps.AtEnd([this] {
        for (auto hero : _battle.left.Units()) {
            hero->hat.View().ShowHpAndEnergy(true);
            hero->life.ResetAnimationToIdle(false, true);
            hero->walking.RestoreNavigationAgent();
        }
        CreateCampaignMobs();
        _battle.CampaignHeadingToMobs();
    });
}

}  // namespace battle
