/*
 * Runs the campaign: waves of mobs, the boss, defeat, and the way to the next stage. Whatever
 * takes time is a routine started through Go, which holds one at a time, so a new step replaces a
 * pending one. Changes to the field are mostly handed to the battle's steps with AtEnd, and the
 * fight state is asked again after waits, because the player may have gone elsewhere by then. A
 * closed result leads either back to the waves or, after a beaten boss, through AfterBoss to the
 * next stage.
 */
#include "battle/director/Campaign.h"

#include "battle/director/AfterBoss.h"
#include "battle/director/CampaignBoss.h"
#include "battle/director/CopyManager.h"
#include "battle/director/Lessons.h"
#include "battle/director/SquadTalk.h"
#include "battle/flow/Music.h"
#include "battle/pets/Pet.h"
#include "config/GameConfigManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "engine/audio/Audio.h"
#include "engine/core/Callback.h"
#include "engine/core/Log.h"
#include "framework/XConsts.h"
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

int32_t StageInUse() {
    return PlayerData::instance().PlayerInfo->copy().idlecopyid();
}

// On an earlier stage the player only gathers.
int32_t ProgressOfStageInUse() {
    const auto& player = PlayerData::instance();
    return player.unlocks->IsTopCopy() ? player.PlayerInfo->copy().progress() : 0;
}

// Not once he has called the boss or is on his way elsewhere: a result may be closed late.
bool MayGoBackToWaves(FightState state) {
    return state == FightState::CampaignFightingMobs || state == FightState::CampaignPaused ||
           state == FightState::CampaignBossOver ||
           state == FightState::CampaignBossBeatenAboutToTeleport;
}

}  // namespace

Campaign::Campaign(CopyManager& director) : _director(director), _battle(director.battle) {}
Campaign::~Campaign() = default;

// ---- a stage

void Campaign::SetUp() {
    // The order matters: the squad is placed by the trek that SetStage begins, and the mobs by
    // where the squad's leader stands.
    SetStage(StageInUse(), ProgressOfStageInUse());
    _director.squad.Create(_trek.Facing(engine::Vec3(0)));
    CreateCampaignMobs();
}

void Campaign::SetStage(int32_t copy, int32_t progress) {
    _waves.SetStage(CfgMgr::NeedRecordById<Config::copy>(copy), progress);
    _trek.Begin(RecordCurCopy()->map_id());
    player::TellForms();
}

void Campaign::OnPlaceGone() {
    _next.Stop();
}

// Stopping the old routine first keeps a late defeat or boss scene from acting on what comes next.
void Campaign::Go(Routine next) {
    _next.Stop();
    _next = Routines::Start(this, std::move(next));
}

// ---- waves

void Campaign::CreateCampaignMobs() {
    // Without a platform to go on to it only logs: no mobs are created, and the battle's started
    // flag stays as it was.
    if (!_trek.GoOn(_battle.dice)) return engine::Log::Error("list_可选平台id为空");
    _battle.SetBattleStarted(false);
    _waves.CreateMobs(_trek.Facing(_battle.left.lead.Where().position));
}

void Campaign::OnMobDie(Hero& mob) {
    _waves.OnMobDie(mob);
    Lessons::AfterMob(*this);
    // The wave is over when the right side has no units left, not when a count is reached.
    if (_battle.right.Units().empty()) OnCampaignWavePassed();
}

void Campaign::OnCampaignWavePassed() {
    const int32_t passed = wavesPassed() + 1;
    _director.squad.PutOnItsFeet();
    CreateCampaignMobs();
    _waves.SetWavesPassed(passed);  // the server hears of it once the next one stands
    Lessons::AfterWave(*this);
    MakeRandomHeroTalk(_battle.left);
}

// ---- defeat

void Campaign::OnAllHeroesDead() {
    // Only a defeat by mobs is handled here; in any other state the call does nothing.
    if (_battle.fs != FightState::CampaignFightingMobs) return;
    Go(ShowDefeat());
}

bool Campaign::IsLookingAway() const {
    return _battle.fs == FightState::CampaignPaused || _battle.hub->IsInCity() ||
           _battle.hub->IsInGuild();
}

// Who looks elsewhere needs no word about it.
Routine Campaign::ShowDefeat() {
    co_await _battle.steps.For(2);
    // Two seconds have passed since the defeat, so the state that OnAllHeroesDead checked may no
    // longer hold.
    if (!player::IsIdling(_battle.fs)) co_return;  // he is on his way to another fight
    if (IsLookingAway() || _battle.hub->IsReading()) co_return RebornAll();
    _director.ShowResult(
        {.mode = Msg::EBattleType_Normal, .outcome = Outcome::Lost, .copy = RecordCurCopy()->id()});
}

void Campaign::LeaveBoss() {
    Go(ReturnBehindClouds());
}

// The field is rebuilt while the clouds are closed, a second after they began to close, so that
// the change isn't seen.
Routine Campaign::ReturnBehindClouds() {
    scenes::SceneChanges::CloseClouds();
    co_await _battle.steps.ForReal(1);
    RebornAll();
    _battle.hub->CampaignIsBack(Msg::EBattleType_Normal);
    scenes::SceneChanges::OpenClouds();
}

void Campaign::RebornAll() {
    // The state is asked when the step runs, not when it is queued. The squad has to be on its
    // feet before the mobs are created, as they are placed from its leader's position. A paused
    // campaign gets its new wave too, but stays paused.
    _battle.steps.AtEnd([this] {
        if (!MayGoBackToWaves(_battle.fs)) return;
        _director.DropFight();
        _battle.right.DestroyAll();
        _director.squad.PutOnItsFeet();
        CreateCampaignMobs();
        if (!IsLookingAway()) engine::Audio::Play(KMusicOfWaves);
        if (_battle.fs != FightState::CampaignPaused) _battle.CampaignHeadingToMobs();
    });
}

// ---- the boss

void Campaign::CallBoss() {
    if (_battle.fs != FightState::CampaignFightingMobs || !IsBossReady()) return;
    Go(PrepareBossAppearance());
}

// Touches are held from here until CreateCampaignBoss has set up the boss. With a close-up the
// squad first stands for 2.5 seconds, the last two under exclamation marks; without one the boss
// is queued right behind the clearing of the field.
Routine Campaign::PrepareBossAppearance() {
    _battle.hub->HoldTouches(true);
    _battle.CampaignHeadingToBoss();
    _battle.steps.AtEnd([this] { ClearMobsAndStopSquad(); });
    const bool hasCloseUp = IsCloseUpWanted();
    if (hasCloseUp) {
        co_await _battle.steps.For(0.5);
        for (auto hero : _battle.left.Units()) hero->hat.View().ShowExclamationMark();
        engine::Audio::Play(framework::XConsts::KSoundEffect_TabChange);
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
    // In other builds everyone gets the close-up. In this one stages up to 200 have it, then every
    // fourth up to 300 (204, 208), then every fifth (305, 310); 203 goes without.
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
    auto boss = std::make_unique<CampaignBoss>(_director, RecordCurCopy(), _trek.GoToBoss());
    // The director takes ownership, so the boss is used through the reference that it returns. The
    // cast holds because this very object was just handed over.
    auto& leader = static_cast<CampaignBoss&>(_director.Take(std::move(boss)));
    leader.SetUp();
    _battle.hub->HoldTouches(false);
    const auto begin = [&battle = _battle] { battle.StartBossFight(); };
    // With a close-up the fight's start is passed on as what follows it; without one it starts at
    // once.
    hasCloseUp ? _battle.cc->CloseUp(leader.Leader(), begin) : begin();
}

// ---- on to the next stage

void Campaign::OnResultClosed() {
    // Only a beaten boss leads onwards. Every other result, also that of a defeat by mobs, reports
    // the loss and returns to the waves, where RebornAll checks the state for itself.
    if (_battle.fs == FightState::CampaignBossBeatenAboutToTeleport)
        return AfterBoss::Current().Show([this] { OnStageClearSettled(); });
    PlayerData::instance().copies->SyncCopyBossLose();
    RebornAll();
}

void Campaign::OnStageClearSettled() {
    if (_battle.fs != FightState::CampaignBossBeatenAboutToTeleport) return;  // he has logged out
    // Set before GoToStage, which asks the journeys whether a map has to be loaded.
    _battle.journeys.isFirstEntryOrCampaignBossBeaten = true;
    const int32_t next = StageInUse();
    // The player's data already names the next stage, while the current record is still the beaten
    // one until SetStage. Hundreds make a region: 199 to 200 begins a new one, 200 to 201 doesn't.
    const bool isNewRegion = next / 100 > RecordCurCopy()->id() / 100;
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
    // A boss or defeat still on its way belongs to the old stage and must not reach the new one.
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
    // True ends it here; otherwise the squad teleports within the scene.
    if (_battle.journeys.LoadMainMapForStage()) return;
    EnterStageInScene(StageInUse(), ProgressOfStageInUse());
}

void Campaign::EnterStageInScene(int32_t copy, int32_t progress) {
    Go(TeleportToStage(copy, progress));
}

// Stage and progress are fixed before the wait, so what changes during that second isn't seen. The
// old fight is dropped before SetStage replaces the stage it belongs to.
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
    _director.squad.PlaceAt(_trek.Facing(engine::Vec3(0)));
}

// The squad must already stand in its new place, since the first mobs are placed from its leader's
// position. Its units can walk again before the state sends them towards the mobs.
void Campaign::ContinueAfterTeleport() {
    _battle.steps.AtEnd([this] {
        for (auto hero : _battle.left.Units()) {
            hero->hat.View().ShowHpAndEnergy(true);
            hero->life.ResetAnimationToIdle(false);
            hero->walking.RestoreNavigationAgent();
        }
        CreateCampaignMobs();
        _battle.CampaignHeadingToMobs();
    });
}

}  // namespace battle
