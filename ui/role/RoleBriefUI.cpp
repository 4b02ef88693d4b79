/*
 * Shows the player's own unit, its header and its stars, in a popup; Show does the drawing and
 * leaves it out while there is no unit.
 */
#include "ui/role/RoleBriefUI.h"

#include "player/PlayerData.h"
#include "player/units/HeroData.h"
#include "ui/heroes/HeroHeader.h"
#include "ui/widgets/ItemStarH.h"

namespace ui {

COMPONENT(RoleBriefUI) {}

void RoleBriefUI::OnCreate() {
    BaseUIForm::OnCreate();
    Draw(&RoleBriefUI::Show);
}

void RoleBriefUI::Show() {
    const auto& role = player::PlayerData::instance().RoleHero;
    if (!role) return;
    Need<HeroHeader>("")->SetData(role);
    Need<ItemStarH>("Stars")->SetStar(role->Star());
}

}  // namespace ui
