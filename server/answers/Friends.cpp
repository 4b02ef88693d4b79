// Friends among the People: who asks whom, and the gifts that go to and fro.
#include "server/answers/Friends.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "engine/core/Clock.h"
#include "proto/Heroes.pb.h"
#include "server/Answers.h"
#include "server/Chores.h"
#include "server/People.h"
#include "server/Purse.h"
#include "server/Quests.h"
#include "server/Unlocks.h"
#include "server/answers/Chat.h"
#include "server/answers/Mail.h"

using config::LuaFunc;

namespace server {
namespace {

// KMostRequests limits the requests that AskThePlayer lets pile up; KCoopGift is what one
// cooperation pays.
constexpr int KRecommended = 8, KMostRequests = 10, KMostFound = 10, KCoopGift = 5;

// HeroIdList serves as a plain list of numbers here; the ids in it are those of people.
const Kept<Msg::HeroIdList> asked("asked");  // ids of those whom the player has asked

// Points into the kept list, so callers change the friend himself; nullptr if there is no such
// friend. Don't hold it across a Remove on that list.
Msg::FriendInfo* FindFriend(Player& player, int64_t id) {
    for (auto& other : *friends(player).mutable_friendlist())
        if (other.fi().playerid() == id) return other.mutable_fi();
    return nullptr;
}

// Only the FriendInfo is kept; the person's own data are written anew each time.
Msg::FriendDetailInfo DetailOf(const Player& player, const Msg::FriendInfo& info) {
    Msg::FriendDetailInfo detail;
    PersonOf(player, info.playerid()).WriteTo(detail);
    *detail.mutable_fi() = info;
    return detail;
}

Msg::FriendRequest ShortOf(const Player& player, int64_t id) {
    Msg::FriendRequest somebody;
    PersonOf(player, id).WriteTo(somebody);
    return somebody;
}

bool HasAsked(Player& player, int64_t id) {  // the player
    auto& requests = friends(player).friendrequestlist();
    return std::ranges::count(requests, id, &Msg::FriendRequest::playerid) > 0;
}

// The other direction from HasAsked: here the player has asked and waits for an answer.
bool IsAsked(Player& player, int64_t id) {
    return std::ranges::count(asked(player).heroidlist(), id) > 0;
}

// Takes out all entries that match and keeps the order of the others; without a match nothing
// changes.
template <class Entries, class IsWanted>
void Remove(Entries* entries, const IsWanted& isWanted) {
    entries->erase(std::remove_if(entries->begin(), entries->end(), isWanted), entries->end());
}

// Makes a friend and clears requests in both directions, so that nobody is a friend and still
// waiting. It checks neither for room nor for an existing friendship; the callers do that.
Msg::FriendDetailInfo Befriend(Player& player, int64_t id) {
    Remove(friends(player).mutable_friendrequestlist(),
           [id](auto& request) { return request.playerid() == id; });
    Remove(asked(player).mutable_heroidlist(), [id](int64_t other) { return other == id; });
    auto& info = *friends(player).add_friendlist()->mutable_fi();
    info.set_playerid(id);
    info.set_giftstatus(Msg::EFriendGiftStatusType_NotSend);
    return DetailOf(player, info);
}

bool HasRoom(Player& player) {
    return friends(player).friendlist_size() < LuaFunc::instance().KMaxFriendNum;
}

// Somebody whom the player doesn't know yet, another one for each number.
int64_t Stranger(Player& player, uint32_t number) {
    // The remainder keeps the place within the KPeople people. Two numbers may still lead to the
    // same person, so callers have to expect repeats.
    const int64_t id = EqualAt(static_cast<int>(TraitOf(KFirstPerson, number) % KPeople));
    const bool isKnown = IsFriend(player, id) || HasAsked(player, id) || IsAsked(player, id);
    // 0 stands for nobody: whoever is a friend or has a request open in either direction is left
    // out.
    return isKnown ? 0 : id;
}

// The next ones come once all of these have been asked.
void Recommend(Player& player, google::protobuf::RepeatedPtrField<Msg::FriendRequest>& somebody) {
    // Goes through numbers 0 to 7, then 8 to 15 and so on, and stops after the first eight that
    // yield somebody. A list may thus be shorter than eight, and it stays empty if nobody is left.
    for (uint32_t number = 0; somebody.empty() && number < KPeople; number += KRecommended)
        for (uint32_t i = 0; i < KRecommended; ++i) {
            const int64_t id = Stranger(player, number + i);
            if (id && !std::ranges::count(somebody, id, &Msg::FriendRequest::playerid))
                *somebody.Add() = ShortOf(player, id);
        }
}

// With a span of 600, the seconds from 1200 to 1799 all give 2, so a choice made from it holds for
// the whole span.
uint32_t Number(int64_t span) {  // of this moment, counted in such spans
    return static_cast<uint32_t>(engine::Clock::UtcSeconds() / span);
}

}  // namespace

bool IsFriend(Player& player, int64_t id) {
    return FindFriend(player, id) != nullptr;
}

// ---------------------------------------------------------------- what the others do

constexpr int64_t KMinute = 60, KHour = 3600;

// Two of three accept; the others never answer.
BEAT(AnswerThePlayer, 20) {
    if (asked(player).heroidlist().empty() || !HasRoom(player)) return;
    const auto all = asked(player).heroidlist();  // whoever accepts leaves the list
    for (int64_t id : all) {
        // Those with remainder 0 stay on the list for good. Room is looked at again for each one,
        // since every acceptance takes a place.
        if (TraitOf(id, 11) % 3 == 0 || !HasRoom(player)) continue;
        Msg::NotifyNewFriend news;
        *news.mutable_fdi() = Befriend(player, id);
        player.Push(news);
    }
}

BEAT(SendGiftsToThePlayer, 10 * KMinute) {
    for (auto& other : *friends(player).mutable_friendlist()) {
        auto& info = *other.mutable_fi();
        // Relies on the order of the enum: a gift that waits, or any later state, keeps another
        // from being sent.
        const bool hasSent = info.giftstatus() >= Msg::EFriendGiftStatusType_CanRecieve;
        const auto mood = TraitOf(info.playerid(), Number(10 * KMinute));
        // The chance is one in twelve for each span that has passed: with 3 spans, moods 0, 1 and
        // 2 send. From 12 spans on, everybody who hasn't sent yet does.
        if (hasSent || mood % 12 >= static_cast<uint32_t>(spans)) continue;
        info.set_giftstatus(Msg::EFriendGiftStatusType_CanRecieve);
        Msg::NotifyObtainFriendGift news;
        news.set_playerid(info.playerid());
        player.Push(news);
    }
}

BEAT(AskThePlayer, 2 * KHour) {
    if (!IsOpen(player, Msg::EGameFunction_Friend)) return;
    // One try for each span, until KMostRequests are waiting.
    for (int i = 0; i < spans && friends(player).friendrequestlist_size() < KMostRequests; ++i) {
        // Adding i gives each try its own number. Whoever was added in an earlier try counts as
        // known and isn't added twice.
        const int64_t id = Stranger(player, Number(KMinute) + static_cast<uint32_t>(i));
        if (id == 0) continue;
        // The id is all that is kept of a request; ShortOf fills in the rest when it is shown.
        friends(player).add_friendrequestlist()->set_playerid(id);
        Msg::NotifyNewFriendRequest news;
        *news.mutable_fr() = ShortOf(player, id);
        player.Push(news);
    }
}

// One of the friends writes, now and then with something in the letter.
BEAT(WriteToThePlayer, 6 * KHour) {
    auto& all = friends(player).friendlist();
    // Without friends there is no sender, and the remainder below would divide by zero.
    if (all.empty() || !player.connection) return;
    // One number for the hour picks the sender, the title, the text and whether something is
    // enclosed.
    const uint32_t choice = TraitOf(KFirstPerson, Number(KHour));
    Msg::MailInfo letter;
    letter.set_senderid(
        all[static_cast<int>(choice % static_cast<uint32_t>(all.size()))].fi().playerid());
    letter.set_title(TalkAbout(player, "TALK_Title", choice));
    letter.set_content(TalkAbout(player, "TALK_Letter", choice));
    // Odd choices bring three gift points, even ones only the letter.
    if (choice % 2) *letter.add_attachlist() = Thing(Msg::EObject_FriendGift, 3);
    Deliver(player, letter);
}

// ---------------------------------------------------------------- friendships

ANSWER(GetFriendListR, GetFriendListA) {
    auto& kept = friends(player);
    for (auto& other : kept.friendlist()) *answer.add_friendlist() = DetailOf(player, other.fi());
    for (auto& other : kept.friendrequestlist())
        *answer.add_friendrequestlist() = ShortOf(player, other.playerid());
    Recommend(player, *answer.mutable_recommandfriendlist());
    *answer.mutable_chatblocklist() = kept.chatblocklist();
}

NOTICE(SyncRequestFriend) {
    const int64_t id = PersonOf(player, notice.playerid()).id;
    // Asking a friend, or the same person again, changes nothing. Otherwise the id waits here
    // until AnswerThePlayer comes by.
    if (!IsFriend(player, id) && !IsAsked(player, id)) asked(player).add_heroidlist(id);
}

NOTICE(SyncDeleteFriend) {
    Remove(friends(player).mutable_friendlist(),
           [&](auto& other) { return other.fi().playerid() == notice.playerid(); });
}

NOTICE(SyncDeleteAllFriendRequest) {
    friends(player).clear_friendrequestlist();
}

ANSWER(AcceptFriendRequestR, AcceptFriendRequestA) {
    // Only somebody whose request is waiting can be accepted; Befriend itself wouldn't notice the
    // difference.
    if (!HasAsked(player, request.playerid())) throw Refusal(Msg::ERR_FriendData);
    if (!HasRoom(player)) throw Refusal(Msg::ERR_FriendMaxNum);
    *answer.mutable_fdi() = Befriend(player, request.playerid());
}

// Who has just that name comes last: the client shows the last one.
ANSWER(SearchFriendR, SearchFriendA) {
    const auto& name = request.playername();
    // Judges the name in the form that is searched, so one of which nothing remains there is
    // refused as empty.
    if (AsSearched(name).empty()) throw Refusal(Msg::ERR_FriendSearchEmpty);
    for (int64_t id : PeopleNamed(name, KMostFound)) *answer.add_frlist() = ShortOf(player, id);
    if (answer.frlist().empty()) throw Refusal(Msg::ERR_SearchFriendNotFound);
}

// ---------------------------------------------------------------- gifts

NOTICE(SyncSendFriendGift) {
    int32_t sent = 0;
    for (int64_t id : notice.playeridlist()) {
        auto info = FindFriend(player, id);
        // Gifts from this same notice count as well: if 10 are allowed and 8 were sent before, two
        // more go out and the others are skipped.
        const bool isAllowed =
            player.info.friendgiftdailysent() + sent < LuaFunc::instance().KMaxFriendGiftSend;
        if (!info || info->issendgift() || !isAllowed) continue;
        // Marked at once, so an id that stands twice in the list counts only once.
        info->set_issendgift(true);
        ++sent;
    }
    // Without a gift sent, neither the day's count nor the quests are touched.
    if (sent == 0) return;
    player.info.set_friendgiftdailysent(player.info.friendgiftdailysent() + sent);
    Quests(player).Did(config::Deed::GiftsSent, {.count = sent});
}

// As many as the day still allows; each is one point.
ANSWER(RecieveFriendGiftR, RecieveFriendGiftA) {
    const int32_t left =
        LuaFunc::instance().KMaxFriendGiftReceive - player.info.friendgiftdailyreceived();
    if (left < 1) throw Refusal(Msg::ERR_FriendGiftReceiveLimit);
    for (int64_t id : request.playeridlist()) {
        auto info = FindFriend(player, id);
        const bool isWaiting = info && info->giftstatus() == Msg::EFriendGiftStatusType_CanRecieve;
        // Gifts beyond the day's limit keep their state and can be fetched later. If 20 are
        // allowed and 18 were received, two of five are taken.
        if (!isWaiting || answer.playeridlist_size() >= left) continue;
        // Changing the state right away keeps a repeated id from paying twice.
        info->set_giftstatus(Msg::EFriendGiftStatusType_Recieved);
        answer.add_playeridlist(id);
    }
    const int32_t count = answer.playeridlist_size();
    // The ids held no friend with a waiting gift, so there is nothing to pay.
    if (count == 0) throw Refusal(Msg::ERR_FriendData);
    answer.set_giftnum(count);
    Purse(player).Earn(Msg::EObject_FriendGift, count);
    player.info.set_friendgiftdailyreceived(player.info.friendgiftdailyreceived() + count);
}

ANSWER(FriendCooperationR, FriendCooperationA) {
    const int64_t now = engine::Clock::UtcSeconds();
    // Added in 64 bits, so the sum can't overflow an int32_t. The wait ends in the very second in
    // which now reaches it.
    if (now < int64_t{player.info.lastfriendcooptime()} + LuaFunc::instance().KFriendCoopCD)
        throw Refusal(Msg::ERR_FriendCoopInCD);
    Purse::Told told;
    Purse(player).Give({Thing(Msg::EObject_FriendGift, KCoopGift)}, &told);
    *answer.mutable_award() = told.at(0);
    // The wait begins only after the gift has been given, so a refusal by Purse doesn't start it.
    player.info.set_lastfriendcooptime(static_cast<int32_t>(now));
    answer.set_lastfriendcooptime(player.info.lastfriendcooptime());
}

}  // namespace server
