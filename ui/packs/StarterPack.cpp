/*
 * Shows a hero and the gifts of each day of one pack. The owner gives tier and openness through
 * SetPack, which redraws; ShowDay then works out for each day whether its row has a claim button
 * or a countdown. A click runs Take, which asks the server, and the end of a countdown redraws so
 * that the day's state is worked out anew.
 */
#include "ui/packs/StarterPack.h"

#include "framework/Fill.h"
#include "framework/GetString.h"
#include "player/Ask.h"
#include "player/ShownHero.h"
#include "player/parts/StarterPacks.h"
#include "proto/Purchases.pb.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/ClaimButton.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/HeroShowcase.h"
#include "ui/widgets/HeroSkills.h"

namespace ui {

using player::AwardState;

COMPONENT(StarterPack) {}

namespace {

std::string NodeOf(int32_t day) {
    return "Day" + std::to_string(day);
}

}  // namespace

void StarterPack::OnCreate() {
    for (int32_t day = 1; day <= player::KStarterPackDays; ++day) {
        const auto row = Need<engine::Node>(NodeOf(day));
        // day is captured by value, as the loop's variable is gone when the click comes.
        row->Need<ClaimButton>("BtnReceive")->clicked.Add(this, [this, day] { Run(Take(day)); });
        row->Need<Countdown>("Wait")->ended.Add(this, &StarterPack::Redraw);
    }
    Draw(&StarterPack::ShowHero);
    Draw(&StarterPack::ShowDays);
}

void StarterPack::SetPack(int32_t tier, bool isOpen) {
    _tier = tier;
    _isOpen = isOpen;
    Redraw();
}

void StarterPack::ShowHero() {
    constexpr int32_t KHero = 5054600, KTier = 5, KLevel = 100;
    const auto hero = player::ShownHero(KHero, KTier, KLevel);
    // Without the hero both parts are hidden, and the return below keep them from getting empty
    // data.
    framework::Fill(this).Shown("Hero", bool(hero)).Shown("Skills", bool(hero));
    if (!hero) return;
    Need<HeroShowcase>("Hero")->SetData(hero);
    Need<HeroSkills>("Skills")->SetData(hero);
}

void StarterPack::ShowDays() {
    for (int32_t day = 1; day <= player::KStarterPackDays; ++day) ShowDay(day);
}

// Only what comes by itself has a countdown: those of a locked pack don't.
void StarterPack::ShowDay(int32_t day) {
    const auto gifts = player::StarterPackGifts(_tier, day);
    // In a locked pack, or on a day without gifts, StarterPackState isn't asked and the day counts
    // as locked.
    const auto state = _isOpen && gifts ? player::StarterPackState(_tier, day) : AwardState::Locked;
    // Day 1 has no wait. Day 2 of an open pack, still locked, shows the countdown; the same day of
    // a locked pack shows its button in the locked state.
    const bool waits = _isOpen && gifts && day > 1 && state == AwardState::Locked;
    const auto row = Need<engine::Node>(NodeOf(day));
    // The empty list belongs to a temporary that lives until SetData returns. It also clears the
    // awards of the tier shown before.
    row->Need<AwardGrid>("Awards")->SetData(gifts ? gifts->objlist()
                                                  : Msg::LootObjectList().objlist());
    row->Need<ClaimButton>("BtnReceive")->SetState(state);
    framework::Fill(row)
        .Text("TextDay", framework::GetString("UI_DayNum", day))
        .Shown("BtnReceive", !waits)
        .Shown("Wait", waits);
    // Asked only for a day that waits, so a day without gifts needs no due time.
    if (waits) row->Need<Countdown>("Wait")->SetEnd(player::StarterPackDueAt(_tier, day));
}

// The tier goes into the message before the wait, so choosing another tab meanwhile doesn't change
// what is claimed. Without an answer nothing is shown.
engine::Routine StarterPack::Take(int32_t day) {
    Msg::StarterPackGetR wish;
    wish.set_day(day);
    wish.set_type(_tier);
    const auto end = co_await player::Answer<Msg::StarterPackGetA>(wish);
    if (end) player::Screens::Current().ShowGained(end->awardlist());
}

}  // namespace ui
