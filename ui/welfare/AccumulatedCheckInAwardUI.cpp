/*
 * Lists the gifts for accumulated check-ins and claims them one at a time. OnOpen chooses and
 * sorts the gifts into _gifts, ShowGifts makes a row for each in that order, and Take uses the
 * clicked row's index to find the gift again. The rows and _gifts therefore have to stay in step.
 */
#include "ui/welfare/AccumulatedCheckInAwardUI.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "framework/FillRows.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Welfare.h"
#include "proto/Activities.pb.h"
#include "proto/Player.pb.h"
#include "ui/welfare/ItemAccumulatedCheckInAward.h"
#include "ui/widgets/Countdown.h"

namespace ui {

using namespace engine;
using player::PlayerData;

COMPONENT(AccumulatedCheckInAwardUI) {}

void AccumulatedCheckInAwardUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnRowClick("Gifts", "ReceiveBtn/BtnClaim", &AccumulatedCheckInAwardUI::Take);
    Draw(&AccumulatedCheckInAwardUI::ShowGifts);
}

void AccumulatedCheckInAwardUI::OnOpen() {
    BaseUIForm::OnOpen();
    const auto& player = PlayerData::instance();
    const auto& taken = player.welfare->AccumulatedCheckInStatus;
    _gifts.clear();
    // Gifts without an entry in the player's status are left out.
    for (auto& gift : player.GameConf->accumulatedcheckinaward())
        if (taken.Has(gift.key())) _gifts.push_back(gift.key());
    // Sorts by status first and by days within one status: with 7 at status 1 and 14 and 21 at
    // status 0, the order is 14, 21, 7.
    std::ranges::sort(_gifts, {}, [&](int32_t days) { return std::pair(taken.Get(days), days); });
}

void AccumulatedCheckInAwardUI::ShowGifts() {
    const auto& info = *PlayerData::instance().PlayerInfo;
    framework::FillRows(Need<Node>("Gifts"), "UIForm/ItemAccumulatedCheckInAward", _gifts,
                        [](const Ref<Node>& row, int32_t days) {
                            row->Need<ItemAccumulatedCheckInAward>("")->SetData(days);
                        });
    Need<Countdown>("TimeText")
        ->SetEnd(info.lastaccumulatedcheckinat() +
                 config::LuaFunc::instance().KAccumulatedCheckInDuration *
                     int64_t{player::ServerTime::KSecondsOfDay});
}

Routine AccumulatedCheckInAwardUI::Take(int index) {
    Msg::GetAccumulatedCheckInAwardR wish;
    wish.set_day(_gifts[index]);
    // Too few check-ins are answered with a tip here, without asking the server.
    if (PlayerData::instance().PlayerInfo->accumulatedcheckintimes() < wish.day())
        co_return framework::TipsMgr::ShowTips(
            framework::GetString("UI_AddUpCheckInTimesNotEnough", wish.day()));
    const auto end = co_await player::Answer<Msg::GetAccumulatedCheckInAwardA>(wish);
    if (end) framework::TipsMgr::ShowObjectTips(end->awardlist());
}

}  // namespace ui
