/*
 * Shows a worn piece or an empty place, with _equipID at 0 for empty. SetEquip clears the red
 * points, so ShowRedPoint has to come after it.
 */
#include "ui/widgets/EquipSlot.h"

#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "proto/Records.pb.h"
#include "ui/widgets/ItemEquip.h"

namespace ui {

using framework::Fill;
using framework::XConsts;

COMPONENT(EquipSlot) {}

void EquipSlot::SetType(Msg::TEquipLocationType locType) {
    _locType = locType;
    // Other types keep the picture they have, since its name is built from the number.
    if (locType >= Msg::EEquipLocationType_Weapon && locType <= Msg::EEquipLocationType_Trinket)
        Fill(this).Picture("Icon", XConsts::KAtlasCommon,
                           "英雄详情_装备图标" + std::to_string(locType));
}

void EquipSlot::SetEquip(int32_t equipID) {
    auto item = Need<ItemEquip>("Item");
    item->SetData(equipID, 0);
    if (item->EquipID() != equipID) return SetEmpty();  // newer than the tables
    _equipID = equipID;
    item->ShowRedPoint(false);
    Fill(this).Shown("Item", true).Shown("RedPoint", false);
}

void EquipSlot::SetEmpty() {
    _equipID = 0;
    Fill(this).Shown("Item", false);
}

void EquipSlot::ShowRedPoint(bool isShow) {
    // The slot's own mark is for an empty place; over a worn piece the item's mark serves.
    Fill(this).Shown("RedPoint", isShow && isEmpty());
    Need<ItemEquip>("Item")->ShowRedPoint(isShow);
}

}  // namespace ui
