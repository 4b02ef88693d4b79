/*
 * Calls OnTabChange when the tab is switched on, and puts one title on both its looks.
 */
#include "boot/ItemWelfareHallTab.h"

#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"

namespace boot {

using namespace engine;

COMPONENT(ItemWelfareHallTab) {}

void ItemWelfareHallTab::OnCreate() {
    Need<Toggle>("")->changed.Add(this, [this](bool on) {
        if (on) OnTabChange();
    });
}

void ItemWelfareHallTab::SetDataForNoticeBoardUI(const std::string& titleKey) {
    _noticeTitle = titleKey;
    Need<Text>("On/Label")->SetKey(titleKey);
    Need<Text>("Off/Label")->SetKey(titleKey);
}

void ItemWelfareHallTab::Choose() {
    auto toggle = Need<Toggle>("");
    // A toggle that is on already has no change to report, so the call is made here; otherwise
    // SetOn brings it through the handler from OnCreate.
    if (toggle->IsOn()) OnTabChange();
    toggle->SetOn(true);
}

}  // namespace boot
