/*
 * Lays out a portrait card for each unit of the left side, sorted by place, and shrinks the row
 * when it grows too long.
 */
#include "ui/hub/fight/Fighters.h"

#include <algorithm>

#include "battle/FightManager.h"
#include "framework/FillRows.h"
#include "ui/hub/fight/ItemBattlePortraitNew.h"

namespace ui {

using namespace engine;

COMPONENT(Fighters) {}

constexpr float KFullSize = 5;  // so many stand side by side; more are smaller

void Fighters::ShowFighters() {
    auto units = battle::FightManager::instance().left.Units();
    std::ranges::sort(units, {}, &battle::Hero::CurLocation);
    framework::FillRows(&Host(), "UIForm/ItemBattlePortraitNew", units,
                        [](const Ref<Node>& card, battle::Hero* unit) {
                            card->Need<ItemBattlePortraitNew>("")->SetData(*unit);
                        });
    // Eight units give 5 / 8 = 0.625; up to five keep full size. With none the float division
    // gives infinity, and the cap makes it 1.
    Host().SetLocalScale(std::min(KFullSize / static_cast<float>(units.size()), 1.f));
}

}  // namespace ui
