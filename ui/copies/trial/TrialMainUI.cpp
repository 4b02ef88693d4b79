/*
 * Shows the trial's stages as a list of rows and acts on a tap at the player's current one. The
 * drawing methods read the run from PlayerData; only the pending unlock and the chest's form are
 * kept here. TrialStatechange goes to FollowRun, which may mark an unlock and then asks for the
 * run if none is loaded. ShowPath spends that mark, but not while the chest's gains are on screen.
 * Enter sends fight stages to their own form and leaves the rest to EnterStage, which asks the
 * server first.
 */
#include "ui/copies/trial/TrialMainUI.h"

#include "battle/FightManager.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/trail.pb.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Trail.h"
#include "player/parts/Unlocks.h"
#include "proto/Player.pb.h"
#include "proto/Trail.pb.h"
#include "ui/basics/Unlocked.h"
#include "ui/copies/trial/ItemTrailWay.h"
#include "ui/copies/trial/SelectAssistHeroUI.h"
#include "ui/copies/trial/SelectTrailBuffUI.h"
#include "ui/copies/trial/TrailCheckPointUI.h"
#include "ui/copies/trial/TrailStage.h"
#include "ui/gains/GainObjectMultipleUI.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/shop/ShopUI.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::NotificationMsg;
using framework::UIManager;
using player::Answer;
using player::PlayerData;

COMPONENT(TrialMainUI) {}

namespace {

const player::Trail& TheTrail() {
    return *PlayerData::instance().trail;
}

int StageCount() {
    return config::CfgMgr::GetTable<Config::trail>()->records_size();
}

// The first stage is the lowest. Rows and stages count the other way round, and so both ways alike.
int RowOf(int32_t stage) {
    // With 100 stages, stage 100 is row 0 and stage 1 is row 99. This holds only while the ids run
    // from 1 without a gap.
    return StageCount() - stage;
}

}  // namespace

void TrialMainUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("Stages")->filled.Add(this, &TrialMainUI::FillRow);
    OnRowClick("Stages", "CustomClickBtn", &TrialMainUI::Enter);
    OnClick("BtnBuffList", [] { OpenUIForm("TrailBuffListUI"); });
    OnClick("BtnRecover", [] { OpenUIForm("TrialbloodUI"); });
    OnClick("BtnShop", &TrialMainUI::OpenShop);
    Need<PriceLabel>("TrailPoints")->SetOwned(Msg::EObject_TrailPoint);
    Listen(NotificationMsg::TrialStatechange, &TrialMainUI::FollowRun);
    Draw(&TrialMainUI::ShowPath);
    Draw(&TrialMainUI::ShowCounts);
}

void TrialMainUI::OnOpen() {
    BaseUIForm::OnOpen();
    LookAtTheStage();
    PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_Trail);
}

void TrialMainUI::OnCloseAsked() {
    CloseUIForm();
    // The form closes in any case; the hub is told only when the fight state is a trial that is
    // over.
    if (battle::FightManager::instance().fs !=
        player::FightState{Msg::EBattleType_Trail, player::FightPhase::Over})
        return;
    if (auto hub = UIManager::instance().Get<MainUIForm_New>())
        hub->LeaveFromSpecialBattle(Msg::EBattleType_Trail);
}

// ---------------------------------------------------------------- what it shows

// It stands in the middle, as far as the path's ends allow.
void TrialMainUI::LookAtTheStage() {
    constexpr int KRowsAbove = 3;
    // Stage 0 counts as 1, so the row stays inside the list. Of 100 stages, stage 40 is row 60 and
    // the list begins with row 57; stage 99 is row 1, and 1 - 3 is raised to 0.
    const int32_t stage = std::max(1, TheTrail().TrailCurStage());
    Need<RecyclingList>("Stages")->BeginWith(std::max(0, RowOf(stage) - KRowsAbove));
}

// It unlocks its next stage before the player's eyes, not under what a chest gave.
void TrialMainUI::ShowPath() {
    // Leaves before _unlocks is read, so the mark outlives this draw; EnterStage redraws once the
    // gains are gone.
    if (_gains && _gains->Host().IsShown()) return;
    auto list = Need<RecyclingList>("Stages");
    // Read and cleared in one go, so that a later redraw doesn't unlock the row again.
    const bool unlocks = std::exchange(_unlocks, false);
    if (unlocks) LookAtTheStage();
    list->SetCount(StageCount());
    if (!unlocks) return;
    if (auto row = list->RowOf(RowOf(TheTrail().TrailCurStage())))
        row->Need<ItemTrailWay>("")->Unlock();
}

void TrialMainUI::FillRow(Ref<Node> row, int index) {
    row->Need<ItemTrailWay>("")->SetData(
        config::CfgMgr::NeedRecordById<Config::trail>(StageCount() - index));
}

void TrialMainUI::ShowCounts() {
    const int flasks = TheTrail().TrailItem(),
              buffs = static_cast<int>(TheTrail().TrailBuffs.size());
    Fill(this)
        .Shown("Flasks", flasks > 0)
        .Text("Flasks/Text", std::to_string(flasks))
        .Shown("Buffs", buffs > 0)
        .Text("Buffs/Text", std::to_string(buffs));
    Need<Countdown>("TimeUpdate")
        ->SetEnd(PlayerData::instance().PlayerInfo->lasttrailresetat() +
                 config::LuaFunc::instance().KTrailResetCD);
}

void TrialMainUI::UnlockNextStage() {
    // Stage 0 would give row 100 of 100, one past the end, so no mark is set.
    if (TheTrail().TrailCurStage() == 0) return;
    _unlocks = true;
    Redraw();
}

void TrialMainUI::FollowRun(const framework::Event& event) {
    // The same notification can carry other data, such as the list of healed heroes; only a true
    // flag means a new stage.
    const auto movedOn = event.As<framework::EventOneBool>();
    if (movedOn && movedOn->one) UnlockNextStage();
    FetchRun();
}

// A new run may have begun during a fight, under another form or while the old one is looked at.
void TrialMainUI::FetchRun() {
    // Asks only when no run is loaded and the form is on screen. A hidden form skips this and asks
    // from OnEnable.
    if (TheTrail().TrailInfo || !Host().IsShown()) return;
    player::Ask<Msg::GetTrailInfoA>(Msg::GetTrailInfoR(), this, &TrialMainUI::LookAtTheStage);
}

// ---------------------------------------------------------------- what the player does

Routine TrialMainUI::Enter(int index) {
    const auto stage = config::CfgMgr::GetRecordById<Config::trail>(StageCount() - index);
    if (!stage || stage->id() != TheTrail().TrailCurStage()) co_return;
    if (IsTrailFight(*stage))
        co_return UIManager::instance().Show<TrailCheckPointUI>()->SetData(stage);
    co_await EnterStage(stage->type());
}

// The protocol has the first two the wrong way round.
Routine TrialMainUI::EnterStage(int32_t type) {
    auto& forms = UIManager::instance();
    if (type == Msg::ETrailStageType_Assist) {
        // The player may close the form while the server answers, so the offer is shown only if it
        // is still open.
        auto offer = co_await Answer<Msg::GetSelectBuffListA>(Msg::GetSelectBuffListR());
        if (offer && IsStillOpen())
            forms.Show<SelectTrailBuffUI>()->SetData(offer->bufflistselect());
    }
    if (type == Msg::ETrailStageType_Buff) {
        auto offer = co_await Answer<Msg::GetAssistHeroListA>(Msg::GetAssistHeroListR());
        if (offer && IsStillOpen())
            forms.Show<SelectAssistHeroUI>()->SetData(offer->assistlistselect());
    }
    if (type == Msg::ETrailStageType_Award) {
        auto chest = co_await Answer<Msg::GetTrailStageAwardA>(Msg::GetTrailStageAwardR());
        if (!chest) co_return;
        // _gains is set before the wait so that ShowPath can hold back the unlock. The wait ends
        // when the form is hidden or gone, and Redraw then plays what was held back.
        _gains = forms.Show<GainObjectMultipleUI>();
        _gains->SetData({chest->awardlist().begin(), chest->awardlist().end()});
        co_await Until([this] { return !_gains || !_gains->Host().IsShown(); });
        Redraw();
    }
}

void TrialMainUI::OpenShop() {
    if (UnlockedOrTold(Msg::EGameFunction_Shop))
        UIManager::instance().Show<ShopUI>()->ActiveTab(Msg::EShopType_Trail);
}

}  // namespace ui
