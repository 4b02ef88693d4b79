/*
 * Shows the item's offers as awards to choose from, with details behind "BtnInfo". The row's index
 * is the index into AwardsOf and also the choice that ChoiceUI sends.
 */
#include "ui/bag/UsableItemSelectHeroUI.h"

#include "config/AwardsOf.h"
#include "config/tables/item_usable.pb.h"
#include "framework/UIManager.h"
#include "ui/widgets/ItemCommonObject.h"

namespace ui {

COMPONENT(UsableItemSelectHeroUI) {}

void UsableItemSelectHeroUI::OnCreate() {
    ChoiceUI::OnCreate();
    OnRowClick("Gird", "BtnInfo", [this](int index) {
        framework::UIManager::instance().OnItemClicked(config::AwardsOf(Record())[index]);
    });
}

void UsableItemSelectHeroUI::FillRow(const engine::Ref<engine::Node>& row, int index) {
    row->Need<ItemCommonObject>("Item")->SetData(config::AwardsOf(Record())[index], true);
}

}  // namespace ui
