/*
 * Shows one of two cards beside the damage, chosen by the size of staticID, and greys it for the
 * dead. Both cards get level 0, which hides the level.
 */
#include "ui/widgets/ItemHeroDamage.h"

#include "framework/Fill.h"
#include "framework/GetString.h"
#include "ui/widgets/ItemHero.h"
#include "ui/widgets/ItemKnight.h"

namespace ui {

using framework::Fill;
using framework::Number;

COMPONENT(ItemHeroDamage) {}

void ItemHeroDamage::SetData(int32_t staticID, int64_t damage, bool isdead) {
    constexpr int32_t KLastRoleUnit = 9999;
    // 9999 is still a role unit, 10000 already a hero.
    const bool isHero = staticID > KLastRoleUnit;
    Fill(this).Shown("Hero", isHero).Shown("Role", !isHero).Text("TextNum", Number(damage));
    if (isHero) {
        Need<ItemHero>("Hero")->SetData(0, staticID);
        Need<ItemHero>("Hero")->SetIsDead(isdead);
    } else {
        Need<ItemKnight>("Role")->SetData(staticID, 0);
        Need<ItemKnight>("Role")->SetIsDead(isdead);
    }
}

}  // namespace ui
