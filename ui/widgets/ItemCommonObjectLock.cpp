/*
 * Wraps an ItemCommonObject and lays two independent marks over it, Mask and Lock. SetData fills
 * the item alone, so a reused cell needs SetMask and SetLock again. The tip hangs on Mask, not on
 * the item.
 */
#include "ui/widgets/ItemCommonObjectLock.h"

#include "engine/ui/Button.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"

namespace ui {

using framework::Fill;

COMPONENT(ItemCommonObjectLock) {}

void ItemCommonObjectLock::OnCreate() {
    Need<engine::Button>("Mask")->clicked.Add(
        this, [] { framework::TipsMgr::ShowTips(framework::GetString("UI_Received")); });
}

void ItemCommonObjectLock::SetData(const Msg::LootObject& obj) {
    Need<ItemCommonObject>("Item")->SetData(obj, true);
}

void ItemCommonObjectLock::SetMask(bool isMask) {
    Fill(this).Shown("Mask", isMask);
}

void ItemCommonObjectLock::SetLock(bool isLock) {
    Fill(this).Shown("Lock", isLock);
}

}  // namespace ui
