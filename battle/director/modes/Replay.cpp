/*
 * Plays a recorded fight back on the arena map. SetUp() calls CreateSquad(), which only keeps the
 * left spot, then CreateFoes(), which lets the playback set up both sides. From Begin() until
 * destruction the playback stands in for the battle's own recorder, and Watch() ends the fight
 * once the playback is decided.
 */
#include "battle/director/modes/Replay.h"

#include <utility>

#include "battle/director/CopyManager.h"
#include "config/GameConfigManager.h"
#include "player/PlayerData.h"
#include "player/parts/Pvp.h"
#include "proto/Arena.pb.h"

namespace battle {

Replay::Replay(CopyManager& theDirector, FightStart begin)
    : SpecialFight(theDirector, std::move(begin)), _playback(battle, start.replay) {}

Replay::~Replay() {
    // The playback dies with this fight, so the battle must not go on pointing to it. If Begin()
    // never ran there is nothing to give back.
    if (_recorder) battle.replay = _recorder;
    battle.right.DestroyAll();
}

int32_t Replay::Place() const {
    return config::GameConfigManager::instance().ArenaMapID;
}

void Replay::CreateSquad(const Spot& spot) {
    battle.left.DestroyAll();
    _left = spot;
}

void Replay::CreateFoes(const Spot& spot) {
    _playback.SetUp(_left, spot);
    for (auto side : {&battle.left, &battle.right}) side->ScanAura();
}

// It takes as long as the file says.
float Replay::TimeLimit() const {
    constexpr float KForEver = 1e6f;
    return KForEver;
}

void Replay::Begin() {
    SpecialFight::Begin();
    _recorder = std::exchange(battle.replay, &_playback);
    battle.WatchReplay();
    engine::Routines::Start(this, Watch());
}

engine::Routine Replay::Watch() {
    while (!_playback.IsDecided()) co_await battle.steps.Next();
    // The end is put off to the close of the step, and the life token guards against this fight
    // being gone by then. A playback without a result counts as a draw.
    battle.steps.AtEnd([this, life = GetLife()] {
        if (!life.IsOver()) End(_playback.Result().value_or(Outcome::Draw));
    });
}

// What the player sees is his own record of that fight. Without one there is no result.
engine::RoutineOf<bool> Replay::Report() {
    const auto& pvp = *player::PlayerData::instance().pvp;
    const auto& records =
        start.mode == Msg::EBattleType_Ladder ? pvp.LadderBattleRecords : pvp.PVPBattleRecordList;
    result.duel = records.Get(start.battleID);
    if (!result.duel) co_return false;
    // The outcome in the record replaces the one the playback came to.
    result.outcome = OutcomeOf(result.duel->br().battleresult());
    result.own.clear();
    result.foes.clear();
    co_return true;
}

}  // namespace battle
