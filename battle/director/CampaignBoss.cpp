/*
 * Places the group of the stage's boss opposite the squad, lets Fight run the course of the battle
 * and reports a victory. SetUp has to come before Begin, since Begin gives energy to the squad
 * that stands and starts the clock. Report is reached only after a win, when Fight has already
 * filled checkInfo from the last foe to fall.
 */
#include "battle/director/CampaignBoss.h"

#include "battle/director/BossGroup.h"
#include "battle/director/CopyManager.h"
#include "battle/director/Lessons.h"
#include "battle/flow/Music.h"
#include "config/tables/copy.pb.h"
#include "engine/audio/Audio.h"
#include "player/Ask.h"
#include "player/BossReports.h"
#include "proto/Campaign.pb.h"

namespace battle {

// The base is built before the members, so stage->id() is read while the parameter still holds the
// record that _stage then takes over.
CampaignBoss::CampaignBoss(CopyManager& director, config::RecordRef<Config::copy_Record> stage,
                           const Field& field)
    : Fight(director, {.mode = Msg::EBattleType_Normal, .stage = stage->id()}),
      _stage(std::move(stage)),
      _field(field) {}

void CampaignBoss::SetUp() {
    battle.SetBattleStarted(false);
    battle.right.DestroyAll();
    director.squad.PlaceAt(_field.squad);
    CreateBosses(battle.right, BossGroup(*_stage), THeroType::CopyBoss, LineUp::AroundLeader,
                 _field.foes);
    battle.RefreshFightingRatio(director.squad.Fighting(),
                                static_cast<float>(_stage->reference_power()));
}

// On the first stages the squad comes with half of its energy, so that newcomers see its skills.
void CampaignBoss::Begin() {
    constexpr int32_t KLastOfHalf = 200, KLastOfQuarter = 300;
    const int32_t stage = _stage->id();
    // Both limits belong to the lower range: stage 200 still gives 50, stages 201 to 300 give 25,
    // and from 301 on the squad starts with 0.
    director.squad.SetEnergy(stage <= KLastOfHalf ? 50 : stage <= KLastOfQuarter ? 25 : 0);
    Fight::Begin();
}

// The camera goes nearer, and moves back on the way to the next stage.
engine::RoutineOf<bool> CampaignBoss::Report() {
    constexpr float KNear = 50, KUsual = 60;
    battle.CampaignBossBeaten();
    battle.cc->ZoomTo(KNear, 1.2f, [] {});
    engine::Audio::Play(KMusicOfWaves);
    Msg::CopyBossPassR wish;
    wish.set_copyid(_stage->id());
    *wish.mutable_checkinfo() = *checkInfo;
    const auto end = co_await player::Answer<Msg::CopyBossPassA>(wish);
    // Without an answer the camera has to go back here, and false makes Fight leave through the
    // director without showing a result.
    if (!end) {
        battle.cc->ZoomTo(KUsual, 0.3f, [] {});
        co_return false;
    }
    result.awards = {end->awardlist().begin(), end->awardlist().end()};
    player::ReportBossBeaten(_stage->id(), *end, Duration());
    Lessons::AfterBoss();
    co_return true;
}

}  // namespace battle
