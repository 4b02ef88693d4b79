/*
 * Fills one row with a person's portrait, name and time away, and serves both the requests and the
 * search page, which differ in the button they need.
 */
#include "ui/friends/ItemFriendRequest.h"

#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/Plain.h"
#include "player/PlayerData.h"
#include "player/parts/Friends.h"
#include "player/parts/ServerTime.h"
#include "proto/Friends.pb.h"
#include "ui/widgets/ItemRolePortrait.h"

namespace ui {

using framework::GetString;
using player::PlayerData;

COMPONENT(ItemFriendRequest) {}

void ItemFriendRequest::SetData(const Msg::FriendRequest& who, TItemFriendRequestType type) {
    // A logout time of 0 means online and gets a fixed text. Otherwise the difference to the
    // server's clock is shown.
    const int32_t left = who.lastlogouttimestamp();
    const int32_t now = PlayerData::instance().serverTime->GetCurrentTimestamp();
    Need<ItemRolePortrait>("Portrait")->SetData(who);
    // The type picks exactly one button: accept for somebody who has asked, request for the
    // others. Both are set each time, so a reused row doesn't keep the button of its last person.
    framework::Fill(this)
        .Text("TextName", framework::Plain(who.name(), framework::KLongestName))
        .Text("TextOfflineTime",
              left ? player::AwayText(int64_t{now} - left) : GetString("UI_Online"))
        .Shown("BtnAccept", type == ERequest)
        .Shown("BtnRequest", type != ERequest);
}

}  // namespace ui
