#include "battle/director/Campaign.h"

#include <algorithm>

#include "battle/FightManager.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "config/tables/map.pb.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "player/PlayerData.h"
#include "player/parts/Copies.h"
#include "player/parts/Formations.h"
#include "player/parts/Unlocks.h"
#include "proto/Player.pb.h"

namespace battle {

using config::CfgMgr;
using engine::Vec3;
using player::FightState;
using player::PlayerData;

namespace {

Vec3 PlaceOf(const Config::map_Record& point) {
    return {point.position_x(), point.position_y(), point.position_z()};
}

}  // namespace

int32_t Campaign::MaxWaves() const {
    return _copy ? _copy->enemy_kills() : 0;
}

// ---- the squad

void Campaign::SetUpCampaign() {
    const auto& player = PlayerData::instance();
    const auto& progress = player.PlayerInfo->copy();
    _copy = CfgMgr::NeedRecordById<Config::copy>(progress.idlecopyid());
    _point = CfgMgr::NeedRecordById<Config::map>(_copy->map_id());
    _previousPoint = 0;
    _wavesPassed = player.unlocks->IsTopCopy() ? std::min(progress.progress(), MaxWaves()) : 0;
    CreateSquad(Spot::LookingAt(PlaceOf(*_point), Vec3(0)));
    CreateCampaignMobs();
}

void Campaign::CreateSquad(const Spot& spot) {
    const auto& player = PlayerData::instance();
    const auto formation = player.formations->CurrentFormation();
    const auto role = formation ? formation->Find(0) : nullptr;
    _fight.left.CreateProtagonist(player.RoleHero, role ? *role : 5, spot);
    if (!formation) return;
    for (auto& [id, location] : *formation)
        if (auto hero = player.HeroesList.Find(id)) _fight.left.CreateHero(*hero, location);
}

// ---- waves

// From a neighbouring point, but not from the one before.
void Campaign::CreateCampaignMobs() {
    std::vector<int32_t> points(_point->next_id().begin(), _point->next_id().end());
    std::erase(points, _previousPoint);
    if (points.empty()) return engine::Log::Error("list_可选平台id为空");
    _previousPoint = _point->id();
    _point = CfgMgr::NeedRecordById<Config::map>(
        points[static_cast<size_t>(_fight.dice.Below(static_cast<int>(points.size())))]);

    _fight.SetBattleStarted(false);
    const auto spot = Spot::LookingAt(PlaceOf(*_point), _fight.left.lead.Where().position);
    // The first stands in the second row's middle, the others around it.
    constexpr int32_t KLocations[] = {5, 2, 3, 4, 1, 6, 7, 8, 9};
    const int32_t count = std::min<int32_t>(_copy->enemy_nums(), std::size(KLocations));
    for (int32_t i = 0; i < count; ++i) CreateMob(KLocations[i], spot);
}

void Campaign::CreateMob(int32_t location, const Spot& spot) {
    const int kind = _fight.dice.Below(_copy->enemy_ids_size());
    _fight.right.CreateMonster(_copy->enemy_ids(kind), TBodySize::Mob, THeroType::CopyMonster,
                               location, _copy->enemy_levels(kind), spot);
}

void Campaign::OnUnitDie(Hero& unit) {
    if (unit.HeroType != THeroType::CopyMonster) return;
    _fight.hub->FoeFell(unit.body.Position());
    if (_fight.right.Units().empty()) OnCampaignWavePassed();
}

void Campaign::OnCampaignWavePassed() {
    SetWavesPassed(_wavesPassed + 1);
    PutSquadOnItsFeet();
    CreateCampaignMobs();
}

// On the furthest stage those count that its boss waits for.
void Campaign::SetWavesPassed(int32_t waves) {
    const bool isTop = PlayerData::instance().unlocks->IsTopCopy();
    _wavesPassed = isTop ? std::min(waves, MaxWaves()) : waves;
    PlayerData::instance().copies->SyncCopyProgress(_copy->id(), _wavesPassed);
}

// What has passed while the player was elsewhere.
void Campaign::AdvanceIdleProgress() {
    const double left = std::exchange(_fight.journeys.LastLeaveIdleSceneAt, 0);
    const int32_t duration = config::LuaFunc::instance().KCopyProgressAutoDuration;
    if (left <= 0 || duration <= 0 || !PlayerData::instance().unlocks->IsTopCopy()) return;
    const auto away = static_cast<int32_t>(engine::Clock::RealTime() - left);
    if (away >= duration) SetWavesPassed(_wavesPassed + away / duration);
}

// ---- defeat

void Campaign::OnAllHeroesDead() {
    if (_fight.fs == FightState::CampaignFightingMobs)
        engine::Routines::Start(this, BeginAnewAfterDefeat());
}

engine::Routine Campaign::BeginAnewAfterDefeat() {
    co_await _fight.steps.For(2);
    if (_fight.fs != FightState::CampaignFightingMobs) co_return;
    _fight.steps.AtEnd([this] {
        _fight.right.DestroyAll();
        _fight.allOwnUnitsDead = false;
        PutSquadOnItsFeet();
        CreateCampaignMobs();
    });
}

void Campaign::PutSquadOnItsFeet() {
    for (auto hero : _fight.left.Units()) {
        if (hero->life.isDead()) hero->life.SetDead(false);
        hero->health.RevertHeroHp();
    }
}

}  // namespace battle
