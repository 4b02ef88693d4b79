#include "engine/core/Error.h"
#include "proto/Arena.pb.h"
#include "proto/Notices.pb.h"
#include "proto/Purchases.pb.h"
#include "tests/server/support/ServerTest.h"

using testing::ElementsAre;
using testing::HasSubstr;

TEST_F(ServerTest, KeepsWhatAPlayerDoesAndLetsNobodyElseIn) {
    auto first = LogIn("my phone").playerinfo();
    Msg::SyncBattleSpeed speed;
    speed.set_battlespeed(2);
    MainClient::instance().WriteMsg(speed);
    LogIn("my phone");  // the notice has arrived

    Begin("veteran");
    auto again = LogIn("my phone").playerinfo();
    EXPECT_EQ(again.id(), first.id());
    EXPECT_EQ(again.battlespeed(), 2);
    EXPECT_EQ(LogIn("another phone", first.id()).err(), Msg::ERR_PlayerData);
    EXPECT_EQ(LogIn("another phone").playerinfo().level(), 42);
}

TEST_F(ServerTest, TakesOrdersWhileItRuns) {
    LogIn("my phone");
    std::string text;
    MainClient::instance().RegisterOpFunc<Msg::NotifyNewNotice>(
        &engine.Root(),
        [&](const Msg::NotifyNewNotice& push) { text = push.noticemap(0).value(); });
    EXPECT_NE(Order("push/NotifyNewNotice", R"(noticeMap { key: "a" value: "b" })").find("200"),
              std::string::npos);
    WaitUntil([&] { return text == "b"; });
    EXPECT_NE(Order("push/NoSuchMessage", "").find("400"), std::string::npos);
    EXPECT_NE(Order("trouble", "refuse GetLadderInfoA ERR_LogicErr").find("200"),
              std::string::npos);
    EXPECT_EQ(Ask<Msg::GetLadderInfoA>(Msg::GetLadderInfoR()).err(), Msg::ERR_LogicErr);
    EXPECT_THAT(Order("trouble", "refuse GetMailListA ERR_LogicErr"), HasSubstr("no result code"));
}

TEST_F(ServerTest, HasOtherNewsEachDay) {
    LogIn("my phone");
    const auto newsOnDay = [&](int day) {
        There().info.set_createtime(static_cast<int32_t>(Clock::UtcSeconds() - (day - 1) * 86400));
        const auto answer = LogIn("my phone");
        std::vector<std::string> titles;
        for (auto& notice : answer.conf().noticemap()) titles.push_back(notice.key());
        return titles;
    };
    EXPECT_THAT(newsOnDay(1), ElementsAre("DYNC_Welcome", "DYNC_Sunday"));
    EXPECT_THAT(newsOnDay(2), ElementsAre("DYNC_Welcome", "DYNC_News1", "DYNC_Sunday"));
    EXPECT_THAT(newsOnDay(3), ElementsAre("DYNC_News2", "DYNC_Welcome", "DYNC_Sunday"));
    Msg::GiftCodeAwardR wish;
    wish.set_code("Lantern");
    Ask<Msg::GiftCodeAwardA>(wish);
    EXPECT_THAT(newsOnDay(2), ElementsAre("DYNC_News1", "DYNC_Sunday"));
    EXPECT_THAT(newsOnDay(8), ElementsAre("DYNC_News1", "DYNC_Sunday"));
}

TEST_F(ServerTest, GoesOnAfterWebRequestsThatMakeNoSense) {
    for (auto request : {"x\r\n\r\n", "\r\n\r\n", "GET\r\n\r\n", "GET ? HTTP/1.1\r\n\r\n"})
        EXPECT_EQ(SendToWebPort(request), "") << request;
    EXPECT_NE(Order("trouble", "cut Ping").find("200"), std::string::npos);
}

// In place of a player whom it leaves out, a newcomer would get his number and his file.
TEST_F(ServerTest, DoesntStartWithoutAPlayerThatItHas) {
    LogIn("my phone");
    server.reset();
    const auto file = home + "/players/100001.txt";
    const auto sound = Files::Read(file).value();
    auto replaced = [&](const std::string& part, const std::string& other) {
        return std::string(sound).replace(sound.find(part), part.size(), other);
    };
    for (auto& [damaged, fault] : std::map<std::string, std::string>{
             {"", "line 1: names no device"},
             {replaced("device", "divice"), "line 1: belongs to no part"},
             {replaced("[info]", "[inof]"), "line 3: a player has no such part"},
             {replaced("[info]", "info]"), "line 3: belongs to no part"},
             {replaced("id: 100001", "id: 100010"), "holds player 100010"},
             {replaced("id: 100001", "id 100001"), "PlayerInfo, line 4"},
             {replaced("copyID: 101", "copyId: 101"), "PlayerInfo, line"},
             {replaced("idleCopyID: 101", "idleCopyID: 7"), "no stage 7"}}) {
        Files::Write(file, damaged);
        try {
            Begin();
            ADD_FAILURE() << "started, in spite of " << fault;
        } catch (const Error& error) {
            EXPECT_THAT(error.what(), HasSubstr(file));
            EXPECT_THAT(error.what(), HasSubstr(fault));
        }
        EXPECT_EQ(Files::Read(file), damaged);
    }
    Files::Write(file, sound);
    Begin();
    EXPECT_EQ(LogIn("my phone").playerinfo().id(), 100001);
}
