/*
 * Sums up the campaign in a small Stage value each frame and has the sign drawn anew only when
 * that value differs from the last one. The bar moves apart from this, a little each frame,
 * towards the share of foes' pieces that have landed. Pieces are announced in ExpectOnWay before
 * they fly and ticked off in LandPiece, so the two must match. A boss that follows on waves is
 * held back by the _coming sequence while the bar fills.
 */
#include "ui/hub/HubStageSign.h"

#include "battle/FightManager.h"
#include "battle/director/CopyManager.h"
#include "config/GameConfigManager.h"
#include "config/LanguageManager.h"
#include "config/StagePlace.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "config/tables/monsters.pb.h"
#include "engine/audio/Audio.h"
#include "engine/core/Clock.h"
#include "engine/core/Lists.h"
#include "engine/draw/Particles.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "framework/XConsts.h"
#include "player/Guide.h"
#include "player/PlayerData.h"
#include "player/Reports.h"
#include "player/parts/Guide.h"
#include "player/parts/Unlocks.h"
#include "proto/Player.pb.h"
#include "ui/basics/Unlocked.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/widgets/Motions.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using player::PlayerData;

COMPONENT(HubStageSign) {}

namespace {

constexpr float KBarSpeed = 6, KAlmostFull = 0.99f;
constexpr int32_t KLastCopyWithoutMap = 102, KLastCopyOfRegion2 = 300;

battle::Campaign& Campaign() {
    return battle::CopyManager::instance().campaign;
}

config::RecordRef<Config::monsters_Record> MonsterOf(const Config::copy_Record& stage) {
    return config::CfgMgr::GetRecordById<Config::monsters>(ShownAt(stage.boss_id(), 0));
}

MainUIForm_New& Hub(const Node& part) {
    return *part.Above<MainUIForm_New>();
}

}  // namespace

void HubStageSign::OnCreate() {
    OnClick("Sign", &HubStageSign::OpenMap);
    OnClick("obj_bt_Boss", &HubStageSign::OpenBoss);
    OnClick("obj_bt_SelectCopy", &HubStageSign::OpenStages);
    Draw(&HubStageSign::ShowStage);
    Draw(&HubStageSign::ShowBoss);
    Draw(&HubStageSign::ShowGuideArrow);
}

// ---- what is there

HubStageSign::Stage HubStageSign::Now() {
    const auto& campaign = Campaign();
    Stage stage{PlayerData::instance().PlayerInfo->copy().idlecopyid(), campaign.wavesPassed(),
                campaign.MaxWaves() - campaign.wavesPassed()};
    // IsTopCopy decides first: if it says no, the way to other stages hangs here even with a boss
    // ready. Without a record of the current stage nothing hangs here.
    if (!PlayerData::instance().unlocks->IsTopCopy())
        stage.below = Below::Stages;
    else if (campaign.RecordCurCopy())
        stage.below = campaign.IsBossReady() ? Below::Boss : Below::Waves;
    stage.isOnTheWay = HubMoment{.fight = battle::FightManager::instance().fs}.IsOnTheWay();
    return stage;
}

void HubStageSign::OnUpdate() {
    if (const auto now = Now(); now != _stage) {
        // Only a change from waves to boss is staged. At the first update _stage still holds
        // Nothing, so a boss that is ready by then shows without the wait.
        const bool bossComes = _stage.below == Below::Waves && now.below == Below::Boss;
        _stage = now;
        Redraw();
        // Any change ends a boss's coming, or its late PopIn could bring up a boss that is gone.
        _coming.Stop();
        if (bossComes) LetBossCome();
    }
    FillBar();
}

void HubStageSign::ShowStage() {
    auto& texts = config::LanguageManager::instance();
    const bool tellsWaves = config::GameConfigManager::instance().IsChannelTarn();
    // HasBoss is false while the boss is coming, so obj_Boss stays hidden then, though obj_bt_Boss
    // is already switched on.
    Fill(this)
        .Text("Stage", texts.StringCopyShort(_stage.copy))
        .Text("StageName", texts.StringRegion(config::PlaceOf(_stage.copy).region))
        .Text("obj_Boss_tips/Text",
              config::Format(GetString("UI_CopyProgressTips"), _stage.wavesLeft))
        .Shown("obj_Boss_tips", tellsWaves && _stage.below == Below::Waves)
        .Shown("obj_Boss", !_stage.isOnTheWay && (HasBoss() || _stage.below == Below::Stages))
        .Shown("obj_bt_Boss", _stage.below == Below::Boss)
        .Shown("obj_bt_SelectCopy", _stage.below == Below::Stages);
}

// It calls the player as soon as he is strong enough.
void HubStageSign::ShowBoss() {
    const auto copy = Campaign().RecordCurCopy();
    const bool isStrong =
        copy && PlayerData::instance().PlayerInfo->level() >= copy->reference_level();
    Fill(this).Shown("obj_bt_Boss/RedDot", isStrong);
    if (const auto monster = copy ? MonsterOf(*copy) : nullptr)
        Fill(this).Picture("obj_bt_Boss/Figure", framework::XConsts::KAtlasHeroIcon,
                           monster->image());
    // The pulse runs exactly while the player is strong enough, so a redraw that doesn't change
    // this leaves the beat alone instead of starting it over.
    if (isStrong == _pulse.IsRunning()) return;
    _pulse.Stop();
    auto boss = Need<Node>("obj_bt_Boss");
    boss->SetLocalScale(1);
    if (!isStrong) return;
    _pulse = Sequence(boss).Wait(1);
    // Scale and seconds of each beat. The swings shrink from 5 to 1 percent within 1.6 seconds,
    // and the last ends at 1 so that the next round starts without a jump.
    constexpr std::pair<double, double> KBeats[] = {{0.95, 0.5}, {1.03, 0.2},  {0.97, 0.2},
                                                    {1.02, 0.2}, {0.98, 0.15}, {1.01, 0.15},
                                                    {0.99, 0.1}, {1, 0.1}};
    for (auto [scale, seconds] : KBeats) _pulse.Append(Tween::Scale(boss, scale, seconds));
    _pulse.Repeat().RealTime();
}

// The last pieces land first, and the full bar throws sparks.
void HubStageSign::LetBossCome() {
    // Target is 1 as soon as _stage says Boss, so the bar fills up while this waits.
    _coming = Sequence(this)
                  .Call(1.2, [this] { Sparkle(Need<Node>("Waves/Full")); })
                  .Call(1.5,
                        [this] {
                            PopIn(Need<Node>("obj_Boss"));
                            // The end of the wait changes nothing in _stage, so OnUpdate wouldn't
                            // draw the sign again by itself.
                            Redraw();
                        })
                  .RealTime();
}

void HubStageSign::ShowGuideArrow() {
    auto& player = PlayerData::instance();
    const bool isNewToBosses = HasBoss() && !_stage.isOnTheWay &&
                               player.PlayerInfo->copy().copyid() <= KLastCopyOfRegion2 &&
                               player.guide->IsGuideFinished(Msg::EGuideStep_BossBattle1) &&
                               player.guide->IsGuideFinished(Msg::EGuideStep_BossBattle2);
    Fill(this).Shown("obj_guide_arrow",
                     !player::GuideManager::Current().IsShown() &&
                         (player.PlayerInfo->iscurguidequestfinished() || isNewToBosses));
}

// ---- the bar

// The bar follows the foes' pieces: those in the air don't count yet.
float HubStageSign::Target() const {
    if (_stage.below != Below::Waves) return 1;
    // Widened before multiplying so that large counts can't overflow. Twenty foes make 60 pieces,
    // and with 12 landed the bar aims at 0.2; a stage without foes gives 0 instead of a division
    // by zero.
    const int64_t all = int64_t{Campaign().MobsToKill()} * KPiecesOfFoe;
    const int64_t landed = _pieces.Shown(int64_t{Campaign().MobsKilled()} * KPiecesOfFoe);
    return all > 0 ? static_cast<float>(landed) / static_cast<float>(all) : 0;
}

void HubStageSign::FillBar() {
    auto bar = Need<Slider>("Waves");
    const float missing = Target() - bar->Value();
    // Each frame closes a part of the gap: at 60 frames a second 6/60, a tenth. From a sixth of a
    // second on, the cap of 1 lands right on the target, so a slow frame can't overshoot.
    if (std::abs(missing) > 0.001f)
        bar->SetValue(bar->Value() +
                      missing * std::min<float>(1, Clock::UnscaledDelta() * KBarSpeed));
    // The steps stop within 0.001 of the target, so waiting for exactly 1 might never end.
    const bool isFull = bar->Value() > KAlmostFull;
    if (std::exchange(_isFull, isFull) != isFull)
        Need<Image>("Waves/Room/Fill")
            ->SetSprite(isFull ? "Kit/thin-bar-brass" : "Kit/thin-bar-leaf");
}

Landing HubStageSign::ExpectOnWay() {
    // With the sign hidden or no waves to fill, nothing is announced, as no piece would land here
    // to be ticked off.
    if (!Host().IsShown() || _stage.below != Below::Waves) return {};
    _pieces.Expect(KPiecesOfFoe, KPiecesOfFoe);
    return {Need<Node>("Waves/Room/Fill/Tip"), {this, &HubStageSign::LandPiece}};
}

void HubStageSign::LandPiece() {
    _pieces.Arrive();
    Audio::PlayUnlessPlaying(framework::XConsts::KSoundEffect_ExpFly);
    LightUp(Need<Image>("Waves/Room/Fill"));
    if (auto sparks = Need<Node>("Waves/Room/Fill/Tip/Sparks");
        !sparks->Below<Particles>()->IsAlive())
        Sparkle(sparks);
}

// ---- where it leads

void HubStageSign::OpenMap() {
    if (!PassedOrTold(KLastCopyWithoutMap, "UI_Map")) return;
    if (framework::BaseUIForm::OpenUIForm("MapUI")) Hub(Host()).CloseHalfScreen();
}

void HubStageSign::OpenStages() {
    if (framework::BaseUIForm::OpenUIForm("CopyListUI")) Hub(Host()).CloseHalfScreen();
}

void HubStageSign::OpenBoss() {
    // This only opens the boss's card; CallBoss checks the fight again when he is really called.
    if (battle::FightManager::instance().fs != player::FightState::CampaignFightingMobs)
        return framework::TipsMgr::ShowErrTips(Msg::ERR_LogicErr);
    framework::BaseUIForm::OpenUIForm("BossInformationUI");
}

// The card may have been open while the squad went on or fell.
void HubStageSign::CallBoss() {
    if (battle::FightManager::instance().fs != player::FightState::CampaignFightingMobs ||
        !Campaign().IsBossReady())
        return framework::TipsMgr::ShowErrTips(Msg::ERR_LogicErr);
    Hub(Host()).CloseHalfScreen();
    player::GuideManager::Current().CloseGuide();
    const int32_t stage = Campaign().RecordCurCopy()->id();
    player::Reports::Current().SendEvent("enter_stage", {stage, stage});
    Campaign().CallBoss();
}

}  // namespace ui
