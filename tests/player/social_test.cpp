/*
 * Checks the parts of the player that deal with others and with news, among them chat, friends,
 * mail, titles, shops and technology. Some tests call these parts directly; others send messages
 * through a TestServer and call Settle before they look, so that the messages have been taken in.
 * Several cases rest on order within a handler: an error must stop it before it changes anything,
 * and old values must be read before an answer replaces them.
 */
#include "config/LuaFunc.h"
#include "config/tables/technology.pb.h"
#include "config/tables/title.pb.h"
#include "proto/Activities.pb.h"
#include "proto/Chat.pb.h"
#include "proto/Copies.pb.h"
#include "proto/Daily.pb.h"
#include "proto/Friends.pb.h"
#include "proto/HeroMissions.pb.h"
#include "proto/Mail.pb.h"
#include "proto/Notices.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "proto/Purchases.pb.h"
#include "tests/player/support/PlayerFixture.h"
#include "tests/player/support/TestServer.h"

namespace {

struct SocialTest : PlayerFixture {
    SocialTest() { OpenAllFunctions(); }
    void Hear(int channel, int32_t time) {
        Msg::NotifyChat line;
        line.set_chatchannel(static_cast<Msg::TChatChannelType>(channel));
        line.set_timestamp(time);
        player.chat->AddNewChat(line);
    }
};

}  // namespace

TEST_F(SocialTest, ChatCallsWhoCanReadIt) {
    info.set_lastlogouttime(50);
    // A line from the very moment of the last logout counts as read; only the later 51 is new.
    player.chat->SetCacheChatList(Make<Msg::GetCacheChatListA>(
        "chatList { chatChannel: EChatChannelType_World timestamp: 50 }"));
    EXPECT_FALSE(player.chat->CheckChatAll());
    for (int channel = 0; channel <= 6; ++channel) Hear(channel, 51);
    EXPECT_THAT(log, testing::Contains("chat: no channel 6"));
    std::string calls;
    for (int guild : {0, 7}) {
        info.set_guildid(guild);
        for (int channel = 0; channel <= 6; ++channel)
            calls += player.chat->CheckChat(channel) ? "x" : ".";
    }
    // Each row shows channels 0 to 6, first without a guild and then in guild 7. Channels 1 and 5
    // call in both, 3 only outside a guild and 2 only inside one.
    EXPECT_EQ(calls,
              ".x.x.x."
              ".xx..x.");
    // This happens while he is in the guild, where channel 3 does not call, yet that channel must
    // be marked as read as well.
    player.chat->SetAllRead();
    info.set_guildid(0);
    EXPECT_FALSE(player.chat->CheckChatAll())
        << "he has read how guilds recruit while he was in one";
}

TEST_F(SocialTest, HowLongSomebodyHasBeenAwayIsToldInWholeUnits) {
    // A larger unit starts only beyond its full length, so 3600 is still 60 minutes and 3601
    // becomes 1 hour. A negative span is raised to 1 minute, and 864000 seconds, which are ten
    // days, are capped at 3.
    for (auto& [seconds, away] : std::vector<std::pair<int64_t, std::string>>{{-5, "1 Minute"},
                                                                              {60, "1 Minute"},
                                                                              {3600, "60 Minute"},
                                                                              {3601, "1 Hour"},
                                                                              {86400, "24 Hour"},
                                                                              {86401, "1 Day"},
                                                                              {864000, "3 Day"}}) {
        const auto time = player::AwayFor(seconds);
        EXPECT_EQ(fmt::format("{} {}", time.count, time.unit), away) << seconds;
    }
}

TEST_F(SocialTest, WithoutAConnectionNothingCountsAsSent) {
    // No TestServer exists here, so each request fails. The friend and the recommendation must
    // stay, and the unsent chat line must not start the waiting time.
    player.friends->AddFriend(Make<Msg::FriendDetailInfo>("fi { playerID: 5 }"));
    player.friends->AddFriendRecommand(Make<Msg::FriendRequest>("playerID: 6"));
    EXPECT_FALSE(player.friends->Unfriend(5));
    EXPECT_FALSE(player.friends->Befriend(6));
    EXPECT_TRUE(player.friends->FriendList.Get(5));
    EXPECT_TRUE(player.friends->FriendRecommand.Get(6));
    EXPECT_FALSE(player.chat->Send(Msg::EChatChannelType_World, "Hello", player::Chat::Line::Text));
    EXPECT_FALSE(player.chat->IsTooSoon());
}

TEST_F(SocialTest, MailAndFriendsCallForTheirGifts) {
    player.mail->SetMailList(Make<Msg::GetMailListA>(
        "mailList { mailID: 1 } mailList { mailID: 2 attachList { num: 1 } }"));
    // Mail 1 brings nothing and so counts as received at once; mail 2 with its attachment is the
    // one that calls.
    EXPECT_TRUE(player.mail->MailList.Get(1)->isrecieved());
    EXPECT_TRUE(player.mail->CheckMail());
    player.mail->DeleteMail(2);
    EXPECT_FALSE(player.mail->CheckMail());

    config::LuaFunc::instance().KMaxFriendGiftReceive = 5;
    player.friends->SetFriendList(
        Make<Msg::GetFriendListA>("friendList { fi { playerID: 5 giftStatus: "
                                  "EFriendGiftStatusType_CanRecieve } } chatBlockList: 9"));
    EXPECT_TRUE(player.friends->CheckFriend() && !player.friends->CheckFriendRequest());
    // The gift is still waiting, but 5 received of 5 allowed leaves nothing to take today.
    info.set_friendgiftdailyreceived(5);
    EXPECT_FALSE(player.friends->CheckFriend());
}

TEST_F(SocialTest, PushesChangeTheState) {
    TestServer server(engine);
    player.welfare->AlchemyInfo = {{1, true}, {2, true}};
    server.Send(Make<Msg::NotifyNewMail>("newMail { mailID: 4 }"));
    server.Send(Make<Msg::NotifyAddObject>("obj { objType: EObject_SoulStone num: 3 }"));
    server.Send(Make<Msg::NotifyAlchemyRefresh>(""));
    server.Send(Make<Msg::NotifyShopAutoRefresh>(
        "shopType: EShopType_Soul lastRefreshAt: 70 shopGoodsList { location: 2 }"));
    // Only the Soul push takes effect: the Ladder goods stay empty although this message carries
    // one too.
    server.Send(Make<Msg::NotifyShopAutoRefresh>(
        "shopType: EShopType_Ladder shopGoodsList { location: 2 }"));
    server.Send(Make<Msg::NotifyPlayerWeeklyUpdate>("nextWeeklyUpdateTime: 9"));
    server.Settle();
    EXPECT_TRUE(player.mail->MailList.Has(4) && !player.welfare->AlchemyInfo.Get(1) &&
                !player.welfare->AlchemyInfo.Get(2));
    EXPECT_EQ(info.soulstone(), 3);
    EXPECT_EQ(info.lastsoulshoprefresh(), 70);
    EXPECT_EQ(info.nextweeklyupdatetime(), 9);
    EXPECT_EQ(player.shops->SoulShopGoods.Size(), 1u);
    EXPECT_EQ(player.shops->LadderShopGoods.Size(), 0u);
}

TEST_F(SocialTest, WhatAGrantedWishBringsIsTakenWithoutWhoeverAsked) {
    TestServer server(engine);
    player.mail->AddMail(Make<Msg::MailInfo>("mailID: 4 attachList { num: 3 }"));
    // Mail 5 is not in the list, so the handler must cope with unknown ids. The test makes no
    // request either; the answer alone brings the gifts.
    const auto gifts = "mailIDList: [4, 5] objList { objType: EObject_SoulStone num: 3 }";
    server.Send(Make<Msg::RecieveMailAttachA>(std::string("err: ERR_LogicErr ") + gifts));
    server.Settle();
    EXPECT_EQ(info.soulstone(), 0) << "it was refused";
    server.Send(Make<Msg::RecieveMailAttachA>(gifts));
    server.Settle();
    EXPECT_EQ(info.soulstone(), 3);
    EXPECT_TRUE(player.mail->MailList.Get(4)->isrecieved());
}

TEST_F(SocialTest, AnErrandIsReportedWithWhatItHasPaid) {
    UseMakersChannel();
    TestServer server(engine);
    player.missions->SetHeroMissions({Make<Msg::HeroMission>("missionID: 5 startTime: 70")});
    // The answer has no start time, so the 70 in the report must come from the stored mission.
    server.Send(Make<Msg::CompleteHeroMissionA>(
        "missionID: 5 award { objType: EObject_SoulStone num: 3 }"));
    server.Settle();
    EXPECT_THAT(reported, testing::Contains("mission_complete 5  灵魂石+3, 70"));
}

TEST_F(SocialTest, AGiftOfTheFirstHourIsReportedByItsOwnNumber) {
    UseMakersChannel();
    TestServer server(engine);
    info.mutable_rookieaward()->set_awardindex(3);
    // The answer names 4 as the next index, but the gift just taken is 3, so the report needs the
    // index from before the update.
    server.Send(Make<Msg::GetRookieAwardA>("nextIndex: 4"));
    server.Settle();
    EXPECT_THAT(reported, testing::Contains("online_award gain_award 3"));
}

TEST_F(SocialTest, ARefusedRequestShowsItsErrorAndKeepsTheRest) {
    TestServer server(engine);
    player.huntingBoss->RequestHuntingInfo();
    // The refused answer also carries rank 3, which must not be kept; SelfRank stays 0 until the
    // second answer.
    server.Send(Make<Msg::GetHuntingBossInfoA>("err: ERR_LogicErr selfRank: 3"));
    server.Settle();
    EXPECT_EQ(player.huntingBoss->SelfRank, 0);
    player.huntingBoss->RequestHuntingInfo();
    server.Send(Make<Msg::GetHuntingBossInfoA>("selfRank: 3 rankPlayerList { rank: 1 }"));
    server.Settle();
    EXPECT_EQ(player.huntingBoss->SelfRank, 3);
    EXPECT_EQ(player.huntingBoss->RankPlayerList.size(), 1u);
    EXPECT_THAT(shown, ElementsAre("error 102", "+ElderDragonUI"));
}

TEST_F(SocialTest, WhatIsSeenIsToldTheServerOnce) {
    TestServer server(engine);
    player.titles->PortrailList = {{1, true}, {2, false}};
    player.redDots->DailyRPStatus = {{Msg::EDailyRedPointType_Notice, false}};
    for (int i = 0; i < 2; ++i) {
        // Only portrait 1 is still marked as new; 2 is already known and 3 is not in the list.
        // PetPack likewise has no status entry, so none of these is sent, and the second round
        // sends nothing at all.
        for (int id : {1, 2, 3}) player.titles->KnowNewPortrait(id);
        player.redDots->DailyRPChecked(Msg::EDailyRedPointType_Notice);
        player.redDots->DailyRPChecked(Msg::EDailyRedPointType_PetPack);
    }
    EXPECT_THAT(server.TakeReceived(),
                ElementsAre("SyncKnowNewPortrait { portraitID: 1 }",
                            "SyncDailyRedPoint { rpType: EDailyRedPointType_Notice }"));
    EXPECT_FALSE(player.titles->CheckPortraiRP() || player.redDots->CheckNotice());
    EXPECT_FALSE(player.redDots->CheckDailyRedPoint(Msg::EDailyRedPointType_PetPack));
    info.set_isnonoticeboard(true);
    // The push resets isnonoticeboard and makes the notice call again, although it was marked as
    // seen above.
    player.redDots->OnNewNotice(Make<Msg::NotifyNewNotice>("noticeMap { key: 'a' value: 'b' }"));
    EXPECT_TRUE(player.redDots->CheckNotice() && !info.isnonoticeboard());
    EXPECT_EQ(player.GameConf->noticemap_size(), 1);
    info.mutable_copy()->set_copyid(100);
    EXPECT_TRUE(player.redDots->CheckNotice() &&
                !player.redDots->CheckDailyRedPoint(Msg::EDailyRedPointType_DailyPack))
        << "purchases are closed, notices never are";
}

TEST_F(SocialTest, TitlesStrengthenUntilTheyExpire) {
    AddRows<Config::title>(R"(records { id: 1 pro_type: 1 pro_num: 10 }
                              records { id: 2 pro_type: 1 pro_num: 5 duration: 3600 })");
    player.bag->GainObject(Make<Msg::LootObject>("objType: EObject_Title param1: 1"),
                           Msg::EObjectSourceType_Mail);
    player.bag->GainObject(Make<Msg::LootObject>("objType: EObject_Title param1: 2"),
                           Msg::EObjectSourceType_Mail);
    info.set_showtitle(2);
    // 10 and 5 add up to 0.15. Title 2 lasts 3600, so it still counts at 3599 and is gone at
    // exactly 3600.
    now += 3599;
    player.titles->CheckShowTitleExpire();
    EXPECT_FLOAT_EQ(player.GetTitleProperty(1), 0.15f);
    EXPECT_EQ(player.titles->GetValidTitleNum(), 2);
    EXPECT_EQ(info.showtitle(), 2);
    now += 1;
    EXPECT_FLOAT_EQ(player.GetTitleProperty(1), 0.1f) << "without anybody's refresh";
    // Earlier events are drained so that the list below holds only what this expiry check sends.
    TakeEvents();
    player.titles->CheckShowTitleExpire();
    EXPECT_EQ(player.titles->GetValidTitleNum(), 1);
    EXPECT_EQ(info.showtitle(), 0);
    EXPECT_THAT(TakeEvents(), ElementsAre(NotificationMsg::TitleChange));
    info.set_showtitle(1);
    player.titles->CheckShowTitleExpire();
    EXPECT_EQ(info.showtitle(), 1);
}

TEST_F(SocialTest, ATitleCallsUntilItRunsOutAndAgainWhenItIsWonAnew) {
    AddRows<Config::title>("records { id: 2 pro_type: 1 pro_num: 5 duration: 3600 }");
    // The title is won again at the moment it expires, so the second gain must start a fresh 3600
    // and call anew without counting the title twice.
    for (int season = 1; season <= 2; ++season) {
        player.bag->GainObject(Make<Msg::LootObject>("objType: EObject_Title param1: 2"),
                               Msg::EObjectSourceType_Mail);
        EXPECT_TRUE(player.titles->CheckTitle()) << season;
        EXPECT_EQ(player.titles->GetValidTitleNum(), 1) << season;
        now += 3600;
        EXPECT_FALSE(player.titles->CheckTitle()) << season;
    }
}

TEST_F(SocialTest, TheRolesTechnologyIsAFifthOfTheOthers) {
    AddRows<Config::technology>(R"(
        records { id: 1 pro_type: [1, 2, 1, 1, 1, 1] pro_num: [10, 20, 1, 1, 1, 1] }
        records { id: 2 pro_type: [1, 2, 1, 1, 1, 1] pro_num: [10, 30, 1, 1, 1, 1] })");
    for (auto [classes, level] : player::Counts{{1, 7}, {2, 2}, {3, 12}})
        player.technology->SetLevel(classes, level);
    // Class 1 is the role and stays out of the total: 2 + 12 = 14, without its own 7. A fifth of
    // 14, cut to a whole number, gives role level 2.
    EXPECT_EQ(player.technology->TechnologyTotalLevel(), 14);
    EXPECT_EQ(player.technology->TechnologyRoleLevel(), 2);
    // Each record is one level and each place in its lists one class. At level 2, class 1 gets 10
    // + 10 = 20 percent and class 2 gets 20 + 30 = 50 percent.
    EXPECT_FLOAT_EQ(player.GetTechnologyProperty(1, 1), 0.2f);
    EXPECT_FLOAT_EQ(player.GetTechnologyProperty(2, 2), 0.5f);
    EXPECT_EQ(player.GetTechnologyProperty(5, 1), 0);
}
