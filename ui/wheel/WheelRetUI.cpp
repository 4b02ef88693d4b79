/*
 * Shows what a spin has won and learns whether the player wants another. SetData fills the cells
 * and starts _reveal, which pops them up one by one and then the buttons. Leave records the answer
 * in _wantsAgain and closes the form. The spin in WheelUI waits for that answer in WantsAgain, so
 * every way out has to set it.
 */
#include "ui/wheel/WheelRetUI.h"

#include "config/Wheels.h"
#include "engine/audio/Audio.h"
#include "engine/core/Assets.h"
#include "engine/ui/Widget.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "framework/widgets/TapOutside.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "ui/widgets/ItemCommonObject.h"
#include "ui/widgets/Motions.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::XConsts;

COMPONENT(WheelRetUI) {}

namespace {

constexpr const char* KButtons[] = {"BtnConfirm", "BtnContinue"};

}  // namespace

void WheelRetUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnConfirm", [this] { Leave(false); });
    OnClick("BtnContinue", &WheelRetUI::Continue);
    OnClick("BtnSkip", &WheelRetUI::ShowAll);
    // Who taps for the next spin and misses the button still sees what he has won.
    Need<framework::TapOutside>("")->SetEnabled(false);
    Draw(&WheelRetUI::ShowAgain);
}

void WheelRetUI::SetData(const std::vector<Msg::LootObject>& won, bool isTen, bool isAdvanced) {
    _isTen = isTen;
    _isAdvanced = isAdvanced;
    // The answer to an earlier spin must go first, or WantsAgain would return at once with it.
    _wantsAgain.reset();
    const auto cells = Need<Node>("Cells");
    cells->DestroyChildren();
    for (auto& thing : won) {
        auto cell = Assets::Create("UIForm/ItemCommonObject", cells);
        if (cell) cell->Need<ItemCommonObject>("")->SetData(thing, true);
    }
    constexpr float KWidth = 960, KLow = 740, KHigh = 1080;
    Widget::Of(*Need<Node>("ObjectBg"))->SetSize({KWidth, isTen ? KHigh : KLow});
    Fill(this).Shown("BtnSkip", isTen);
    // The price and label of the next spin depend on the two flags set above.
    Redraw();
    StartAnimation();
}

void WheelRetUI::ShowAgain() {
    const int32_t vip = player::PlayerData::instance().PlayerInfo->viplevel();
    Need<PriceLabel>("BtnContinue/Price")
        ->SetPrice(config::ChipOf(_isAdvanced), config::SpinPrice(_isAdvanced, _isTen, vip));
    Fill(this).Text("BtnContinue/Label",
                    _isTen ? config::Format(framework::GetString("UI_TimesMuti"), 10)
                           : config::Format(framework::GetString("UI_TimesSingle"), 1));
}

// ---------------------------------------------------------------- one after the other

void WheelRetUI::StartAnimation() {
    // Each prize comes 0.3 seconds after the one before, and the buttons one step after the last.
    // A single prize pops at 0.3 and the buttons at 0.6; ten prizes end at 3.0 and the buttons
    // follow at 3.3.
    constexpr double KBegin = 0.3, KNext = 0.3;
    _reveal.Stop();
    _reveal = Sequence(this).RealTime();
    double at = KBegin;
    const auto cells = Need<Node>("Cells");
    for (size_t i = 0; i < cells->ChildCount(); ++i) {
        // Nothing may be seen before its turn, so each cell starts at no size.
        cells->Child(i)->SetLocalScale(Vec3(0));
        _reveal.Call(at, [] { Audio::Play(XConsts::KSoundEffect_TabChange); });
        AddPop(_reveal, at, cells->Child(i));
        at += KNext;
    }
    for (auto button : KButtons) {
        Need<Node>(button)->SetLocalScale(Vec3(0));
        AddPop(_reveal, at, Need<Node>(button));
    }
    _reveal.Call(at, [this] { Fill(this).Shown("BtnSkip", false); });
}

void WheelRetUI::ShowAll() {
    // The sequence has to stop first, or its later pops would still play over the full sizes set
    // here.
    _reveal.Stop();
    const auto cells = Need<Node>("Cells");
    for (size_t i = 0; i < cells->ChildCount(); ++i) cells->Child(i)->SetLocalScale(Vec3(1));
    for (auto button : KButtons) Need<Node>(button)->SetLocalScale(Vec3(1));
    Fill(this).Shown("BtnSkip", false);
}

// ---------------------------------------------------------------- away again

void WheelRetUI::Continue() {
    // WheelUI doesn't check the price again for a repeated spin, so it is checked here, and the
    // form stays open if the player can't pay.
    if (Need<PriceLabel>("BtnContinue/Price")->CanPay(Complaint::Dialog)) Leave(true);
}

void WheelRetUI::OnCloseAsked() {
    // The first wish to close just brings up the rest of the prizes; the next one leaves.
    if (_reveal.IsRunning())
        ShowAll();
    else
        Leave(false);
}

// Once: it can still be tapped while it closes.
void WheelRetUI::Leave(bool wantsAgain) {
    if (_wantsAgain) return;
    // Set before CloseUIForm, so that Hiding finds an answer and keeps it.
    _wantsAgain = wantsAgain;
    double delay = 0;
    const auto cells = Need<Node>("Cells");
    // The loop takes the first cell again and again and ends only because LeaveForHub takes it out
    // of Cells. Each flight starts KNextFlight after the one before.
    while (cells->ChildCount() > 0) {
        LeaveForHub(cells->Child(0), "btnPackage", delay);
        delay += KNextFlight;
    }
    CloseUIForm();
}

void WheelRetUI::Hiding() {
    BaseUIForm::Hiding();
    // A form hidden without Leave counts as a no; otherwise the waiting spin would never go on.
    if (!_wantsAgain) _wantsAgain = false;
}

RoutineOf<bool> WheelRetUI::WantsAgain() {
    // The optional tells "not answered yet" from an answered false, so both answers end the wait.
    co_await Until([this] { return _wantsAgain.has_value(); });
    co_return *_wantsAgain;
}

}  // namespace ui
