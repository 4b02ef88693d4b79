#include "player/parts/Friends.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "framework/GetString.h"
#include "player/Change.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Tell.h"
#include "player/parts/Chat.h"
#include "player/parts/Unlocks.h"
#include "proto/Friends.pb.h"
#include "proto/Player.pb.h"

namespace player {
namespace {

// Which list of friends a screen has to renew.
enum List { OfFriends = 0, OfRecommended = 1, OfRequests = 2 };

void PostFriends(List list) {
    Post(NotificationMsg::FriendInfoChange, framework::EventOneInt(list));
    Post(NotificationMsg::RPFriend);
}

}  // namespace

void Friends::SetFriendList(const Msg::GetFriendListA& msg) {
    for (auto& fdi : msg.friendlist()) AddFriend(fdi);
    for (auto& fr : msg.friendrequestlist()) AddFriendRequest(fr);
    for (auto& fr : msg.recommandfriendlist()) AddFriendRecommand(fr);
    PlayerData::instance().chat->ChatBlockList.insert(msg.chatblocklist().begin(),
                                                      msg.chatblocklist().end());
}

void Friends::AddFriend(const Msg::FriendDetailInfo& fdi) {
    FriendList.Set(fdi.fi().playerid(), std::make_shared<Msg::FriendDetailInfo>(fdi));
}

void Friends::AddFriendRequest(const Msg::FriendRequest& fr) {
    FriendRequest.Set(fr.playerid(), std::make_shared<Msg::FriendRequest>(fr));
}

void Friends::AddFriendRecommand(const Msg::FriendRequest& fr) {
    FriendRecommand.Set(fr.playerid(), std::make_shared<Msg::FriendRequest>(fr));
}

bool Friends::Befriend(int64_t playerID) {
    Msg::SyncRequestFriend notice;
    notice.set_playerid(playerID);
    if (!Tell(notice)) return false;
    DeleteFriendRecommand(playerID);
    PostFriends(OfRecommended);
    return true;
}

bool Friends::Unfriend(int64_t playerID) {
    Msg::SyncDeleteFriend notice;
    notice.set_playerid(playerID);
    if (!Tell(notice)) return false;
    DeleteFriend(playerID);
    PostFriends(OfFriends);
    return true;
}

bool Friends::CheckFriend() const {
    auto& player = PlayerData::instance();
    return player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_Friend) &&
           player.PlayerInfo->friendgiftdailyreceived() <
               config::LuaFunc::instance().KMaxFriendGiftReceive &&
           std::ranges::any_of(FriendList, [](auto& entry) {
               return entry.second->fi().giftstatus() == Msg::EFriendGiftStatusType_CanRecieve;
           });
}

AwayTime AwayFor(int64_t seconds) {
    constexpr int64_t KMinute = 60, KHour = 60 * KMinute, KDay = 24 * KHour;
    const auto away = static_cast<int32_t>(std::clamp<int64_t>(seconds, KMinute, 3 * KDay));
    if (away > KDay) return {static_cast<int32_t>(away / KDay), "Day"};
    if (away > KHour) return {static_cast<int32_t>(away / KHour), "Hour"};
    return {static_cast<int32_t>(away / KMinute), "Minute"};
}

std::string AwayText(int64_t seconds) {
    const auto [count, unit] = AwayFor(seconds);
    return fmt::format("{}{}{}", count, seconds > 60 ? " " : "",
                       framework::GetString(fmt::format("UI_{}", unit)));
}

std::string AgoText(int64_t seconds) {
    const auto [count, unit] = AwayFor(seconds);
    return framework::GetString(fmt::format("UI_{}sAgo", unit), count);
}

// ---------------------------------------------------------------- what the server tells

namespace {

Friends& MyFriends() {
    return *PlayerData::instance().friends;
}

}  // namespace

ACCEPTED(GetFriendListA) {
    MyFriends().SetFriendList(msg);
}

PUSH(NotifyNewFriendRequest) {
    MyFriends().AddFriendRequest(msg.fr());
    PostFriends(OfRequests);
}

PUSH(NotifyNewFriend) {
    MyFriends().AddFriend(msg.fdi());
    PostFriends(OfFriends);
}

PUSH(NotifyDeleteFriend) {
    MyFriends().DeleteFriend(msg.playerid());
    PostFriends(OfFriends);
}

PUSH(NotifyObtainFriendGift) {
    if (auto sender = MyFriends().FriendList.Get(msg.playerid()))
        Change(sender).mutable_fi()->set_giftstatus(Msg::EFriendGiftStatusType_CanRecieve);
    PostFriends(OfFriends);
}

}  // namespace player
