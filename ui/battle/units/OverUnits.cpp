/*
 * Keeps the bars and flying texts of all units and moves them once a frame. ViewOf gives a hero a
 * view with a new bar, and the bars hand their texts to Fly, which plays them on free UI_HpText
 * objects. Place then runs late in the frame: bars first, then the texts that follow them, and
 * last the texts that overlap are moved apart.
 */
#include "ui/battle/units/OverUnits.h"

#include "battle/FightManager.h"
#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "engine/ui/Widget.h"
#include "framework/UIManager.h"
#include "ui/battle/units/BarOfHero.h"

namespace ui {

using namespace engine;

COMPONENT(OverUnits) {}

OverUnits& OverUnits::Current() {
    const auto& layer = framework::UIManager::instance().trans_Hp;
    if (const auto found = layer->Below<OverUnits>()) return *found;
    return *Assets::Create("UIForm/OverUnits", layer)->Get<OverUnits>();
}

void OverUnits::OnCreate() {
    _barsBelow = Need<Node>("Bars");
    _textsBelow = Need<Node>("Texts");
    // After all components, the camera's among them.
    Engine::Current().At(Stage::LateUpdate, this, [this] { Place(); });
}

std::unique_ptr<battle::UnitView> OverUnits::ViewOf(battle::HeroBase& unit) {
    // Set for every unit, heroes or not, because Place moves nothing until it knows a fight.
    _fight = &unit.fight;
    const auto hero = unit.AsHero();
    if (!hero) return std::make_unique<battle::UnitView>();
    return std::make_unique<BarOfHero>(*hero, MakeBar());
}

// Those of new units lie below the others.
Ref<UI_HpAndText> OverUnits::MakeBar() {
    const auto bar = Assets::Create("UIForm/UI_HpAndText", _barsBelow);
    bar->SetSiblingIndex(0);
    return _bars.emplace_back(bar->Get<UI_HpAndText>());
}

// Takes a face to be a box of 80 by 80 below the bar's place: for a bar at (0, 0) it reaches from
// (-40, -120) to (40, -40). Boxes that merely touch the area don't count.
int OverUnits::FacesIn(const Rect& area) const {
    constexpr Rect KBelowBar{-40, -120, 80, 80};
    return static_cast<int>(std::ranges::count_if(_bars, [&](auto& bar) {
        // A bar may have gone since Place last cleared the list, so its reference is checked here
        // too.
        if (!bar || !bar->Host().Find("Bars", Search::ShownOnly)) return false;
        const Vec2 low = bar->Place() + Vec2(KBelowBar.x, KBelowBar.y),
                   high = low + KBelowBar.Size();
        return low.x < area.Right() && high.x > area.x && low.y < area.Top() && high.y > area.y;
    }));
}

void OverUnits::Fly(const HitLook& look, const std::string& style, const std::string& text,
                    const Color& arrow, const Ref<UI_HpAndText>& bar, Vec2 from) {
    // A text that is over is played again, so the list grows only when all are in the air at once.
    auto free = std::ranges::find_if(_texts, [](auto& one) { return one->IsOver(); });
    if (free == _texts.end()) {
        _texts.push_back(Assets::Create("UIForm/UI_HpText", _textsBelow)->Get<UI_HpText>());
        free = _texts.end() - 1;
    }
    (*free)->Play(look, style, text, arrow, bar, from);
}

void OverUnits::Place() {
    // Must come before the loop below, which uses each bar without a check.
    std::erase_if(_bars, [](auto& bar) { return !bar; });
    if (!_fight) return;
    const auto& hub = *_fight->hub;
    const bool isSeen = !_fight->cc->IsInCloseUp() && !hub.IsInCity() && !hub.IsInGuild();
    // Bars and texts go on while hidden, so they are up to date when they show again.
    Host().SetActive(isSeen);
    const float seconds = Clock::UnscaledDelta();
    // Bars come before texts, because a text reads its bar's new place in Advance.
    for (auto& bar : _bars) bar->LateHeroAndCameraUpdate(*_fight->cc, seconds);
    for (auto& text : _texts) text->Advance(seconds);
    KeepTextsApart(seconds);
}

void OverUnits::KeepTextsApart(float seconds) {
    std::vector<UI_HpText*> flying;
    for (auto& text : _texts)
        if (!text->IsOver()) flying.push_back(&*text);
    // Puts those that stay before those that give way, so that each text below has to clear only
    // the ones before it.
    std::ranges::stable_sort(flying, [](auto one, auto other) { return other->GivesWayTo(*one); });
    for (size_t i = 0; i < flying.size(); ++i)
        for (size_t j = 0; j < i; ++j) flying[i]->GetClearOf(*flying[j], seconds);
}

}  // namespace ui
