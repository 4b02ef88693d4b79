/*
 * Shows a hero by giving his data to an ItemHero card and his remaining health and energy to two
 * bars, and greys the card at zero health. SetData passes its own node to ShowState, so the bars
 * are filled by the same code here and elsewhere.
 */
#include "ui/copies/trial/ItemTrailHero.h"

#include "config/LuaFunc.h"
#include "engine/draw/Particles.h"
#include "framework/Fill.h"
#include "player/units/HeroData.h"

namespace ui {

COMPONENT(ItemTrailHero) {}

void ItemTrailHero::SetData(const player::TrailHero& hero) {
    Card()->SetData(hero.hd, true);
    Card()->SetGrey(hero.CurHP == 0);
    Card()->SetIsShowClasses(true);
    ShowState(&Host(), hero);
}

void ItemTrailHero::ShowState(const engine::Ref<engine::Node>& node,
                              const player::TrailHero& hero) {
    framework::Fill(node)
        .Bar("Health", hero.CurHP, hero.hd->GetMaxHP(false))
        .Bar("Energy", hero.CurPower, config::LuaFunc::instance().KSkillPowerbar);
}

void ItemTrailHero::PlayEffect() {
    Need<engine::Particles>("PSRecover")->Play();
}

}  // namespace ui
