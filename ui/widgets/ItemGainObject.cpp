/*
 * Passes false so that the cell leaves out its own number, then writes it beside the cell.
 */
#include "ui/widgets/ItemGainObject.h"

#include "framework/Fill.h"
#include "framework/GetString.h"

namespace ui {

COMPONENT(ItemGainObject) {}

void ItemGainObject::SetData(const Msg::LootObject& obj) {
    Need<ItemCommonObject>("Item")->SetData(obj, false);
    framework::Fill(this).Text("TextNum", "x" + framework::Number(obj.num()));
}

}  // namespace ui
