/*
 * Lists the records of the rookie check-in table, one row each, under a banner with two texts.
 * ShowDays sets the number of rows, and the row callback turns an index into a record's id.
 * Opening the page looks up the first day the player hasn't received and starts the list there.
 */
#include "ui/activities/RookieCheckInPage.h"

#include <algorithm>

#include "config/tables/CfgMgr.h"
#include "config/tables/rookie_checkin.pb.h"
#include "engine/ui/RecyclingList.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/parts/Welfare.h"
#include "ui/activities/ItemRookieCheckin.h"
#include "ui/offers/Banner.h"

namespace ui {

using namespace engine;
using player::PlayerData;

COMPONENT(RookieCheckInPage) {}

namespace {

// In table order. Rows and the opening position both count by this order, not by id.
const auto& Days() {
    return config::CfgMgr::GetTable<Config::rookie_checkin>()->records();
}

}  // namespace

void RookieCheckInPage::OnCreate() {
    Need<RecyclingList>("Days")->filled.Add(this, [](const Ref<Node>& row, int index) {
        row->Need<ItemRookieCheckin>("")->SetDataTable(Days()[index].id());
    });
    Draw(&RookieCheckInPage::ShowDays);
}

// At the first day that isn't taken.
void RookieCheckInPage::OnOpened() {
    const auto& received = PlayerData::instance().welfare->RookieCheckInReceived;
    // With the first two records received this gives index 2. With all received it gives the
    // record count, one past the last row.
    const auto next =
        std::ranges::find_if(Days(), [&](auto& day) { return !received.contains(day.id()); });
    Need<RecyclingList>("Days")->BeginWith(static_cast<int>(next - Days().begin()));
}

void RookieCheckInPage::ShowDays() {
    ShowBanner(*this, _offer,
               framework::GetString("UI_CheckInSevenDays") + "\n" +
                   framework::GetString("UI_RookieCheckInDesc"));
    Need<RecyclingList>("Days")->SetCount(static_cast<size_t>(Days().size()));
}

}  // namespace ui
