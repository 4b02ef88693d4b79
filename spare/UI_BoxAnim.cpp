/*
 * Plays a chest from closed to emptied. OnStageClearAward resets the form and starts a countdown;
 * the countdown, the button or a wish to close leads to OpenBox, which runs Spill once. Spill
 * shows the awards, sends them to the bag, closes the form and calls settled, which therefore has
 * to be set before the chest opens.
 */
#include "spare/UI_BoxAnim.h"

#include "engine/ui/Widget.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "ui/widgets/ItemCommonObject.h"
#include "ui/widgets/Motions.h"

namespace spare {

using namespace engine;
using framework::Fill;
using ui::ItemCommonObject;
using ui::KNextOne;
using ui::PopIn;

COMPONENT(UI_BoxAnim) {}

void UI_BoxAnim::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnOpen", &UI_BoxAnim::OpenBox);
}

void UI_BoxAnim::OnStageClearAward(std::vector<Msg::LootObject> awards) {
    _awards = std::move(awards);
    _isOpen = false;
    Fill(this)
        .Shown("Closed", true)
        .Shown("Open", false)
        .Shown("Awards", false)
        .Shown("Countdown", true);
    PopIn(Need<Node>("Box"));
    // A countdown left from an earlier chest would open this one too soon.
    _countdown.Stop();
    _countdown = Run(CountDown());
}

Routine UI_BoxAnim::CountDown() {
    constexpr int KSeconds = 4;
    // Shows 4, 3, 2 and 1 for a real second each, then opens the chest.
    for (int left = KSeconds; left > 0; --left) {
        Fill(this).Text("Countdown", framework::GetString("UI_BoxOpensIn", left));
        co_await RealSeconds(1);
    }
    OpenBox();
}

void UI_BoxAnim::OpenBox() {
    // Several ways lead here, and only the first gets through, so the awards are spilled once for
    // each chest.
    if (std::exchange(_isOpen, true)) return;
    _countdown.Stop();
    Run(Spill());
}

Routine UI_BoxAnim::Spill() {
    constexpr double KLook = 1.2, KNextFlight = 0.1;
    Fill(this)
        .Shown("Closed", false)
        .Shown("Open", true)
        .Shown("Awards", true)
        .Shown("Countdown", false);
    auto awards = Need<Node>("Awards");
    // Grows before each use, so the first award already waits one KNextOne. After the loop it
    // holds the last award's delay.
    double delay = 0;
    framework::FillRows(awards, "UIForm/ItemCommonObject", _awards,
                        [&](const Ref<Node>& cell, const Msg::LootObject& award) {
                            cell->Need<ItemCommonObject>("")->SetData(award, true);
                            PopIn(cell, delay += KNextOne);
                        });
    // Leaves 1.2 seconds to look, counted from when the last award begins to pop in.
    co_await RealSeconds(KLook + delay);
    // Starts anew for the flights: three awards leave at 0.1, 0.2 and 0.3.
    delay = 0;
    for (size_t i = 0; i < _awards.size(); ++i)
        ItemCommonObject::FlyToBag(_awards[i], true, *awards->Child(i), delay += KNextFlight);
    CloseUIForm();
    // Emptied before it is called, so it is told once, and a new callback set during the call
    // isn't wiped.
    std::exchange(settled, {})();
}

}  // namespace spare
