/*
 * Shows the player's friends and handles the gifts and the cooperation with them. ShowFriends
 * copies the friends into _friends and sorts them; the rows and their clicks then use positions in
 * that sorted copy. Gifts go out through the player's friends part, while receiving and
 * cooperating send their own requests and wait for the answers. ShowCooperation is drawn
 * separately and runs again when its countdown ends.
 */
#include "ui/friends/FriendList.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "config/Thing.h"
#include "framework/BaseUIForm.h"
#include "framework/Fill.h"
#include "framework/Plain.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Friends.h"
#include "player/parts/ServerTime.h"
#include "proto/Friends.pb.h"
#include "proto/Player.pb.h"
#include "ui/gains/GainObjectOneUI.h"
#include "ui/pvp/ShowPlayer.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/ItemRolePortrait.h"

namespace ui {

using namespace engine;
using namespace framework;
using config::LuaFunc;
using player::PlayerData;

COMPONENT(FriendList) {}

namespace {

// Who is there stands first, then who has left last.
bool ComesBefore(const Msg::FriendDetailInfo& one, const Msg::FriendDetailInfo& other) {
    // A logout time of 0 marks somebody who is online. Times of 300, 0 and 500 are thus ordered 0,
    // 500, 300. Two who are online compare as equal, which the sort needs in order to be
    // consistent.
    const bool isHere = one.lastlogouttimestamp() == 0, isOther = other.lastlogouttimestamp() == 0;
    if (isHere != isOther) return isHere;
    return one.lastlogouttimestamp() > other.lastlogouttimestamp();
}

std::string OutOf(const char* key, int64_t count, int32_t most) {
    // Gives, for example, the text for the key followed by ": 3/20".
    return fmt::format("{}: {}/{}", GetString(key), count, most);
}

}  // namespace

void FriendList::OnCreate() {
    _list = Need<RecyclingList>("Rows");
    _list->filled.Add(this, &FriendList::FillFriend);
    // The empty path stands for the row itself, so a tap beside the buttons opens the friend as
    // his portrait does.
    OnRowClick("Rows", "", &FriendList::ShowFriend);
    OnRowClick("Rows", "Portrait", &FriendList::ShowFriend);
    OnRowClick("Rows", "BtnSendGift", &FriendList::SendGift);
    OnRowClick("Rows", "BtnRecieveGift", &FriendList::ReceiveGift);
    OnClick("BtnReceiveAndSend", &FriendList::ReceiveAndSend);
    OnClick("BtnCoop", &FriendList::Cooperate);
    // When the wait is over, the button has to become usable without any news from the server, so
    // the display is worked out again.
    Need<Countdown>("TextCoopCD")->ended.Add(this, &FriendList::ShowCooperation);
    Draw(&FriendList::ShowFriends);
    Draw(&FriendList::ShowCooperation);
}

// ---------------------------------------------------------------- what it shows

void FriendList::ShowFriends() {
    auto& player = PlayerData::instance();
    _friends.clear();
    // Pointers are copied, not the records, and they keep a friend's data alive while a row may
    // still need it.
    for (auto& [id, who] : player.friends->FriendList) _friends.push_back(who);
    // Sorting comes before SetCount, since rows are filled by position. Being stable, it leaves
    // friends who compare as equal in the order of the source.
    std::ranges::stable_sort(_friends,
                             [](auto& one, auto& other) { return ComesBefore(*one, *other); });
    _list->SetCount(_friends.size());
    auto& script = LuaFunc::instance();
    Fill(this)
        .Shown("TextNobody", _friends.empty())
        .Text("TextFriendsNum",
              OutOf("UI_TotalFriends", std::ssize(_friends), script.KMaxFriendNum))
        .Text("TextFriendGiftSend",
              OutOf("UI_FriendGiftDailySend", player.PlayerInfo->friendgiftdailysent(),
                    script.KMaxFriendGiftSend));
}

void FriendList::FillFriend(Ref<Node> row, int index) {
    auto& who = *_friends[index];
    const int32_t left = who.lastlogouttimestamp();
    const int32_t now = PlayerData::instance().serverTime->GetCurrentTimestamp();
    // The status decides two things: NotSend hides the receive button, CanRecieve makes it usable,
    // and any other status shows it but disabled.
    const auto gift = who.fi().giftstatus();
    row->Need<ItemRolePortrait>("Portrait")->SetData(who);
    // The time away is the difference to the server's clock: left at 400 and now 1000 gives 600.
    // It is widened to 64 bits before subtracting. A friend who is online gets a fixed text and
    // the other background.
    Fill(row)
        .Text("TextName", Plain(who.name(), KLongestName))
        .Text("TextOfflineTime",
              left ? player::AwayText(int64_t{now} - left) : GetString("UI_On-line"))
        .Picture("", XConsts::KAtlasCommon,
                 left ? "限时活动2_列表灰背景" : "限时活动2_列表普通背景")
        .Usable("BtnSendGift", !who.fi().issendgift())
        .Shown("BtnRecieveGift", gift != Msg::EFriendGiftStatusType_NotSend)
        .Usable("BtnRecieveGift", gift == Msg::EFriendGiftStatusType_CanRecieve);
}

void FriendList::ShowCooperation() {
    auto& player = PlayerData::instance();
    const int64_t next = player.friends->NextCoopTime();
    // Ready from the very second on: with next at 100, a clock of 99 still waits and 100 is ready.
    // A time in the past is ready, too.
    const bool isReady = next - player.serverTime->GetCurrentTimestamp() < 1;
    Fill(this)
        .Usable("BtnCoop", isReady)
        .Shown("BtnCoop/RedDot", isReady)
        .Shown("TextCoopReady", isReady)
        .Shown("TextNextTime", !isReady)
        .Shown("TextCoopCD", !isReady)
        .Text("TextNextTime", GetString("UI_ShopRefresh") + ": ");
    // The countdown is started only while there is something to wait for.
    if (!isReady) Need<Countdown>("TextCoopCD")->SetEnd(next);
}

// ---------------------------------------------------------------- what the player does

void FriendList::ShowFriend(int index) {
    // This is only a part of a form, so the form around it is looked up for ShowPlayer.
    ShowPlayer(*Host().Above<BaseUIForm>(), _friends[index]->fi().playerid());
}

void FriendList::SendGift(int index) {
    auto& player = PlayerData::instance();
    // The limit is checked before sending: with 20 allowed, the one after the 20th gets the error
    // tip.
    if (player.PlayerInfo->friendgiftdailysent() >= LuaFunc::instance().KMaxFriendGiftSend)
        return TipsMgr::ShowErrTips(Msg::ERR_FriendGiftSendLimit);
    player.friends->SendGifts({_friends[index]->fi().playerid()});
}

Routine FriendList::ReceiveGift(int index) {
    co_await Receive({_friends[index]->fi().playerid()});
}

// What they send back at once is collected, too.
Routine FriendList::ReceiveAndSend() {
    auto& friends = *PlayerData::instance().friends;
    // Sending comes first and collecting second. If nobody is left to send to, or the sending
    // fails, only the tip is missing and the collecting goes on.
    const auto others = friends.WithoutGift();
    if (!others.empty() && friends.SendGifts(others))
        TipsMgr::ShowTips(GetString("UI_FriendSendSuccess"));
    // The pause leaves time for gifts in return to arrive. The list of givers is read after it,
    // not before, or those would be missed.
    co_await RealSeconds(0.2);
    co_await Receive(PlayerData::instance().friends->WithGiftForMe());
}

// The ids are taken by value, so the routine owns them while it waits. An empty list ends it
// without a request.
Routine FriendList::Receive(std::vector<int64_t> from) {
    if (from.empty()) co_return;
    Msg::RecieveFriendGiftR wish;
    wish.mutable_playeridlist()->Assign(from.begin(), from.end());
    auto end = co_await player::Answer<Msg::RecieveFriendGiftA>(wish);
    // The number shown is the one from the answer, which needn't equal the number of ids asked
    // for.
    if (end) TipsMgr::ShowObjectTips(config::Thing(Msg::EObject_FriendGift, end->giftnum()));
}

Routine FriendList::Cooperate() {
    auto end = co_await player::Answer<Msg::FriendCooperationA>(Msg::FriendCooperationR());
    // The player may have closed the form before the answer comes; then no window with the award
    // pops up over something else.
    if (end && IsStillOpen()) UIManager::instance().Show<GainObjectOneUI>()->SetData(end->award());
}

}  // namespace ui
