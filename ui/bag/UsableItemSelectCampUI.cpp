/*
 * Fills a row of the choice between camps. The offer's param1 is the camp and also the index into
 * KCampName, so it must lie within that table.
 */
#include "ui/bag/UsableItemSelectCampUI.h"

#include "config/tables/item_usable.pb.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "ui/widgets/ItemHero.h"

namespace ui {

using framework::XConsts;

COMPONENT(UsableItemSelectCampUI) {}

void UsableItemSelectCampUI::FillRow(const engine::Ref<engine::Node>& row, int index) {
    const int32_t camp = Record().param1(index);
    row->Need<ItemHero>("Item")->SetRandomHero(camp, Record().param2(index), 0);
    framework::Fill(row).Text("TextCamp", framework::GetString(XConsts::KCampName[camp]));
}

}  // namespace ui
