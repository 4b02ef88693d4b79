/*
 * Takes one card of the starter's summons from not drawn, through waiting, to ready. Apart from
 * _index it keeps no state: Show works out the stage from the player's StarterSummonInfo and the
 * account's age at each drawing. Summon asks for the card's heroes, ShowAll shows them again, and
 * Take asks to have them for good. SetData has to name the card before these can mean the right
 * one.
 */
#include "ui/activities/ItemTenSummon.h"

#include <algorithm>

#include "config/HeroBook.h"
#include "config/Thing.h"
#include "framework/Confirmed.h"
#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/ShownHero.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Welfare.h"
#include "player/units/HeroData.h"
#include "proto/Maps.h"
#include "proto/PlayerRecords.pb.h"
#include "proto/Summons.pb.h"
#include "ui/heroes/HeroBriefUI_New.h"
#include "ui/summons/HeroSummonRetUI.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/ItemHero.h"

namespace ui {

using namespace engine;
using namespace framework;
using player::PlayerData;

COMPONENT(ItemTenSummon) {}

namespace {

constexpr size_t KShown = 2;

// Ids for which ShownHero gives nothing are dropped, so the list can be shorter than the ids.
player::HeroList HeroesOf(const google::protobuf::RepeatedField<int64_t>& ids) {
    player::HeroList heroes;
    for (int64_t id : ids)
        if (auto hero = player::ShownHero(static_cast<int32_t>(id))) heroes.push_back(hero);
    return heroes;
}

// True for a day count of 2 and for every later one, not just for the second day.
bool IsTomorrow() {
    return PlayerData::instance().serverTime->GetDayFromCreate() > 1;
}

}  // namespace

void ItemTenSummon::OnCreate() {
    OnClick("SummonBtn", &ItemTenSummon::Summon);
    OnClick("Detail", &ItemTenSummon::ShowAll);
    OnClick("AwardBtn", &ItemTenSummon::Take);
    for (size_t i = 0; i < KShown; ++i)
        OnClick("Hero" + std::to_string(i), [this, i] {
            // The legends are looked up at the click, since the card may have been drawn after
            // OnCreate. The bound also covers the first slot while it shows a random hero.
            if (const auto legends = Legends(); i < legends.size())
                UIManager::instance().Show<HeroBriefUI_New>()->SetData(legends[i], false);
        });
    // At the end of the wait a redraw makes Show test the day again, which can unlock "AwardBtn"
    // while the form stays open.
    Need<Countdown>("DistanceAwardTime")->ended.Add(this, &ItemTenSummon::Redraw);
    Draw(&ItemTenSummon::Show);
}

void ItemTenSummon::SetData(int32_t index) {
    _index = index;
    Redraw();
}

// Gives an empty list both without any summons record and without an entry for this card; Show
// reads that as not drawn yet.
player::HeroList ItemTenSummon::Heroes() const {
    auto& cards = PlayerData::instance().welfare->StarterSummonInfo;
    const auto card = cards ? proto::EntryOf(cards->result(), _index) : nullptr;
    return card ? HeroesOf(card->value().heroidlist()) : player::HeroList();
}

player::HeroList ItemTenSummon::Legends() const {
    auto heroes = Heroes();
    // Filtering comes before cutting: with legends in places 4, 7 and 9, those from 4 and 7 are
    // kept. The other order would look at the first two heroes alone.
    std::erase_if(heroes, [](auto& hero) { return !config::IsLegend(hero->StaticID()); });
    heroes.resize(std::min(heroes.size(), KShown));
    return heroes;
}

void ItemTenSummon::Show() {
    const auto legends = Legends();
    const bool isDrawn = !Heroes().empty();
    // StarterSummonInfo can be null, but heroes on the card prove that it exists, so isDrawn has
    // to be tested first. A received award also counts as ready, which hides the countdown; Take
    // then turns the click away.
    const bool isReady =
        isDrawn &&
        (IsTomorrow() || PlayerData::instance().welfare->StarterSummonInfo->isrecieved());
    std::string names;
    for (size_t i = 0; i < KShown; ++i) {
        auto card = Need<ItemHero>("Hero" + std::to_string(i));
        // Before the draw the first slot alone shows, with a random hero. After it there is one
        // slot for each legend, so a card with one legend hides the second and a card with none
        // hides both.
        card->Host().SetActive(i < legends.size() || (!isDrawn && i == 0));
        if (i >= legends.size()) {
            card->SetRandomHero(0, 5, 0);
            continue;
        }
        card->SetData(legends[i], true);
        names += (i ? "," : "") + legends[i]->GetName();
    }
    Fill(this)
        .Text("Tips", isDrawn ? GetString("UI_Gain", names) : GetString("UI_SummonTenTip"))
        .Shown("SummonBtn", !isDrawn)
        .Shown("Detail", isDrawn)
        .Shown("AwardBtn", isDrawn)
        .Usable("AwardBtn", isReady)
        .Shown("DistanceAwardTime", isDrawn && !isReady);
    auto& time = *PlayerData::instance().serverTime;
    if (isDrawn && !isReady) Need<Countdown>("DistanceAwardTime")->SetEnd(time.NextDay());
}

Routine ItemTenSummon::Summon() {
    Msg::StarterSummonTenR wish;
    wish.set_index(_index);
    auto end = co_await player::Answer<Msg::StarterSummonTenA>(wish);
    if (end) UIManager::instance().Show<HeroSummonRetUI>()->SetData(HeroesOf(end->heroidlist()));
}

void ItemTenSummon::ShowAll() {
    // The same form as after a summons, but without the animation, as these heroes were drawn
    // before.
    auto form = UIManager::instance().Show<HeroSummonRetUI>();
    form->SetData(Heroes());
    form->SkipAnimation();
}

// One ten is all: whoever took it, or waited too long, gets no other.
Routine ItemTenSummon::Take() {
    if (!co_await Confirmed(GetString("UI_SummonTenAward"))) co_return;
    auto& welfare = *PlayerData::instance().welfare;
    // Checked after the confirmation, because the time may run out or the award be taken while the
    // question is open. Being received belongs to the summons as a whole, not to this card.
    if (welfare.GetStarterSummonTenLeftTime() < 1 || welfare.StarterSummonInfo->isrecieved() ||
        Heroes().empty())
        co_return;
    Msg::GetStarterSummonTenAwardR wish;
    wish.set_index(_index);
    auto end = co_await player::Answer<Msg::GetStarterSummonTenAwardA>(wish);
    if (!end) co_return;
    // The list is built from the answer, not from the card, and is complete before the form
    // closes.
    std::vector<Msg::LootObject> gained;
    for (auto& hero : end->herolist())
        gained.push_back(config::Thing(Msg::EObject_Hero, 1, hero.staticid(), hero.level()));
    UIManager::instance().CloseUIForms("ActivityUI");
    player::Screens::Current().ShowGained(gained);
}

}  // namespace ui
