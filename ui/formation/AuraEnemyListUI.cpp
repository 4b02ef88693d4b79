#include "ui/formation/AuraEnemyListUI.h"

#include "ui/formation/ItemAura.h"

namespace ui {

COMPONENT(AuraEnemyListUI) {}

void AuraEnemyListUI::SetData(const player::AuraList& activeAura) {
    ItemAura::ShowAll(Need<engine::Node>("ObjGrid"), activeAura);
}

}  // namespace ui
