/*
 * Keeps one step and draws it as a button with up to two prices. SetDone and SetLocked both go
 * through SetStep with an empty step and then change what differs. The dot is worked out at each
 * update, while Press checks the price again before it posts the signal.
 */
#include "ui/pets/GrowthButton.h"

#include "framework/Fill.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/parts/Bag.h"
#include "ui/widgets/CanPay.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

using namespace engine;
using config::PetStep;
using framework::Fill;
using framework::GetString;

COMPONENT(GrowthButton) {}

namespace {

// In the order of the step's price: its first entry goes to Money, its second to Food. One entry
// alone hides Food.
constexpr std::string_view KCosts[] = {"Money", "Food"};

}  // namespace

void GrowthButton::OnCreate() {
    OnClick("BtnCompose", &GrowthButton::Press);
}

void GrowthButton::SetStep(const PetStep& step) {
    _step = step;
    // Undoes whatever SetDone or SetLocked left behind, so the three can follow each other in any
    // order.
    Fill(this)
        .Shown("BtnCompose", true)
        .Shown("MaxLevelTips", false)
        .Usable("BtnCompose", true)
        .Text("BtnCompose/Label",
              GetString(step.kind == PetStep::Star ? "UI_HeroStarUp" : "UI_Upgrade"));
    for (size_t i = 0; i < std::size(KCosts); ++i) {
        const bool costs = i < step.price.size();
        Fill(this).Shown(KCosts[i], costs);
        if (costs)
            Need<PriceLabel>(KCosts[i])->SetPrice(step.price[i].objtype(), step.price[i].num());
    }
}

void GrowthButton::SetDone(const std::string& why) {
    // Must come first: SetStep shows the button and hides the tips, which would undo the next
    // line.
    SetStep({});
    Fill(this).Shown("BtnCompose", false).Shown("MaxLevelTips", true).Text("MaxLevelTips", why);
}

void GrowthButton::SetLocked() {
    SetStep({});
    Fill(this).Usable("BtnCompose", false).Text("BtnCompose/Label", GetString("UI_Unlock"));
}

// What the player has changes at any time.
void GrowthButton::OnUpdate() {
    Fill(this).Shown("BtnCompose/RedDot", _step.kind != PetStep::None &&
                                              player::PlayerData::instance().bag->Has(_step.price));
}

void GrowthButton::Press() {
    // The signal carries no step, so a listener has to know by itself which one is meant.
    if (_step.kind != PetStep::None && CanPay(_step.price)) pressed.Post();
}

}  // namespace ui
