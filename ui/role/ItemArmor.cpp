/*
 * Fills an armour's card and animates its choice: the chosen one grows to full size, the others
 * are smaller and paler.
 */
#include "ui/role/ItemArmor.h"

#include "engine/tween/Tween.h"
#include "engine/ui/Fade.h"
#include "framework/Fill.h"
#include "ui/widgets/ItemKnight.h"

namespace ui {

using namespace engine;

COMPONENT(ItemArmor) {}

void ItemArmor::SetData(int32_t armorID, int32_t star, bool isUnlocked) {
    auto card = Need<ItemKnight>("Whole/Card");
    // Armour 3 with 2 stars becomes the id 302.
    card->SetData(armorID * 100 + star, 0);
    card->SetIsStar(false);
    framework::Fill(this).Shown("Whole/LockImg", !isUnlocked);
}

void ItemArmor::SetIsSelection(bool isSelected) {
    constexpr double KSeconds = 0.3;
    Need<ItemKnight>("Whole/Card")->SetIsFocus(isSelected);
    // The exchange stores the new state and returns the old one, so a repeated call starts no
    // tweens.
    if (std::exchange(_isSelected, isSelected) == isSelected) return;
    auto whole = Need<Fade>("Whole");
    Tween::Scale(whole, isSelected ? 1 : 0.8, KSeconds).RealTime();
    Tween::Alpha(whole, isSelected ? 1 : 0.7, KSeconds).RealTime();
}

}  // namespace ui
