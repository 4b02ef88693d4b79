#include "ui/notices/ItemWelfareHallTab.h"

#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "framework/GetString.h"

namespace ui {

using namespace engine;

COMPONENT(ItemWelfareHallTab) {}

void ItemWelfareHallTab::OnCreate() {
    Need<Toggle>("")->changed.Add(this, [this](bool on) {
        if (on) OnTabChange();
    });
}

void ItemWelfareHallTab::SetDataForNoticeBoardUI(const std::string& titleKey) {
    _noticeTitle = titleKey;
    for (auto label : {"On/Label", "Off/Label"})
        Need<Text>(label)->SetText(framework::GetString(titleKey));
}

void ItemWelfareHallTab::Choose() {
    auto toggle = Need<Toggle>("");
    if (toggle->IsOn()) OnTabChange();
    toggle->SetOn(true);
}

}  // namespace ui
