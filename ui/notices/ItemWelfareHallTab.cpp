/*
 * Fills a tab with a title and tells OnTabChange when its toggle goes on; going off is not passed
 * on. The title goes to both labels, one for each state of the toggle.
 */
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

void ItemWelfareHallTab::SetDataForNoticeBoardUI(const std::string& titleKey, bool isChosen) {
    for (auto label : {"On/Label", "Off/Label"})
        Need<Text>(label)->SetText(framework::GetString(titleKey));
    Need<Toggle>("")->SetOnSilently(isChosen);
}

}  // namespace ui
