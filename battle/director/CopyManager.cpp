/*
 * Keeps the campaign and at most one current fight, and passes the battle's events to the one they
 * concern. StartFight stores the wanted fight in _next and asks for the journey at the end of the
 * step; SetUpFight then moves it to _fight, and FightBegins starts it. When it is over, its result
 * comes back through ShowResult, and LeaveFight leads to the campaign. The battle reaches this
 * object through battle.director, which is set only for the director's lifetime.
 */
#include "battle/director/CopyManager.h"

#include "battle/director/Skip.h"
#include "battle/director/modes/Replay.h"
#include "battle/testbench/Teams.h"
#include "engine/core/Log.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/parts/Purchases.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"

namespace battle {

using engine::Routine;
using engine::Routines;
using player::PlayerData;

namespace {

// Not owned. instance() dereferences it without asking, so SetInstance has to come first.
CopyManager* theDirector = nullptr;

// What the server has accepted is saved, and fights: what camps and pet give to everybody is worked
// out for the formation in use. Whether it becomes the one that is shown first is the mode's
// matter.
void TakeFormation(const Mode& mode, const FightStart& start) {
    auto& player = PlayerData::instance();
    const int32_t index = start.formation->index();
    // With formation 3 chosen and 1 as the default, a mode that stays passes on 1 as the default,
    // and the others pass on 3. The idle formation is handed back as it was in both cases.
    const bool stays = mode.formation == Mode::Formation::Stays;
    player.SetCurrentFormationIndex(index);
    player.formations->ChangeFormation(*start.formation,
                                       stays ? player.PlayerInfo->defaultformation() : index,
                                       player.PlayerInfo->idleformation(), start.pet);
}

}  // namespace

CopyManager::CopyManager(FightManager& battle) : battle(battle) {
    battle.director = this;
}

CopyManager::~CopyManager() {
    battle.director = &Director::Nobody();
}

CopyManager& CopyManager::instance() {
    return *theDirector;
}

void CopyManager::SetInstance(CopyManager* director) {
    theDirector = director;
}

// ---- what the player wants

void CopyManager::StartFight(FightStart start) {
    const auto mode = ModeOf(start.mode);
    if (!mode || !mode->fight) return;
    const auto phase = battle.fs.phase;
    if (phase == player::FightPhase::Going || phase == player::FightPhase::BehindClouds)
        return engine::Log::Error("{} can't begin on the way to another fight",
                                  Msg::TBattleType_Name(start.mode));
    // This has to happen before start is moved into the new fight below. Trial and dragon bring no
    // formation, and the player's current one is left alone.
    if (start.formation) TakeFormation(*mode, start);
    _next = start.replay.empty() ? mode->fight(*this, std::move(start))
                                 : MakeFight<Replay>(*this, std::move(start));
    // The mode is read from _next only when the step ends, so of two wishes in one step the later
    // one counts. By then _next may also have been taken, hence the question.
    battle.steps.AtEnd([this] {
        if (_next) battle.journeys.EnterSpecialBattle(_next->start.mode);
    });
}

bool CopyManager::SkipCurrentBattle() {
    if (!_fight || !_fight->CanBeSkipped() || !battle.IsFighting() || _fight->isSkipped)
        return false;
    // Set before the skip itself, because the end that follows reads it: no slow motion, and a
    // pause of 0.3 instead of 2. It also makes a second call return false.
    _fight->isSkipped = true;
    battle.steps.AtEnd([this] { SkipToTheEnd(battle); });
    return true;
}

void CopyManager::QuitFight() {
    // Comes before the checks, so that the battle goes on even when there is nothing to quit.
    battle.pace.FightResume();
    const bool isWatching = battle.fs == player::FightState::Replay;
    if (!_fight || !(battle.IsFighting() || isWatching) ||
        battle.IsBattleOf(Msg::EBattleType_Ladder))
        return;
    // Marks the fight as ended, so that an end which comes later in the same step is ignored and
    // brings no report.
    _fight->Stop();
    battle.CurrentMode() ? LeaveFight() : campaign.LeaveBoss();
}

void CopyManager::LeaveFight() {
    if (!_fight || battle.fs == player::FightState::None) return;  // or the connection is lost
    // No current mode means the campaign's boss: the squad is already in the campaign and needs no
    // journey back.
    if (!battle.CurrentMode()) return campaign.RebornAll();
    if (battle.IsBattleEnd()) Routines::Start(this, GoBackToCampaign());
}

Routine CopyManager::GoBackToCampaign() {
    // Kept before the wait, since the battle's state can change meanwhile. For the same reason the
    // end is asked for again afterwards.
    const auto mode = battle.fs.mode;
    battle.pace.SetNormalBattleSpeed();
    co_await battle.steps.ForReal(0.2);
    if (battle.IsBattleEnd()) battle.journeys.LeaveSpecialBattle(mode);
}

void CopyManager::ShowResult(const FightResult& result) {
    if (result.mode == Msg::EBattleType_Normal && result.outcome == Outcome::Won &&
        result.awards.empty()) {
        engine::Log::Error("过关了不能没奖励吧？");
        return campaign.OnResultClosed();
    }
    battle.view->ShowResult(result);
    // With nobody to show the result, nobody would close it either, so the director takes the next
    // step itself.
    if (battle.view != &FightView::Nobody()) return;
    result.mode == Msg::EBattleType_Normal ? campaign.OnResultClosed() : LeaveFight();
}

// ---- fights come and go

Fight& CopyManager::Take(std::unique_ptr<Fight> fight) {
    // The old fight goes before the new one is stored, and with it any speed it had set.
    DropFight();
    _fight = std::move(fight);
    return *_fight;
}

void CopyManager::DropFight() {
    if (!_fight) return;
    _fight.reset();
    battle.pace.SetNormalBattleSpeed();
}

void CopyManager::OnPlaceGone() {
    DropFight();
    campaign.OnPlaceGone();
}

void CopyManager::CheckIapToShowWhenEnterGame() {
    PlayerData::instance().purchases->CheckIapToShowWhenEnterGame();
}

void CopyManager::SetUpFight(Msg::TBattleType) {
    // _next is empty afterwards, so PlaceOfFight gives 0 again until another fight is wanted.
    if (_next) Take(std::move(_next)).SetUp();
}

// What a player reports can be fought again: build/fight takes teams and seed.
void CopyManager::FightBegins(Msg::TBattleType type) {
    engine::Log::Info("{}: fight \"{}\" {}", Msg::TBattleType_Name(type), TextOf(battle),
                      battle.dice.Renew());
    // Has to come before Begin: the fallen foes are added one by one during the fight, and its end
    // adds to that list without clearing it.
    statistics.ClearStatistics();
    if (_fight) _fight->Begin();
}

// ---- what happens in them

void CopyManager::OnUnitDie(Hero& unit) {
    if (unit.IsOwn()) return;
    if (unit.HeroType == THeroType::CopyMonster) return campaign.OnMobDie(unit);
    // The row has to be added before the fight hears of the death, because the last foe's fall
    // ends the fight at once and copies the list into the result.
    statistics.AddEnemyStatistics(unit);
    if (_fight) _fight->OnFoeDie(unit);
}

void CopyManager::OnAllHeroesDead() {
    _fight ? _fight->OnAllHeroesDead() : campaign.OnAllHeroesDead();
}

void CopyManager::OnElderDragonLayerKilled(Hero& dragon) {
    if (_fight) _fight->OnElderDragonLayerKilled(dragon);
}

void CopyManager::ReturnGuildBossSquad() {
    if (_fight) _fight->ReturnSquad();
}

}  // namespace battle
