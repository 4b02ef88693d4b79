/*
 * Lets the player choose one of the wonder heroes and sends the choice to the server. A tap, on a
 * picker card or on the card in the slot, ends in Tap, which notes the hero in _heroID and lets
 * ShowChosen rebuild the slot. Two ids are kept apart: _shown decides which picker card is marked,
 * _heroID is what Confirm sends.
 */
#include "ui/summons/WonderHeroSelectUI.h"

#include "config/Wonders.h"
#include "engine/core/Assets.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Widget.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/ShownHero.h"
#include "player/parts/Summons.h"
#include "player/units/HeroData.h"
#include "proto/Summons.pb.h"

namespace ui {

using namespace engine;
using player::PlayerData;

COMPONENT(WonderHeroSelectUI) {}

namespace {

constexpr int32_t KShownTier = 5;

}  // namespace

void WonderHeroSelectUI::OnCreate() {
    BaseUIForm::OnCreate();
    auto picker = Need<HeroPicker>("ObjectBg");
    picker->filled.Add(this, &WonderHeroSelectUI::FillCard);
    picker->tapped.Add(this, &WonderHeroSelectUI::Tap);
    OnClick("BtnConfirm", &WonderHeroSelectUI::Confirm);
}

void WonderHeroSelectUI::OnOpen() {
    BaseUIForm::OnOpen();
    player::HeroList heroes;
    for (auto& hero : config::WonderHeroes())
        heroes.push_back(player::ShownHero(hero->id(), KShownTier, 0));
    // The slot comes before the picker's cards, because FillCard compares each hero with _shown,
    // which ShowChosen sets.
    ShowChosen(
        player::ShownHero(PlayerData::instance().summons->WonderHero()->id(), KShownTier, 0));
    Need<HeroPicker>("ObjectBg")->SetHeroes(heroes);
}

void WonderHeroSelectUI::FillCard(Ref<ItemHero> card, player::HeroRef hero) {
    card->SetIsSelected(hero->StaticID() == _shown);
}

// He flies into the slot from where he was tapped. A second tap takes him out of it; he is still
// the one who was tapped last.
void WonderHeroSelectUI::Tap(player::HeroRef hero) {
    constexpr double KFlight = 0.5;
    _heroID = hero->StaticID();
    auto picker = Need<HeroPicker>("ObjectBg");
    // ShowChosen returns null when the slot is emptied, so nothing flies then. If the picker has
    // no card for the hero, he appears in the slot without a flight.
    auto card = ShowChosen(_heroID == _shown ? nullptr : hero);
    if (auto tapped = picker->CardOf(hero); card && tapped) {
        // Read before the card is moved onto the tapped one, since this is where the flight must
        // end.
        const Vec3 home = card->LocalPosition();
        card->SetPosition(tapped->Host().Position());
        Tween::Move(card, home, KFlight).RealTime();
        card->Need<ItemHero>("")->Showflash(KFlight);
    }
    // _shown has changed, so the marks on the picker's cards have to be set anew.
    picker->Refresh();
}

Ref<Node> WonderHeroSelectUI::ShowChosen(const player::HeroRef& hero) {
    auto slot = Need<Node>("DetailHero");
    slot->DestroyChildren();
    // 0 stands for an empty slot.
    _shown = hero ? hero->StaticID() : 0;
    if (!hero) return nullptr;
    auto card = Assets::Create("UIForm/ItemHero", slot);
    Widget::Of(*card)->SetMargins(Vec4(0));
    card->Need<ItemHero>("")->SetData(hero, true);
    // Tap takes the hero by value, so it keeps its own hold on him while ShowChosen clears away
    // the card that this handler belongs to.
    card->Need<Button>("")->clicked.Add(this, [this, hero] { Tap(hero); });
    return card;
}

Routine WonderHeroSelectUI::Confirm() {
    // Only Tap sets _heroID; the hero whom OnOpen puts into the slot does not count as a choice.
    if (_heroID == 0) co_return;
    Msg::WonderHeroSelectR wish;
    wish.set_wonderhero(_heroID);
    auto end = co_await player::Answer<Msg::WonderHeroSelectA>(wish);
    // Without an answer the form stays open, and the player can confirm again.
    if (end) CloseUIForm();
}

}  // namespace ui
