/*
 * Shows the daily check-in gifts of the player's current list and claims the next one. ShowGifts
 * draws everything from two counters in the player's data, gifts received and gifts open to
 * receive, and CheckIn asks for the one after the last received. The page keeps no progress of its
 * own.
 */
#include "ui/welfare/LoginAwardPage.h"

#include <numeric>

#include "config/LuaFunc.h"
#include "framework/BaseUIForm.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/GetString.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Welfare.h"
#include "proto/Activities.pb.h"
#include "proto/Player.pb.h"
#include "ui/offers/Banner.h"
#include "ui/welfare/ItemLoginAward.h"

namespace ui {

using namespace engine;
using framework::GetString;
using player::PlayerData;

COMPONENT(LoginAwardPage) {}

void LoginAwardPage::OnCreate() {
    OnClick("CIBtn", &LoginAwardPage::CheckIn);
    OnClick("BtnAddUp", [] { framework::BaseUIForm::OpenUIForm("AccumulatedCheckInAwardUI"); });
    Draw(&LoginAwardPage::ShowGifts);
}

void LoginAwardPage::ShowGifts() {
    const auto& player = PlayerData::instance();
    const auto& gifts = player.PlayerInfo->loginaward();
    const int32_t all = config::LuaFunc::instance().KLoginAwardNumEveryList;
    // With 2 received and 3 open there is a gift to take; at 3 and 3 the button changes its label
    // and can't be used.
    const bool isReady = gifts.awardrecieved() < gifts.awardcanrecieve();
    ShowBanner(*this, _offer,
               config::Format("<color=#E1FF57>{0}</color>/{1}", gifts.awardrecieved(), all));
    std::vector<int32_t> days(all);
    // Days count from 1, as ItemLoginAward builds a record id from them and compares them with the
    // counters.
    std::iota(days.begin(), days.end(), 1);
    framework::FillRows(Need<Node>("Gifts"), "UIForm/ItemLoginAward", days,
                        [&](const Ref<Node>& row, int32_t day) {
                            row->Need<ItemLoginAward>("")->SetData(gifts.awardlistid(), day);
                        });
    framework::Fill(this)
        .Shown("BtnAddUp/RedDot", player.welfare->CheckAccumulatedCheckInAward())
        .Text("CIBtn/Label", GetString(isReady ? "UI_LoginAward" : "UI_LoginAwardReceived"))
        .Usable("CIBtn", isReady);
}

Routine LoginAwardPage::CheckIn() {
    Msg::RecieveLoginAwardR wish;
    // Each click asks for a single gift, so a player with two open ones has to check in twice.
    wish.set_index(PlayerData::instance().PlayerInfo->loginaward().awardrecieved() + 1);
    const auto end = co_await player::Answer<Msg::RecieveLoginAwardA>(wish);
    // The gift is shown only after a successful answer; the counters aren't touched here.
    if (end) player::Screens::Current().ShowGained({end->award()});
}

}  // namespace ui
