/*
 * Keeps friends, requests and recommendations by player id, and moves people between them: a new
 * friend is struck from the other two, a new request from the recommendations. The player's wishes
 * go out through Tell and change the local lists just when it succeeds, while Accept waits for the
 * server's answer. The handlers at the end bring in what the server sends and go through the same
 * Add and Delete methods, so the lists follow one set of rules. Three free functions turn seconds
 * into a short text of time passed.
 */
#include "player/parts/Friends.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "framework/GetString.h"
#include "player/Ask.h"
#include "player/Change.h"
#include "player/Deeds.h"
#include "player/Numbers.h"
#include "player/Pushes.h"
#include "player/Tell.h"
#include "player/parts/Bag.h"
#include "player/parts/Chat.h"
#include "player/parts/Unlocks.h"
#include "proto/Friends.pb.h"
#include "proto/Player.pb.h"

namespace player {
void Friends::SetFriendList(const Msg::GetFriendListA& msg) {
    // The answer replaces the lists as a whole, so who isn't in it is gone.
    FriendList.Clear();
    FriendRequest.Clear();
    FriendRecommand.Clear();
    for (auto& fdi : msg.friendlist()) AddFriend(fdi);
    for (auto& fr : msg.friendrequestlist()) AddFriendRequest(fr);
    for (auto& fr : msg.recommandfriendlist()) AddFriendRecommand(fr);
    // The blocked players come with the same answer but belong to the chat, whose list is replaced
    // too.
    PlayerData::instance().chat->ChatBlockList = {msg.chatblocklist().begin(),
                                                  msg.chatblocklist().end()};
}

// Who is one by now neither asks nor is recommended.
void Friends::AddFriend(const Msg::FriendDetailInfo& fdi) {
    DeleteFriendRequest(fdi.fi().playerid());
    DeleteFriendRecommand(fdi.fi().playerid());
    // The list gets a copy of its own, so it doesn't depend on the message's lifetime.
    FriendList.Set(fdi.fi().playerid(), std::make_shared<Msg::FriendDetailInfo>(fdi));
}

void Friends::AddFriendRequest(const Msg::FriendRequest& fr) {
    DeleteFriendRecommand(fr.playerid());
    FriendRequest.Set(fr.playerid(), std::make_shared<Msg::FriendRequest>(fr));
}

void Friends::AddFriendRecommand(const Msg::FriendRequest& fr) {
    FriendRecommand.Set(fr.playerid(), std::make_shared<Msg::FriendRequest>(fr));
}

// Success just takes the player off the recommendations. He enters FriendList when the server
// reports him as a friend.
bool Friends::Befriend(int64_t playerID) {
    Msg::SyncRequestFriend notice;
    notice.set_playerid(playerID);
    if (!Tell(notice)) return false;
    DeleteFriendRecommand(playerID);
    return true;
}

bool Friends::Unfriend(int64_t playerID) {
    Msg::SyncDeleteFriend notice;
    notice.set_playerid(playerID);
    // When the notice can't be sent the friend stays in the list, so the caller can try again.
    if (!Tell(notice)) return false;
    DeleteFriend(playerID);
    return true;
}

// The daily limit isn't tested here; WithoutGift keeps to it when it picks the ids.
bool Friends::SendGifts(const std::vector<int64_t>& friends) {
    Msg::SyncSendFriendGift notice;
    notice.mutable_playeridlist()->Assign(friends.begin(), friends.end());
    if (!Tell(notice)) return false;
    auto& player = PlayerData::instance();
    const auto count = static_cast<int32_t>(friends.size());
    for (int64_t id : friends)
        if (auto who = FriendList.Get(id)) Change(who).mutable_fi()->set_issendgift(true);
    // Counted by the ids that were sent, the same number that the deed gets. WithoutGift subtracts
    // this total from the limit.
    Change(player.PlayerInfo)
        .set_friendgiftdailysent(player.PlayerInfo->friendgiftdailysent() + count);
    Did(Deed::GiftsSent, {.count = count});
    return true;
}

bool Friends::DeleteAllRequests() {
    if (!Tell(Msg::SyncDeleteAllFriendRequest())) return false;
    FriendRequest.Clear();
    return true;
}

std::vector<int64_t> Friends::WithoutGift() const {
    // May be 0 or below, and then nobody is picked, because std::ssize is signed and compares
    // properly with a negative number. With a limit of 20 and 18 sent, the first two friends
    // without a gift are taken.
    const int64_t left = int64_t{config::LuaFunc::instance().KMaxFriendGiftSend} -
                         PlayerData::instance().PlayerInfo->friendgiftdailysent();
    std::vector<int64_t> without;
    for (auto& [id, who] : FriendList)
        if (std::ssize(without) < left && !who->fi().issendgift()) without.push_back(id);
    return without;
}

std::vector<int64_t> Friends::WithGiftForMe() const {
    std::vector<int64_t> with;
    // Lists each waiting gift without regard to the daily limit; CheckFriend is the one that looks
    // at it.
    for (auto& [id, who] : FriendList)
        if (who->fi().giftstatus() == Msg::EFriendGiftStatusType_CanRecieve) with.push_back(id);
    return with;
}

// The server refuses what can't be any more: that request goes, too.
engine::RoutineOf<bool> Friends::Accept(int64_t playerID) {
    Msg::AcceptFriendRequestR wish;
    wish.set_playerid(playerID);
    auto end = co_await Answer<Msg::AcceptFriendRequestA>(wish);
    // Just the refusal is dealt with here. On success the handler of AcceptFriendRequestA adds the
    // friend, and AddFriend strikes the request.
    if (end.Err()) {
        DeleteFriendRequest(playerID);
    }
    co_return static_cast<bool>(end);
}

// A point in time, not a remaining wait. The last time is widened first so that adding the
// cooldown can't overflow 32 bits.
int64_t Friends::NextCoopTime() const {
    return int64_t{PlayerData::instance().PlayerInfo->lastfriendcooptime()} +
           config::LuaFunc::instance().KFriendCoopCD;
}

bool Friends::CheckFriend() const {
    auto& player = PlayerData::instance();
    // A waiting gift alone isn't enough: the function must be unlocked and the day's limit for
    // receiving not yet reached.
    return player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_Friend) &&
           player.PlayerInfo->friendgiftdailyreceived() <
               config::LuaFunc::instance().KMaxFriendGiftReceive &&
           std::ranges::any_of(FriendList, [](auto& entry) {
               return entry.second->fi().giftstatus() == Msg::EFriendGiftStatusType_CanRecieve;
           });
}

AwayTime AwayFor(int64_t seconds) {
    constexpr int64_t KMinute = 60, KHour = 60 * KMinute, KDay = 24 * KHour;
    // Anything under a minute counts as one minute and anything over three days as three days, so
    // the count is at least 1 and the value fits into 32 bits.
    const auto away = static_cast<int32_t>(std::clamp<int64_t>(seconds, KMinute, 3 * KDay));
    // The bounds are exclusive and the division rounds down: 5400 seconds give 1 Hour, exactly
    // 3600 still give 60 Minute, and exactly one day gives 24 Hour.
    if (away > KDay) return {static_cast<int32_t>(away / KDay), "Day"};
    if (away > KHour) return {static_cast<int32_t>(away / KHour), "Hour"};
    return {static_cast<int32_t>(away / KMinute), "Minute"};
}

std::string AwayText(int64_t seconds) {
    const auto [count, unit] = AwayFor(seconds);
    // The unit becomes part of a text key, such as UI_Hour, so the words in AwayFor can't be
    // changed without the keys.
    return fmt::format("{}{}{}", count, seconds > 60 ? " " : "",
                       framework::GetString(fmt::format("UI_{}", unit)));
}

std::string AgoText(int64_t seconds) {
    const auto [count, unit] = AwayFor(seconds);
    // Here the key is of the form UI_HoursAgo, and the count goes to GetString to be filled in.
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

ACCEPTED(AcceptFriendRequestA) {
    MyFriends().AddFriend(msg.fdi());
}

ACCEPTED(RecieveFriendGiftA) {
    auto& player = PlayerData::instance();
    player.bag->GainObject(Msg::EObject_FriendGift, msg.giftnum(),
                           Msg::EObjectSourceType_FriendSend);
    // Raised by the number of gift points, not by the number of senders; CheckFriend compares this
    // total with the limit.
    Change(player.PlayerInfo)
        .set_friendgiftdailyreceived(
            Counted(player.PlayerInfo->friendgiftdailyreceived(), msg.giftnum()));
    for (int64_t id : msg.playeridlist())
        if (auto sender = MyFriends().FriendList.Get(id))
            Change(sender).mutable_fi()->set_giftstatus(Msg::EFriendGiftStatusType_Recieved);
}

ACCEPTED(FriendCooperationA) {
    auto& player = PlayerData::instance();
    player.bag->GainObject(msg.award(), Msg::EObjectSourceType_FriendSend, true);
    // The time is the server's, and NextCoopTime reckons the cooldown from it.
    Change(player.PlayerInfo).set_lastfriendcooptime(msg.lastfriendcooptime());
}

PUSH(NotifyNewFriendRequest) {
    MyFriends().AddFriendRequest(msg.fr());
}

PUSH(NotifyNewFriend) {
    MyFriends().AddFriend(msg.fdi());
}

PUSH(NotifyDeleteFriend) {
    MyFriends().DeleteFriend(msg.playerid());
}

PUSH(NotifyObtainFriendGift) {
    // From now on WithGiftForMe lists the sender, until RecieveFriendGiftA marks the gift as
    // received. A player who isn't in the list is ignored.
    if (auto sender = MyFriends().FriendList.Get(msg.playerid()))
        Change(sender).mutable_fi()->set_giftstatus(Msg::EFriendGiftStatusType_CanRecieve);
}

}  // namespace player
