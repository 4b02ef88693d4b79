/*
 * Supplies the shared town form with the town kept by UIManager, or null while there is none, and
 * with the full list of buildings.
 */
#include "ui/city/UI_City3D.h"

#include "framework/UIManager.h"
#include "ui/city/Building.h"
#include "ui/city/City3D.h"

namespace ui {

COMPONENT(UI_City3D) {}

void UI_City3D::OnCreate() {
    TownUI::OnCreate();
    Draw(&UI_City3D::ShowSigns);
}

engine::Ref<City3D> UI_City3D::Town() const {
    const auto& town = framework::UIManager::instance().city3D;
    return town ? town->Get<City3D>() : nullptr;
}

const std::vector<Building>& UI_City3D::Buildings() const {
    return Building::All();
}

}  // namespace ui
