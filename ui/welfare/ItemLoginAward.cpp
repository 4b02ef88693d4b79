/*
 * Draws one gift cell for two kinds of lists, daily check-ins and rookie awards. Each SetData
 * works out from the player's progress whether its gift is taken or next, and Show draws that
 * state.
 */
#include "ui/welfare/ItemLoginAward.h"

#include "config/AwardsOf.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/login_award.pb.h"
#include "config/tables/rookie_award.pb.h"
#include "framework/Fill.h"
#include "player/PlayerData.h"
#include "player/parts/ServerTime.h"
#include "proto/Player.pb.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/ItemCommonObject.h"

namespace ui {

using player::PlayerData;

COMPONENT(ItemLoginAward) {}

void ItemLoginAward::SetData(int32_t list, int32_t day) {
    // The id joins list and day: list 2, day 3 is 203. Days have to stay below 100 to keep lists
    // apart.
    const auto gift = config::CfgMgr::GetRecordById<Config::login_award>(list * 100 + day);
    if (!gift) return;
    const auto& info = *PlayerData::instance().PlayerInfo;
    const auto& gifts = info.loginaward();
    const bool isTaken = gifts.awardrecieved() >= day;
    Show(config::AwardsOf(*gift).front(), isTaken, !isTaken && gifts.awardcanrecieve() >= day);
    // With 2 gifts received and 3 open, days 1 and 2 are taken, 3 is next and 4 gets the
    // countdown. This has to follow Show, which hides ObjTime.
    if (day != gifts.awardcanrecieve() + 1) return;
    framework::Fill(this).Shown("ObjTime", true);
    Need<Countdown>("ObjTime")->SetEnd(PlayerData::instance().serverTime->NextDay());
}

void ItemLoginAward::SetData(const Config::rookie_award_Record& gift) {
    const int32_t next = PlayerData::instance().PlayerInfo->rookieaward().awardindex();
    Show(config::AwardsOf(gift).front(), gift.id() < next, gift.id() == next);
}

void ItemLoginAward::Show(const Msg::LootObject& award, bool isTaken, bool isNext) {
    auto item = Need<ItemCommonObject>("Award");
    item->SetData(award, true);
    item->SetGrey(isTaken);
    framework::Fill(this)
        .Shown("ImgRecieved", isTaken)
        .Shown("ImgCanRecieve", isNext)
        .Shown("ObjTime", false);
}

}  // namespace ui
