/*
 * Shows the heroes who can be reset, previews what the chosen one would give back, and sends the
 * request. _chosen holds one hero or null; the slot, the returns, the price and the button follow
 * from it in ShowReturns, and the marks on the cards in FillCard. A change of filter, a click on
 * the slot or a successful reset sets it to null and redraws.
 */
#include "ui/heroes/altar/ResetPage.h"

#include "config/HeroReturns.h"
#include "config/Thing.h"
#include "framework/Fill.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Heroes.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "proto/Records.pb.h"
#include "ui/heroes/Gone.h"
#include "ui/heroes/HeroSlot.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/HeroPicker.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

using namespace engine;
using framework::Fill;
using player::HeroRef;
using player::PlayerData;

COMPONENT(ResetPage) {}

void ResetPage::OnCreate() {
    _picker = Need<HeroPicker>("List");
    _picker->filled.Add(this, &ResetPage::FillCard);
    _picker->tapped.Add(this, &ResetPage::Choose);
    _picker->filtered.Add(this, &ResetPage::ChooseNobody);
    OnClick("HeroObject", &ResetPage::ChooseNobody);
    OnClick("ResetBtn", &ResetPage::Reset);
    Draw([this] { LeaveOutTheGone(_chosen); });
    Draw(&ResetPage::ShowHeroes);
    Draw(&ResetPage::ShowReturns);
}

void ResetPage::Begin() {
    _picker->Rewind();
    ChooseNobody();
}

// ---------------------------------------------------------------- what it shows

void ResetPage::ShowHeroes() {
    auto& owned = *PlayerData::instance().heroes;
    player::HeroList heroes;
    // A hero still at level 1 isn't offered, nor is a locked one.
    for (auto& hero : owned.SortedHeroList())
        if (hero->HeroInfo()->level() >= 2 && !hero->HeroInfo()->islocked()) heroes.push_back(hero);
    _picker->SetHeroes(std::move(heroes));
}

// With his own level, also when he studies.
void ResetPage::FillCard(Ref<ItemHero> card, HeroRef hero) {
    card->SetData(hero);
    card->SetIsSelected(hero == _chosen);
}

void ResetPage::ShowReturns() {
    // A price of 0 stands for nobody chosen as well as for a free reset; both hide the price.
    const int32_t price = _chosen ? config::ResetPrice(_chosen->Star()) : 0;
    std::vector<Msg::LootObject> returns;
    if (_chosen) {
        // The hero himself goes in front of his returns, with 1 where HeroStarUpMultiUI passes a
        // level.
        returns = config::ReturnsOf(*_chosen->HeroInfo()).AsLoot();
        returns.insert(returns.begin(),
                       config::Thing(Msg::EObject_Hero, 0, _chosen->StaticID(), 1));
    }
    Need<AwardGrid>("HeroResetReturns")->SetData(returns);
    Need<HeroSlot>("HeroObject")->SetHero(_chosen);
    Need<PriceLabel>("NodeBtnResetConsume")->SetPrice(Msg::EObject_VRmb, price);
    Fill(this)
        .Shown("Chosen", bool(_chosen))
        .Shown("HeroSelectTips", !_chosen)
        .Shown("NodeBtnResetConsume", price > 0)
        .Usable("ResetBtn", bool(_chosen));
}

// ---------------------------------------------------------------- what the player does

void ResetPage::ChooseNobody() {
    _chosen = nullptr;
    Redraw();
}

void ResetPage::Choose(HeroRef hero) {
    if (hero == _chosen) return ChooseNobody();
    _chosen = hero;
    // Fills the slot before the hero flies into it. A full Redraw isn't needed, as the list stays
    // the same and Refresh renews the marks.
    ShowReturns();
    Need<HeroSlot>("HeroObject")->FlyFrom(_picker->CardOf(hero));
    _picker->Refresh();
}

Routine ResetPage::Reset() {
    Msg::HeroResetR wish;
    // Needs a chosen hero: ShowReturns makes the button usable only with one.
    wish.set_heroid(_chosen->DyncID());
    auto end = co_await player::Answer<Msg::HeroResetA>(wish);
    if (!end) co_return;
    // Without an answer this isn't reached, and the hero stays chosen.
    ChooseNobody();
    player::Screens::Current().ShowGained(
        config::ReturnsIn(*end).AsLoot({Msg::EObject_UpgradePoint, Msg::EObject_AdvanceExp,
                                        Msg::EObject_Money, Msg::EObject_MagicDust}));
}

}  // namespace ui
