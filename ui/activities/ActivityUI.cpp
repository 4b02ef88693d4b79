#include "ui/activities/ActivityUI.h"

#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "player/PlayerData.h"
#include "player/parts/Welfare.h"
#include "proto/PlayerRecords.pb.h"
#include "ui/activities/ItemTenSummon.h"

namespace ui {

using namespace engine;
using framework::NotificationMsg;

COMPONENT(ActivityUI) {}

void ActivityUI::OnCreate() {
    BaseUIForm::OnCreate();
    Draw(&ActivityUI::RefreshSummonTenData, {NotificationMsg::StarterSummonChange});
}

void ActivityUI::RefreshSummonTenData() {
    auto& welfare = *player::PlayerData::instance().welfare;
    std::vector<int32_t> cards;
    if (welfare.IsStarterTenSummonShow())
        for (int32_t i = 1; i <= welfare.StarterSummonInfo->result_size(); ++i) cards.push_back(i);
    framework::FillRows(
        Need<Node>("Cards"), "UIForm/ItemTenSummon", cards,
        [](Ref<Node> row, int32_t index) { row->Need<ItemTenSummon>("")->SetData(index); });
    framework::Fill(this).Shown("None", cards.empty());
}

}  // namespace ui
