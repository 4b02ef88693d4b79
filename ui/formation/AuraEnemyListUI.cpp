/*
 * Lists the auras given to SetData, which keeps a copy and redraws; the step registered in
 * OnCreate fills the grid from it.
 */
#include "ui/formation/AuraEnemyListUI.h"

#include "ui/formation/ItemAura.h"

namespace ui {

COMPONENT(AuraEnemyListUI) {}

void AuraEnemyListUI::OnCreate() {
    BaseUIForm::OnCreate();
    Draw([this] { ItemAura::ShowAll(Need<engine::Node>("ObjGrid"), _activeAura); });
}

void AuraEnemyListUI::SetData(const player::AuraList& activeAura) {
    _activeAura = activeAura;
    Redraw();
}

}  // namespace ui
