/*
 * Compares the fight's damage with the number shown last on each update, and writes the text only
 * when it differs.
 */
#include "ui/battle/UI_GuildMonsterBattle.h"

#include "battle/director/CopyManager.h"
#include "framework/Fill.h"

namespace ui {

COMPONENT(UI_GuildMonsterBattle) {}

void UI_GuildMonsterBattle::OnUpdate() {
    auto fight = battle::CopyManager::instance().fight();
    const int64_t damage = fight ? fight->DamageDone() : 0;
    // The member starts at -1, so the first update writes even a damage of 0.
    if (damage == _damage) return;
    _damage = damage;
    framework::Fill(this).Text(
        "Text_Hurt", framework::GetString("UI_HuntingAllHurt") + " " + std::to_string(damage));
}

}  // namespace ui
