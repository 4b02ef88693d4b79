/*
 * Shows a chosen hero beside what he will be with one more star. SetData keeps him and asks for a
 * redraw, which fills both cards, the texts and the change of skill or talent.
 */
#include "ui/heroes/stars/StarUpPreview.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "player/units/HeroData.h"
#include "ui/heroes/stars/SkillChange.h"
#include "ui/widgets/HeroShowcase.h"
#include "ui/widgets/ItemHero.h"

namespace ui {

using framework::GetString;

COMPONENT(StarUpPreview) {}

void StarUpPreview::OnCreate() {
    Draw(&StarUpPreview::ShowHero);
}

void StarUpPreview::SetData(const player::HeroRef& hero) {
    _hero = hero;
    Redraw();
}

void StarUpPreview::ShowHero() {
    // Nothing to draw until SetData has been called.
    if (!_hero) return;
    constexpr int KPercentOfAStar = 20;
    Need<HeroShowcase>("BtnHero")->SetData(_hero);
    Need<ItemHero>("Old")->SetData(_hero, true);
    // No such hero exists yet, so the card is made from the present level and the record of the
    // next star.
    Need<ItemHero>("New")->SetData(_hero->Level(), _hero->Record()->next_id());
    framework::Fill(this)
        .Text("TextProChange", GetString("UI_AwakenProChange", KPercentOfAStar))
        .Text("TextLevelChange", GetString("UI_AwakenMaxLevelChange", _hero->Star() + 1));
    ShowSkillChange();
}

void StarUpPreview::ShowSkillChange() {
    const auto& now = *_hero->Record();
    // The hero must have a next star; HeroStarUpNewUI turns away those whose next_id is 0 before
    // it calls SetData.
    const auto next = config::CfgMgr::NeedRecordById<Config::heroes>(now.next_id());
    const auto change = SkillChange::Between(now, *next);
    framework::Fill(this).Shown("NodeSkillChange", bool(change));
    if (change)
        change->Show(*Need<ItemSkill>("OldSkill"), *Need<ItemSkill>("NewSkill"), _hero->Tier());
}

}  // namespace ui
