/*
 * Shows an offer, or a notice dressed as one, as a tab with a dot and a countdown. Labels and
 * countdowns exist twice, for the toggle's on and off states, and are kept alike. A click goes out
 * through OnTabChange and a countdown's end through ended.
 */
#include "ui/offers/ItemWelfareHallTab.h"

#include "engine/ui/Image.h"
#include "engine/ui/Toggle.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "ui/widgets/Countdown.h"

namespace ui {

using namespace engine;
using framework::Fill;

COMPONENT(ItemWelfareHallTab) {}

void ItemWelfareHallTab::OnCreate() {
    Need<Toggle>("")->changed.Add(this, [this](bool on) {
        if (on) OnTabChange();
    });
    for (auto time : {"On/Texts/Time", "Off/Texts/Time"})
        Need<Countdown>(time)->ended.Add(this, [this] {
            // A countdown keeps its old end when the tab turns to an offer without one; _end is 0
            // then and its end is ignored.
            if (_end) ended();
        });
}

void ItemWelfareHallTab::SetData(const Offer& offer, bool isChosen) {
    Need<Toggle>("")->SetOnSilently(isChosen);
    Fill(this)
        .Text("On/Texts/Label", offer.title)
        .Text("Off/Texts/Label", offer.title)
        .Shown("RedDot", offer.hasDot);
    Need<Image>("Icon")->SetSprite(offer.icon);
    ShowTime(offer.end);
}

void ItemWelfareHallTab::SetDataForNoticeBoardUI(const std::string& titleKey, bool isChosen) {
    SetData({.title = framework::GetString(titleKey), .icon = "Icons/mail"}, isChosen);
}

void ItemWelfareHallTab::SetLast(bool isLast) {
    Fill(this).Shown("Off/Line", !isLast);
}

// Set once for each end, as one that has passed is told at once.
void ItemWelfareHallTab::ShowTime(int64_t end) {
    Fill(this).Shown("On/Texts/Time", end > 0).Shown("Off/Texts/Time", end > 0);
    // Stores the new end and compares the old one. OfferBoard redraws on ended, so setting a
    // passed end again at each draw would go round without stopping.
    if (std::exchange(_end, end) == end || !end) return;
    for (auto time : {"On/Texts/Time", "Off/Texts/Time"}) Need<Countdown>(time)->SetEnd(end);
}

}  // namespace ui
