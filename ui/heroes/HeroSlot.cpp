/*
 * Holds one card and shows on it the chosen hero, a masked hint of who is wanted, or nothing.
 * FlyFrom only animates the card that SetHero has already filled, so it comes second.
 */
#include "ui/heroes/HeroSlot.h"

#include "engine/ui/Widget.h"
#include "ui/widgets/ItemHero.h"

namespace ui {

using namespace engine;

COMPONENT(HeroSlot) {}

void HeroSlot::OnCreate() {
    _card = Need<ItemHero>("Card");
}

void HeroSlot::SetHero(const player::HeroRef& hero) {
    // A flight belongs to the hero it was begun for. Setting the same hero again refreshes the
    // card and lets it fly on.
    if (hero != _hero) Land();
    _hero = hero;
    _card->Host().SetActive(bool(hero));
    if (hero) _card->SetData(hero, true);
}

void HeroSlot::SetWanted(int32_t staticID) {
    // Must come first: it ends a flight and forgets the hero, but also hides the card, which is
    // then shown again.
    SetHero(nullptr);
    _card->Host().SetActive(true);
    _card->SetData(0, staticID);
    _card->SetIsMask(true);
}

void HeroSlot::SetWanted(int32_t camp, int32_t star) {
    SetHero(nullptr);
    _card->Host().SetActive(true);
    _card->SetRandomHero(camp, star, 0);
    _card->SetIsMask(true);
}

void HeroSlot::FlyFrom(const Ref<ItemHero>& card) {
    constexpr double KSeconds = 0.5;
    if (!card) return;
    Land();
    // The card starts as large as the one in the list: 200 wide there and 100 here gives a scale
    // of 2, which shrinks to 1.
    const float larger = Widget::Of(card->Host())->Width() / Widget::Of(_card->Host())->Width();
    const Vec3 from = Host().PointToLocal(card->Host().Position());
    _flight = Sequence(this);
    _flight.Insert(0, Tween::Move(_card, Vec3(0), KSeconds).From(TweenValue(from)))
        .Insert(0, Tween::Scale(_card, 1, KSeconds).From(larger))
        .RealTime();
    _card->Showflash(KSeconds);
}

// Wherever the flight was, the card ends in its place and at its own size.
void HeroSlot::Land() {
    _flight.Stop();
    _card->Host().SetLocalPosition(Vec3(0));
    _card->Host().SetLocalScale(1);
}

}  // namespace ui
