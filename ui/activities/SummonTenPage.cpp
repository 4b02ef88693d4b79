/*
 * Draws a banner and one row for each entry in the result of the player's starter summons. It
 * keeps no state of its own: ShowCards collects the keys afresh each time it runs.
 */
#include "ui/activities/SummonTenPage.h"

#include "framework/FillRows.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/parts/Welfare.h"
#include "proto/PlayerRecords.pb.h"
#include "ui/activities/ItemTenSummon.h"
#include "ui/offers/Banner.h"

namespace ui {

using namespace engine;

COMPONENT(SummonTenPage) {}

void SummonTenPage::OnCreate() {
    Draw(&SummonTenPage::ShowCards);
}

void SummonTenPage::ShowCards() {
    ShowBanner(*this, _offer, framework::GetString("UI_RookieSummonTenTips"));
    const auto& summons = player::PlayerData::instance().welfare->StarterSummonInfo;
    std::vector<int32_t> cards;
    // A row gets its entry's key, not its position among the rows.
    for (auto& card : summons->result()) cards.push_back(card.key());
    framework::FillRows(
        Need<Node>("Cards"), "UIForm/ItemTenSummon", cards,
        [](const Ref<Node>& row, int32_t index) { row->Need<ItemTenSummon>("")->SetData(index); });
}

}  // namespace ui
