/*
 * Runs the two wheels: prices, the clock for new prizes, and spins from the request to the result.
 * The chosen tab says which wheel is meant. Begin checks the price and starts Spin, which asks the
 * server, lets Turn play the wheel, shows WheelRetUI and starts over if the player wants more.
 * _isTurning holds back drawing and closing meanwhile, and _hasSpun keeps the disc from swaying
 * after a spin. The form can close during a wait, so the routines ask IsStillOpen before they go
 * on.
 */
#include "ui/wheel/WheelUI.h"

#include "config/LuaFunc.h"
#include "config/Thing.h"
#include "config/Wheels.h"
#include "engine/audio/Audio.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Unlocks.h"
#include "proto/Daily.pb.h"
#include "proto/Player.pb.h"
#include "ui/basics/Unlocked.h"
#include "ui/shop/ShopUI.h"
#include "ui/wheel/PrizeWheel.h"
#include "ui/wheel/WheelRetUI.h"
#include "ui/widgets/CanPay.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/PriceLabel.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using namespace engine;
using config::LuaFunc;
using framework::Fill;
using framework::GetString;
using framework::TipsMgr;
using framework::UIManager;
using framework::XConsts;
using player::PlayerData;

COMPONENT(WheelUI) {}

void WheelUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<TabBar>("Counter")->chosen.Add(this, &WheelUI::ChooseTab);
    OnClick("BtnOne", [this] { Begin(false); });
    OnClick("BtnTen", [this] { Begin(true); });
    // Skipping just clears the flag; Turn is waiting for that and does the rest.
    OnClick("OnBtnSkip", [this] { SetTurning(false); });
    OnClick("BtnRefresh", &WheelUI::DrawNewPrizes);
    OnClick("BtnShop", &WheelUI::OpenShop);
    OnClick("Chips/BtnMore", [] { OpenUIForm("BuyChipUI"); });
    Draw(&WheelUI::ShowWheel);
}

void WheelUI::OnOpen() {
    BaseUIForm::OnOpen();
    _hasSpun = false;
    // This comes before ActiveTab, as ShowWheel draws nothing while the wheel counts as turning.
    SetTurning(false);
    ActiveTab(EWheelType_Normal);
    Need<PrizeWheel>("Wheel")->Rest();
    PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_Wheel);
}

// Also when it comes back from behind what the wheel has brought.
void WheelUI::OnAnimationDone() {
    BaseUIForm::OnAnimationDone();
    // After a spin the disc stays where it stopped, with the prize at the pointer.
    if (!_hasSpun) Need<PrizeWheel>("Wheel")->Sway();
}

void WheelUI::OnCloseAsked() {
    // Closing is refused only during the turn itself. While the server's answer is still awaited
    // the form can go, which Spin allows for.
    if (!_isTurning) CloseUIForm();
}

void WheelUI::OnEnable() {
    RunWhileShown(WatchTheClock());
}

// ---------------------------------------------------------------- what it shows

bool WheelUI::IsAdvanced() const {
    return Need<TabBar>("Counter")->Chosen() == EWheelType_Advanced;
}

void WheelUI::ActiveTab(TWheelType wheel) {
    Need<TabBar>("Counter")->Choose(wheel);
    Redraw();
}

void WheelUI::ChooseTab(int) {
    const auto& info = *PlayerData::instance().PlayerInfo;
    // The tab is already chosen when this runs, so a player who isn't far enough is told what it
    // takes and sent back. That can't go round in circles, as the normal wheel skips this check.
    if (IsAdvanced() && !config::IsAdvancedWheelOpen(info.level(), info.viplevel())) {
        const auto& script = LuaFunc::instance();
        TipsMgr::ShowTips(config::Format(GetString("UI_SpecFunctionReq"),
                                         script.KAdvancedWheelReqVip,
                                         script.KAdvancedWheelReqLevel));
        return ActiveTab(EWheelType_Normal);
    }
    Redraw();
}

// What a spin has brought is seen when the wheel stops.
void WheelUI::ShowWheel() {
    if (_isTurning) return;
    const bool isAdvanced = IsAdvanced();
    const auto& info = *PlayerData::instance().PlayerInfo;
    ShowClock();
    Need<PrizeWheel>("Wheel")->ShowPrizes(isAdvanced);
    Need<PriceLabel>("Chips")->SetOwned(config::ChipOf(isAdvanced));
    Need<PriceLabel>("Diamonds")->SetOwned(Msg::EObject_VRmb);
    Need<PriceLabel>("BtnOne/Price")->SetPrice(config::ChipOf(isAdvanced), 1);
    Need<PriceLabel>("BtnTen/Price")
        ->SetPrice(config::ChipOf(isAdvanced),
                   config::SpinPrice(isAdvanced, true, info.viplevel()));
    Fill(this)
        .Shown("Chips/BtnMore", !isAdvanced)
        .Shown("BtnShop", !isAdvanced)
        .Text("BtnOne/Label", config::Format(GetString("UI_TimesSingle"), 1))
        .Text("BtnTen/Label", config::Format(GetString("UI_TimesMuti"), 10))
        .Text("TextRefreshVrmb",
              "x" + std::to_string(LuaFunc::instance().KWheelRefreshConsumeVrmb));
}

Routine WheelUI::WatchTheClock() {
    while (true) {
        // Four times a second is enough for the free draw to show up soon after its time, without
        // a full redraw of the wheel.
        ShowClock();
        co_await RealSeconds(0.25);
    }
}

// When new prizes come by themselves, and whether the player can draw them for nothing.
void WheelUI::ShowClock() {
    const auto& info = *PlayerData::instance().PlayerInfo;
    const auto& time = *PlayerData::instance().serverTime;
    const auto& script = LuaFunc::instance();
    // Each wheel keeps its own two times: when its prizes last changed, and when they were last
    // drawn for nothing.
    const int64_t drawn =
        IsAdvanced() ? info.advancedwheelrefreshtime() : info.normalwheelrefreshtime();
    const int64_t drawnFree =
        IsAdvanced() ? info.advancedwheelfreerefreshtime() : info.normalwheelfreerefreshtime();
    // Prizes last changed at 1000 with a duration of 600 would be due at 1600.
    const int64_t next = drawn + script.KWheelForceRefreshDuration;
    // The free draw comes only once its moment is past; with exactly 0 left it still shows the
    // price.
    const bool isFree = time.LeftUntil(drawnFree + script.KWheelRefreshFreeCD) < 0;
    Need<Countdown>("TextAutoRefreshTime")->SetEnd(next);
    Fill(this)
        .Shown("NodeAutoRefresh", time.LeftUntil(next) >= 1)
        .Shown("TextFreeRefresh", isFree)
        .Shown("NodeRefreshVrmb", !isFree);
}

void WheelUI::SetTurning(bool isTurning) {
    // The flag is set nowhere else, so the click mask and the buttons can't disagree with it.
    _isTurning = isTurning;
    for (auto label : {"Chips", "Diamonds"}) Need<PriceLabel>(label)->SetEnabled(!isTurning);
    Fill(this).Shown("MaskClick", isTurning).Shown("Deeds", !isTurning);
}

// ---------------------------------------------------------------- a spin

void WheelUI::Begin(bool isTen) {
    // _spin runs until the player is done with the results too, so a second tap can't start
    // another spin beside it.
    if (_spin.IsRunning()) return;
    const int32_t price =
        config::SpinPrice(IsAdvanced(), isTen, PlayerData::instance().PlayerInfo->viplevel());
    if (!CanPay(config::ChipOf(IsAdvanced()), price)) return;
    // The wheel is handed over as a value: a change of tab during the spin doesn't change which
    // wheel it repeats.
    _spin = Run(Spin(IsAdvanced(), isTen));
}

// Ask, turn, show, and once more if the player likes.
Routine WheelUI::Spin(bool isAdvanced, bool isTen) {
    constexpr double KNextSpin = 0.5;
    while (true) {
        Msg::DoWheelR wish;
        wish.set_isadvanced(isAdvanced);
        wish.set_isten(isTen);
        const auto end = co_await player::Answer<Msg::DoWheelA>(wish);
        // Without an answer there is nothing to show, and the spin ends here.
        if (!end) co_return;
        // The turn is played only if the player still looks at the same wheel. With another tab
        // chosen he goes straight to the results.
        const bool isInSight = IsStillOpen() && IsAdvanced() == isAdvanced;
        if (isInSight) co_await Turn(end->location(), isTen);
        std::vector<Msg::LootObject> won(end->objlist().begin(), end->objlist().end());
        // Lucky coins come as a number beside the list, so they are added as a thing of their own,
        // unless there are none.
        if (end->luckycoin() > 0)
            won.push_back(config::Thing(Msg::EObject_LuckyCoin, end->luckycoin()));
        if (!IsStillOpen()) {  // he has gone on, and hears in passing what he has won
            TipsMgr::ShowObjectTips(won);
            co_return;
        }
        const auto result = UIManager::instance().Show<WheelRetUI>();
        result->SetData(won, isTen, isAdvanced);
        // This waits until the result form is left. A yes means that the form has already checked
        // the price.
        if (!co_await result->WantsAgain()) co_return;
        co_await RealSeconds(KNextSpin);
        // The form may have been closed during the pause, and then no further spin may be asked
        // for.
        if (!IsStillOpen()) co_return;
    }
}

// Until it stops, or the player has seen enough.
Routine WheelUI::Turn(int32_t place, bool isTen) {
    constexpr double KSeconds = 5;
    const auto wheel = Need<PrizeWheel>("Wheel");
    // Ten spins have no single place to stop at, so the place matters for one spin only. If it
    // isn't on the wheel, the results come without a turn.
    if (!isTen && !PrizeWheel::HasPlace(place)) co_return;
    _hasSpun = true;
    SetTurning(true);
    Audio::Play("转盘");
    if (isTen)
        wheel->TurnWildly();
    else
        wheel->TurnTo(place);
    // A timer with nothing to do: only whether it still runs is of interest. Five seconds is also
    // what TurnTo takes, so a single spin can play out, while the ten-second wild turn is cut
    // short.
    const auto over = AfterReal(KSeconds, [] {});
    // Three ways out: the time is up, the player has skipped and so cleared _isTurning, or the
    // form itself no longer runs.
    co_await Until([this, over] { return !over.IsRunning() || !_isTurning || !IsRunning(); });
    wheel->Stop();
    // The flag must fall before Redraw, or ShowWheel would return at once and the prizes would
    // stay as they were before the spin.
    SetTurning(false);
    Redraw();
}

// ---------------------------------------------------------------- the other buttons

Routine WheelUI::DrawNewPrizes() {
    Msg::RefreshWheelR wish;
    wish.set_isadvanced(IsAdvanced());
    // The wheel was read before this wait, so the request keeps to it even if the tab changes
    // meanwhile.
    const auto end = co_await player::Answer<Msg::RefreshWheelA>(wish);
    // A refused draw or a closed form gets neither the flash nor the sound.
    if (!end || !IsStillOpen()) co_return;
    Need<PrizeWheel>("Wheel")->Flash();
    Audio::Play(XConsts::KSoundEffect_WheelRefresh);
}

void WheelUI::OpenShop() {
    // If the shop is still locked, UnlockedOrTold returns false and nothing opens.
    if (UnlockedOrTold(Msg::EGameFunction_Shop))
        UIManager::instance().Show<ShopUI>()->ActiveTab(Msg::EShopType_Lucky);
}

}  // namespace ui
