/*
 * Shows a hero's level, power and three main figures, with a preview of the next tier on demand.
 * Show rewrites all of them from _hero on a redraw. For floating changes the caller takes Figures
 * before the hero is raised and hands them to ShowChanges afterwards, which compares them with the
 * hero as he is by then. FigureOf rounds for both, so the changes agree with the numbers on show.
 */
#include "ui/heroes/HeroStats.h"

#include "engine/core/Assets.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Fade.h"
#include "framework/ConstantTable.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/UIManager.h"
#include "player/Numbers.h"
#include "player/units/HeroData.h"
#include "proto/Enums.pb.h"
#include "ui/heroes/HeroPropertyDetailUI.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using framework::Hex;
using framework::Number;
using player::HeroData;
using player::Whole;

COMPONENT(HeroStats) {}

namespace {

// The type NULL stands for the power, which is no property of its own; FigureOf asks GetFighting
// for it.
constexpr struct {
    int type;
    const char* row;
} KShown[] = {{Msg::EHeroPropertyType_NULL, "Power"},
              {Msg::EHeroPropertyType_HP, "TextHP"},
              {Msg::EHeroPropertyType_ATK, "TextATK"},
              {Msg::EHeroPropertyType_DEF, "TextDEF"}};

int32_t FigureOf(const HeroData& hero, int type) {
    return Whole(type ? hero.GetProperty(type, false) : hero.GetFighting());
}

}  // namespace

void HeroStats::OnCreate() {
    OnClick("BtnInfo", &HeroStats::TellAll);
    Draw(&HeroStats::Show);
}

void HeroStats::SetData(const player::HeroRef& hero) {
    _hero = hero;
    Redraw();
}

void HeroStats::ShowNextTier(bool isShown) {
    // Redraws only if the preview is really switched, so callers may repeat the same value freely.
    if (std::exchange(_showsNextTier, isShown) != isShown) Redraw();
}

void HeroStats::Show() {
    if (!_hero) return;
    // The player's own unit has no limit, and the trial's strangers are beyond theirs.
    const bool hasLimit = !_hero->IsRoleHero() && _hero->Level() <= _hero->GetMaxLevel();
    auto level = GetString("UI_Level") + " " + std::to_string(_hero->Level());
    if (hasLimit) level += "/" + std::to_string(_hero->GetMaxLevel());
    std::unique_ptr<HeroData> next;
    if (_showsNextTier) {
        // The higher tier is set on a second HeroData built from this one, not on _hero, and is
        // gone when Show ends.
        next = std::make_unique<HeroData>(*_hero, _hero->Owner());
        next->SetTier(_hero->Tier() + 1);
        level += fmt::format(" → {}/<color=#35652F>{}</color>", next->Level(), next->GetMaxLevel());
    }
    Fill(this).Text("TextLevel", level);
    for (auto& [type, row] : KShown) {
        // Without a preview both numbers are equal, which hides Gain; so does a tier that leaves
        // this figure as it is.
        const int32_t now = FigureOf(*_hero, type), then = next ? FigureOf(*next, type) : now;
        Fill(Need<Node>(row))
            .Text("Text", Number(now))
            .Shown("Gain", then > now)
            .Text("Gain", Number(then));
    }
}

// Needs a hero: unlike Show, it doesn't ask whether there is one.
player::Counts HeroStats::Figures() const {
    player::Counts figures;
    for (auto& shown : KShown) figures.Set(shown.type, FigureOf(*_hero, shown.type));
    return figures;
}

void HeroStats::ShowChanges(const player::Counts& before, bool keepsZeros) {
    constexpr Color KRise = Hex(0xB2FF4D), KFall = Hex(0xEE5413);
    constexpr double KWay = 100;
    for (auto& [type, row] : KShown) {
        // From 1200 before to 1350 now gives +150. The plus is put there by hand, and only for a
        // rise.
        const int32_t change = FigureOf(*_hero, type) - before.Get(type);
        if (change == 0 && !keepsZeros) continue;
        auto text = Assets::Create("UIForm/Heroes/Change", Need<Node>(row));
        Fill(text)
            .Text("", (change > 0 ? "+" : "") + Number(change))
            .Color("", change > 0 ? KRise : KFall);
        // The text climbs for one second, fades during the second half of it and is destroyed at
        // 1.2, after both have ended. Several calls may overlap, as each makes texts of its own.
        Sequence(text)
            .Insert(0, Tween::MoveY(text, KWay, 1).Relative())
            .Insert(0.5, Tween::Alpha(text->Need<Fade>(""), 0, 0.5))
            .Call(1.2, [text] { text->Destroy(); })
            .RealTime();
    }
}

void HeroStats::TellAll() {
    framework::UIManager::instance().Show<HeroPropertyDetailUI>()->SetData(_hero,
                                                                           Need<Node>("BtnInfo"));
}

}  // namespace ui
