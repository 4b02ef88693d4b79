/*
 * Counts the waves and fallen mobs of a stage, and creates each new wave on the right side of the
 * battle. SetStage has to come before CreateMobs and SetWavesPassed, which need its record;
 * without a stage the totals are 0. OnMobDie raises _killedOfWave, and CreateMobs sets it back for
 * the next wave. On the top stage the waves passed are those counted here joined with the progress
 * in the player's data.
 */
#include "battle/director/Waves.h"

#include <algorithm>

#include "battle/FightManager.h"
#include "battle/director/Points.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "config/tables/copy_loot.pb.h"
#include "engine/core/Clock.h"
#include "player/PlayerData.h"
#include "player/parts/Copies.h"
#include "player/parts/Unlocks.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"

namespace battle {

using config::CfgMgr;
using player::PlayerData;

namespace {

// On an earlier stage the player only gathers.
bool IsTopCopy() {
    return PlayerData::instance().unlocks->IsTopCopy();
}

}  // namespace

// ---- how many

// After a reconnect in place the server's count may be behind, or ahead by the time away.
int32_t Waves::wavesPassed() const {
    if (!IsTopCopy()) return _wavesPassed;
    const int32_t known = PlayerData::instance().PlayerInfo->copy().progress();
    // The larger count wins, up to the stage's limit: 3 here, 5 known and a limit of 4 give 4.
    return std::min(std::max(_wavesPassed, known), MaxWaves());
}

int32_t Waves::MaxWaves() const {
    return _copy ? _copy->enemy_kills() : 0;
}

int32_t Waves::MobsToKill() const {
    return _copy ? MaxWaves() * _copy->enemy_nums() : 0;
}

int32_t Waves::MobsKilled() const {
    if (!_copy) return 0;
    // Two waves of 5 passed and 3 mobs killed since give 13. The limit matters after the last
    // wave, when _killedOfWave still holds mobs that the passed waves already include.
    return std::min(wavesPassed() * _copy->enemy_nums() + _killedOfWave, MobsToKill());
}

bool Waves::IsBossReady() const {
    return _copy && IsTopCopy() && wavesPassed() >= MaxWaves();
}

void Waves::SetStage(const config::RecordRef<Config::copy_Record>& copy, int32_t progress) {
    _copy = copy;
    _wavesPassed = progress;
    _killedOfWave = 0;
}

// On the furthest stage those count that its boss waits for.
void Waves::SetWavesPassed(int32_t waves) {
    _wavesPassed = IsTopCopy() ? std::min(waves, MaxWaves()) : waves;
    // Passes on the limited number, not the one asked for.
    PlayerData::instance().copies->SyncCopyProgress(_copy->id(), _wavesPassed);
}

void Waves::AdvanceIdleProgress() {
    // The time is cleared before any check, so one absence can't be counted twice, even if the
    // method returns early.
    const double left = std::exchange(_battle.journeys.LastLeaveIdleSceneAt, 0);
    const int32_t duration = config::LuaFunc::instance().KCopyProgressAutoDuration;
    if (left <= 0 || duration <= 0 || !IsTopCopy()) return;
    const auto away = static_cast<int32_t>(engine::Clock::RealTime() - left);
    // Only whole durations count: 250 away at a duration of 100 gives two waves, and the other 50
    // are lost.
    if (away >= duration) SetWavesPassed(wavesPassed() + away / duration);
}

// ---- who comes

void Waves::CreateMobs(const Spot& spot) {
    _killedOfWave = 0;
    // A larger number in the table is cut to the nine places, or the index below would run past
    // the array. Three mobs stand at 5, 2 and 3.
    const int32_t count = std::min<int32_t>(_copy->enemy_nums(), std::size(KPlacesOfWave));
    for (int32_t i = 0; i < count; ++i) CreateMob(KPlacesOfWave[i], spot);
}

void Waves::CreateMob(int32_t location, const Spot& spot) {
    // Each mob is drawn on its own, so a wave can mix kinds. The same index picks id and level, so
    // the two lists have to match entry by entry.
    const int kind = _battle.dice.Below(_copy->enemy_ids_size());
    _battle.right.CreateMonster(_copy->enemy_ids(kind), TBodySize::Mob, THeroType::CopyMonster,
                                location, _copy->enemy_levels(kind), spot);
}

void Waves::OnMobDie(Hero& mob) {
    ++_killedOfWave;
    _battle.flights.CreateParticle("其他粒子/小怪死亡特效", mob, nullptr);
    ShowLoot(mob.body.Position());
    _battle.hub->FoeFell(mob.body.Position());
}

// The player gets it with his chest.
void Waves::ShowLoot(const engine::Vec3& place) {
    // A stage without a row of loot shows none, and a kind with amount 0 is left out below.
    const auto loot = CfgMgr::GetRecordById<Config::copy_loot>(_copy->id());
    if (!loot) return;
    const std::pair<Msg::TObjectType, int32_t> shown[] = {
        {Msg::EObject_Money, loot->money()},
        {Msg::EObject_Exp, loot->exp()},
        {Msg::EObject_UpgradePoint, loot->upgrade_point()}};
    for (auto [kind, amount] : shown)
        if (amount) _battle.view->FlyLoot(kind, amount, place);
}

}  // namespace battle
