/*
 * Shows the gift of one of the player's first days and claims it. The day serves as the config
 * record's id, as the number compared with the account's age and as the award id in the request.
 * Claim takes it from _day, so SetDataTable has to run first.
 */
#include "ui/activities/ItemRookieCheckin.h"

#include "config/AwardsOf.h"
#include "config/MessageExtend.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/rookie_checkin.pb.h"
#include "framework/GetString.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Welfare.h"
#include "proto/Activities.pb.h"
#include "ui/widgets/ClaimButton.h"
#include "ui/widgets/ClaimRow.h"

namespace ui {

using player::PlayerData;

COMPONENT(ItemRookieCheckin) {}

void ItemRookieCheckin::OnCreate() {
    OnClick<ClaimButton>("ReceiveBtn", &ItemRookieCheckin::Claim);
}

void ItemRookieCheckin::SetDataTable(int32_t day) {
    const auto gift = config::CfgMgr::GetRecordById<Config::rookie_checkin>(day);
    // Without a gift for the day, the row and _day keep their former values.
    if (!gift) return;
    _day = day;
    const auto& player = PlayerData::instance();
    const auto awards = config::AwardsOf(*gift);
    // The row is named after the first award, so a gift must have at least one.
    const auto& award = awards.front();
    // Missed days stay open: on day 3 the second flag is true for days 1 to 3 and false for day 4.
    Need<ClaimRow>("")->SetData(
        framework::GetString("UI_DayNum", day),
        config::MessageExtend::GetObjectName(award.objtype(), award.param1(), award.param2(),
                                             award.param3()),
        awards,
        player::AwardStateOf(player.welfare->RookieCheckInReceived.contains(day),
                             player.serverTime->GetDayFromCreate() >= day));
}

engine::Routine ItemRookieCheckin::Claim() {
    Msg::ReceiveRookieCheckInR wish;
    wish.set_awardid(_day);
    const auto end = co_await player::Answer<Msg::ReceiveRookieCheckInA>(wish);
    if (end) player::Screens::Current().ShowGained(end->awardlist());
}

}  // namespace ui
