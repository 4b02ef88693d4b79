/*
 * Hands what happens to a hero on to the bar over him for as long as he lives. The constructor
 * ties the bar to the model, and InitInfo sets side, camp, size and title. HandleHeroDeath sets
 * _isOver, after which the other calls leave the bar alone, since it is on its way to being
 * destroyed.
 */
#include "ui/battle/units/BarOfHero.h"

#include "battle/units/Hero.h"
#include "player/units/PlayerBase.h"
#include "proto/Enums.pb.h"

namespace ui {

using namespace engine;
using battle::TBodySize;

BarOfHero::BarOfHero(battle::Hero& hero, const Ref<UI_HpAndText>& bar) : _hero(hero), _bar(bar) {
    const auto& body = hero.body;
    // The height is taken relative to the body: a bind point at 2.3 over a body at 0.5 gives 1.8.
    _bar->Follow(&body.Model(), body.PointOf(battle::BindPoint::HealthBar).y - body.Position().y);
    InitInfo();
}

BarOfHero::~BarOfHero() {
    if (_bar) _bar->Host().Destroy();
}

void BarOfHero::InitInfo() {
    constexpr float KUsual = 96, KLeader = 160, KBoss = 150;
    if (_isOver) return;
    _bar->SetSide(_hero.Where());
    _bar->SetCamp(_hero.IsRole() ? 0 : static_cast<int32_t>(_hero.Camp()));
    // IsRole is asked first, so a role gets 160 whatever his body size.
    _bar->SetSize(_hero.IsRole() ? KLeader : _hero.BodySize == TBodySize::Boss ? KBoss : KUsual);
    if (const auto player = _hero.IsRole() ? _hero.baseData->Owner() : nullptr)
        SetRoleTitleShow(player->GetShowTitleID());
}

void BarOfHero::SetHpSliderValue(float share) {
    if (!_isOver) _bar->SetHpSliderValue(share);
}
void BarOfHero::SetEnergySliderValue(float share) {
    if (!_isOver) _bar->SetEnergySliderValue(share);
}
void BarOfHero::SetHitInfo(const battle::HitText& hit) {
    if (!_isOver) _bar->ShowText(hit);
}
void BarOfHero::ShowHpAndEnergy(bool shown) {
    if (!_isOver) _bar->ShowHpAndEnergy(shown);
}
void BarOfHero::SetRoleTitleShow(int32_t title) {
    if (!_isOver) _bar->SetRoleTitleShow(title);
}

void BarOfHero::ShowBuffs(const std::vector<battle::BuffSign>& signs) {
    if (!_isOver) _bar->ShowBuffs(signs);
}

// What flies over it flies on.
void BarOfHero::HandleHeroDeath() {
    constexpr double KSeconds = 3;
    // On a second call the mark is already set, so the delay isn't started again.
    if (std::exchange(_isOver, true)) return;
    // Goes to the bar directly, as the method of the same name here does nothing once _isOver is
    // set.
    _bar->ShowHpAndEnergy(false);
    _bar->Host().Destroy(KSeconds);
}

void BarOfHero::ShowExclamationMark() {
    if (!_isOver) _bar->ShowExclamationMark();
}
void BarOfHero::HideExclamationMark() {
    if (!_isOver) _bar->HideExclamationMark();
}
void BarOfHero::ShowSpeechBubble(float delay, const std::string& content) {
    if (!_isOver) _bar->ShowSpeechBubble(delay, content);
}

}  // namespace ui
