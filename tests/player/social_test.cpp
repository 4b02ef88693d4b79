#include "config/LuaFunc.h"
#include "config/tables/technology.pb.h"
#include "config/tables/title.pb.h"
#include "engine/core/Lists.h"
#include "player/Pushes.h"
#include "proto/Chat.pb.h"
#include "proto/Copies.pb.h"
#include "proto/Daily.pb.h"
#include "proto/Friends.pb.h"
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
        player.AddNewChat(line);
    }
};

}  // namespace

TEST_F(SocialTest, ChatCallsWhoCanReadIt) {
    info.set_lastlogouttime(50);
    player.SetCacheChatList(Make<Msg::GetCacheChatListA>(
        "chatList { chatChannel: EChatChannelType_World timestamp: 50 }"));
    EXPECT_FALSE(player.CheckChatAll());
    for (int channel = 0; channel <= 6; ++channel) Hear(channel, 51);
    EXPECT_THAT(log, testing::Contains("chat: no channel 6"));
    std::string calls;
    for (int guild : {0, 7}) {
        info.set_guildid(guild);
        for (int channel = 0; channel <= 6; ++channel)
            calls += player.CheckChat(channel) ? "x" : ".";
    }
    EXPECT_EQ(calls,
              ".x.x.x."
              ".xx..x.");
}

TEST_F(SocialTest, MailAndFriendsCallForTheirGifts) {
    player.SetMailList(Make<Msg::GetMailListA>(
        "mailList { mailID: 1 } mailList { mailID: 2 attachList { num: 1 } }"));
    EXPECT_TRUE(player.MailList.Get(1)->isrecieved());
    EXPECT_TRUE(player.CheckMail());
    player.DeleteMail(2);
    EXPECT_FALSE(player.CheckMail());

    config::LuaFunc::instance().KMaxFriendGiftReceive = 5;
    player.SetFriendList(
        Make<Msg::GetFriendListA>("friendList { fi { playerID: 5 giftStatus: "
                                  "EFriendGiftStatusType_CanRecieve } } chatBlockList: 9"));
    EXPECT_TRUE(player.CheckFriend() && !player.CheckFriendRequest());
    info.set_friendgiftdailyreceived(5);
    EXPECT_FALSE(player.CheckFriend());
}

TEST_F(SocialTest, PushesChangeTheStateAndTellTheScreens) {
    engine.Use<player::Pushes>();
    TestServer server(engine);
    player.AlchemyInfo = {{1, true}, {2, true}};
    server.Send(Make<Msg::NotifyNewMail>("newMail { mailID: 4 }"));
    server.Send(Make<Msg::NotifyAddObject>("obj { objType: EObject_SoulStone num: 3 }"));
    server.Send(Make<Msg::NotifyAlchemyRefresh>(""));
    server.Send(Make<Msg::NotifyShopAutoRefresh>(
        "shopType: EShopType_Soul lastRefreshAt: 70 shopGoodsList { location: 2 }"));
    server.Send(Make<Msg::NotifyShopAutoRefresh>(
        "shopType: EShopType_Ladder shopGoodsList { location: 2 }"));
    server.Send(Make<Msg::NotifyPlayerWeeklyUpdate>("nextWeeklyUpdateTime: 9"));
    server.Settle();
    EXPECT_TRUE(player.MailList.Has(4) && !player.AlchemyInfo.Get(1) && !player.AlchemyInfo.Get(2));
    EXPECT_EQ(info.soulstone() * 1000 + info.lastsoulshoprefresh() + info.nextweeklyupdatetime(),
              3079);
    EXPECT_EQ(player.SoulShopGoods.Size() * 10 + player.LadderShopGoods.Size(), 10u);
    EXPECT_THAT(TakeEvents(),
                ElementsAre(NotificationMsg::RPMail, NotificationMsg::PlayerInfoChange,
                            NotificationMsg::RefreshShop, NotificationMsg::RefreshShop));
}

TEST_F(SocialTest, ARefusedRequestShowsItsErrorAndKeepsTheRest) {
    TestServer server(engine);
    player.RequestHuntingInfo();
    server.Send(Make<Msg::GetHuntingBossInfoA>("err: ERR_LogicErr selfRank: 3"));
    server.Settle();
    EXPECT_EQ(player.SelfRank, 0);
    player.RequestHuntingInfo();
    server.Send(Make<Msg::GetHuntingBossInfoA>("selfRank: 3 rankPlayerList { rank: 1 }"));
    server.Settle();
    EXPECT_EQ(player.SelfRank * 10 + static_cast<int>(player.RankPlayerList.size()), 31);
    EXPECT_THAT(shown, ElementsAre("error 102", "+ElderDragonUI"));
}

TEST_F(SocialTest, WhatIsSeenIsToldTheServerOnce) {
    TestServer server(engine);
    player.PortrailList = {{1, true}, {2, false}};
    player.DailyRPStatus = {{Msg::EDailyRedPointType_Notice, false}};
    for (int i = 0; i < 2; ++i) {
        for (int id : {1, 2, 3}) player.KnowNewPortrait(id);
        player.DailyRPChecked(Msg::EDailyRedPointType_Notice);
        player.DailyRPChecked(Msg::EDailyRedPointType_PetPack);
    }
    EXPECT_THAT(server.TakeReceived(),
                ElementsAre("SyncKnowNewPortrait { portraitID: 1 }",
                            "SyncDailyRedPoint { rpType: EDailyRedPointType_Notice }"));
    EXPECT_FALSE(player.CheckPortraiRP() || player.CheckNotice());
    EXPECT_FALSE(player.CheckDailyRedPoint(Msg::EDailyRedPointType_PetPack));
    info.set_isnonoticeboard(true);
    player.OnNewNotice(Make<Msg::NotifyNewNotice>("noticeMap { key: 'a' value: 'b' }"));
    EXPECT_TRUE(player.CheckNotice() && !info.isnonoticeboard());
    EXPECT_EQ(player.GameConf->noticemap_size(), 1);
    info.mutable_copy()->set_copyid(100);
    EXPECT_TRUE(player.CheckNotice() &&
                !player.CheckDailyRedPoint(Msg::EDailyRedPointType_DailyPack))
        << "purchases are closed, notices never are";
}

TEST_F(SocialTest, TitlesStrengthenUntilTheyExpire) {
    AddRows<Config::title>(R"(records { id: 1 pro_type: 1 pro_num: 10 }
                              records { id: 2 pro_type: 1 pro_num: 5 duration: 3600 })");
    player.GainObject(Make<Msg::LootObject>("objType: EObject_Title param1: 1"),
                      Msg::EObjectSourceType_Mail);
    player.GainObject(Make<Msg::LootObject>("objType: EObject_Title param1: 2"),
                      Msg::EObjectSourceType_Mail);
    info.set_showtitle(2);
    now += 3599;
    player.CheckShowTitleExpire();
    EXPECT_FLOAT_EQ(player.GetTitleProperty(1), 0.15f);
    EXPECT_EQ(player.GetValidTitleNum() * 10 + info.showtitle(), 22);
    now += 1;
    EXPECT_FLOAT_EQ(player.GetTitleProperty(1), 0.1f) << "without anybody's refresh";
    TakeEvents();
    player.CheckShowTitleExpire();
    EXPECT_EQ(player.GetValidTitleNum() * 10 + info.showtitle(), 10);
    EXPECT_THAT(TakeEvents(), ElementsAre(NotificationMsg::TitleChange));
    info.set_showtitle(1);
    player.CheckShowTitleExpire();
    EXPECT_EQ(info.showtitle(), 1);
}

TEST_F(SocialTest, TheRolesTechnologyIsAFifthOfTheOthers) {
    AddRows<Config::technology>(R"(
        records { id: 1 pro_type: [1, 2, 1, 1, 1, 1] pro_num: [10, 20, 1, 1, 1, 1] }
        records { id: 2 pro_type: [1, 2, 1, 1, 1, 1] pro_num: [10, 30, 1, 1, 1, 1] })");
    player.TechnologyMap = {{1, 7}, {2, 2}, {3, 12}};
    player.RefreshTechnologyPropertyAll();
    EXPECT_EQ(player.TechnologyTotalLevel() * 10 + player.TechnologyRoleLevel(), 142);
    EXPECT_FLOAT_EQ(player.GetTechnologyProperty(1, 1), 0.2f);
    EXPECT_FLOAT_EQ(player.GetTechnologyProperty(2, 2), 0.5f);
    EXPECT_EQ(player.GetTechnologyProperty(5, 1), 0);
}
