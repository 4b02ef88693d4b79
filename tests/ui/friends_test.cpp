// Friends, requests and the gifts between them.
#include "player/parts/Friends.h"

#include "config/LuaFunc.h"
#include "engine/core/Clock.h"
#include "engine/ui/InputField.h"
#include "proto/Player.pb.h"
#include "server/People.h"
#include "server/answers/Friends.h"
#include "tests/ui/support/GameTest.h"
#include "ui/friends/FriendUI.h"

using namespace ui;

namespace {

struct FriendsTest : GameTest {
    FriendsTest() : GameTest("veteran") {}
    // Both sides know it.
    void Befriend(int64_t id, Msg::TFriendGiftStatusType gift) {
        Msg::NotifyNewFriend news;
        server::PersonOf(there(), id).WriteTo(*news.mutable_fdi());
        // Set after WriteTo, so that these two values hold whatever it has written. The finished
        // entry is then copied to the server's list before the news goes out, and both sides hold
        // the same.
        news.mutable_fdi()->mutable_fi()->set_playerid(id);
        news.mutable_fdi()->mutable_fi()->set_giftstatus(gift);
        *server::friends(there()).add_friendlist()->mutable_fi() = news.fdi().fi();
        there().Push(news);
        Settle();
    }
};

}  // namespace

// Of the twelve new friends the six with odd i have a gift waiting. With the one from before that
// makes seven to collect.
TEST_F(FriendsTest, GiftsGoToAllFriendsAndThoseThatWaitAreCollected) {
    for (int i = 0; i < 12; ++i)
        Befriend(server::PersonAt(i * 7), i % 2 ? Msg::EFriendGiftStatusType_CanRecieve
                                                : Msg::EFriendGiftStatusType_NotSend);
    Show<FriendUI>();
    Look("friends");
    const int before = player().PlayerInfo->friendgift();
    Click("BtnReceiveAndSend");
    Settle();
    EXPECT_EQ(player().PlayerInfo->friendgift(), before + 7) << "one had waited already";
    // Sending is the other half of the button: no friend is left without a gift, and nothing is
    // left to remind the player of.
    EXPECT_TRUE(player().friends->WithoutGift().empty());
    EXPECT_FALSE(player().friends->CheckFriend());
    ExpectTheSameAfterALogin();
}

TEST_F(FriendsTest, SomebodyFoundByNameIsAskedAndARequestAccepted) {
    Show<FriendUI>();
    Click("Finder");
    Look("finder");
    Forms().Get<FriendUI>()->Need<engine::InputField>("IFSearchm")->SetText("Wren");
    Click("BtnSearch");
    Settle();
    Look("found");
    Click("BtnRequest");
    Click("Requests");
    Look("requests");
    // Counted only now, after the request to the person found, so that the one more below can come
    // only from accepting.
    const auto friends = player().friends->FriendList.Size();
    Click("BtnAccept");
    Settle();
    EXPECT_EQ(player().friends->FriendList.Size(), friends + 1);
    EXPECT_FALSE(player().friends->CheckFriendRequest());
    Look("no-requests");
    ExpectTheSameAfterALogin();
}

TEST_F(FriendsTest, ARefusedGiftWaitsAndIsCollectedLater) {
    Show<FriendUI>();
    const int before = player().PlayerInfo->friendgift();
    // The server's answer to this request is replaced by a refusal, so the client must not count
    // the gift.
    server->troubles.Add("refuse RecieveFriendGiftA ERR_FriendGiftReceiveLimit");
    Click("BtnRecieveGift");
    Settle();
    EXPECT_EQ(player().PlayerInfo->friendgift(), before);
    // The refusal shows as a dialog, which has to go before the form below can be used again.
    Click("DialogPromptUI/ObjectBg/BtnConfirm");
    Settle();
    // Only the answer was another one.
    server::friends(there()).mutable_friendlist(0)->mutable_fi()->set_giftstatus(
        Msg::EFriendGiftStatusType_CanRecieve);
    // The server had booked the gift although its answer said otherwise. Together with the status
    // above, these numbers are set back so that the same gift can be collected a second time.
    there().info.set_friendgift(before);
    there().info.set_friendgiftdailyreceived(0);
    Click("BtnRecieveGift");
    Settle();
    EXPECT_EQ(player().PlayerInfo->friendgift(), before + 1);
    Click("BtnCoop");
    Settle();
    // How much working together brings isn't fixed here; it only has to be more than the one gift
    // just collected.
    EXPECT_GT(player().PlayerInfo->friendgift(), before + 1);
    EXPECT_GT(player().friends->NextCoopTime(), engine::Clock::UtcSeconds());
    ExpectTheSameAfterALogin();
}

TEST_F(FriendsTest, ARefusedRequestGoes) {
    Show<FriendUI>();
    Click("Requests");
    // The other side has no room for more friends. The request can't succeed, so it must leave the
    // list instead of asking for attention for good.
    server->troubles.Add("refuse AcceptFriendRequestA ERR_OppoFriendMaxNum");
    Click("BtnAccept");
    Settle();
    EXPECT_FALSE(player().friends->CheckFriendRequest());
}

TEST_F(FriendsTest, WhoIsAFriendByNowNeitherAsksNorIsAsked) {
    // Taken before Befriend, because the news of the friendship removes the request from the list,
    // while its name is still needed for the search below.
    const auto [id, request] = player().friends->FriendRequest.At(0);
    Befriend(id, Msg::EFriendGiftStatusType_NotSend);
    EXPECT_FALSE(player().friends->FriendRequest.Has(id));
    Show<FriendUI>();
    Click("Finder");
    Forms().Get<FriendUI>()->Need<engine::InputField>("IFSearchm")->SetText(request->name());
    Click("BtnSearch");
    Settle();
    // The search itself asks the server, so what was heard up to here is dropped; after it the
    // button must stay silent.
    heard.clear();
    Click("BtnRequest");
    EXPECT_TRUE(heard.empty());
}

TEST_F(FriendsTest, AFriendsPageEndsTheFriendship) {
    Show<FriendUI>();
    Click("ItemFriend/Portrait");
    Settle();
    Look("friends-page");
    Click("BtnDeleteFriend");
    Settle();
    EXPECT_EQ(player().friends->FriendList.Size(), 1u);
    ExpectTheSameAfterALogin();
}

// A fight closes all pages without asking them.
TEST_F(FriendsTest, WhatIsAnsweredAfterAFightHasBegunIsKeptAndOpensNothing) {
    Show<FriendUI>();
    const int before = player().PlayerInfo->friendgift();
    // Holds the answer back so that it arrives only after the forms have been closed under it.
    Delay("FriendCooperationA");
    Click("BtnCoop");
    Forms().CloseAllPopUpClearReverseUIStack();
    Settle();
    Arrive("FriendCooperationA");
    Settle();
    EXPECT_FALSE(Sees("GainObjectOneUI"));
    // The answer has lost its form but not its effect: the player still gets what it brought.
    EXPECT_GT(player().PlayerInfo->friendgift(), before);
    ExpectTheSameAfterALogin();
}

struct CollectorsFriendsTest : GameTest {
    CollectorsFriendsTest() : GameTest("collector") {}
};

TEST_F(CollectorsFriendsTest, AFullListGivesAsManyGiftsAsTheDayAllows) {
    Show<FriendUI>();
    Look("friends-full");
    Click("BtnReceiveAndSend");
    Settle();
    // Here the limit is the day's allowance and not the number of friends.
    EXPECT_EQ(player().PlayerInfo->friendgiftdailysent(),
              config::LuaFunc::instance().KMaxFriendGiftSend);
    EXPECT_EQ(player().PlayerInfo->friendgiftdailyreceived(), 14) << "all that waited";
    Click("Requests");
    Click("BtnAccept");
    Settle();
    // Accepting with a full list leaves its size at 40, and the player is told by the dialog
    // closed below.
    EXPECT_EQ(player().friends->FriendList.Size(), 40u) << "nobody more fits in";
    Click("DialogPromptUI/ObjectBg/BtnConfirm");
    Settle();
}

// Uses the fixture's default player instead of naming one.
struct NewcomersFriendsTest : GameTest {};

TEST_F(NewcomersFriendsTest, WhoKnowsNobodyIsToldSo) {
    // Each of the three pages has a list of its own, so all three must be empty before each can
    // say that nobody is there.
    player().friends->FriendRecommand.Clear();
    player().friends->FriendRequest.Clear();
    player().friends->FriendList.Clear();
    Show<FriendUI>();
    for (auto page : {"Friends", "Finder", "Requests"}) {
        Click(page);
        Settle();
        Look(std::string("nobody-") + page);
        EXPECT_TRUE(Sees("TextNobody")) << page;
    }
}
