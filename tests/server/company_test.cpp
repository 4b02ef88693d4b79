// What the others do by themselves: they answer, give and write, also while the player is away.
#include <algorithm>

#include "engine/core/Clock.h"
#include "proto/Heroes.pb.h"
#include "server/Chores.h"
#include "server/People.h"
#include "server/answers/Arena.h"
#include "server/answers/Chat.h"
#include "server/answers/Friends.h"
#include "server/answers/Mail.h"
#include "tests/server/support/AnyClient.h"
#include "tests/server/support/ServerTest.h"

namespace {

struct CompanyTest : ServerTest {
    // Who is there and what he says follows from the clock: it's the same evening each time.
    CompanyTest() {
        // This is 19:00 UTC. A constexpr value can be returned by the lambda without being
        // captured.
        constexpr double KEvening = 1'798'830'000;
        Clock::SetWallClock([] { return KEvening; });
        Begin("veteran");
        LogIn("my phone");
    }
    // Moves the stopped clock on and does the chores at once, instead of waiting for the server to
    // come round to them. The whole time passes in one step, so chores have to make up for all of
    // it.
    void Pass(double seconds) {
        Clock::SetWallClock([now = Clock::UtcNow() + seconds] { return now; });
        server::Chore::DoAll(There());
    }
};

}  // namespace

TEST_F(CompanyTest, SomeOfThoseWhoAreAskedBecomeFriends) {
    AnyClient client(*server, "my phone");
    const auto before = server::friends(There()).friendlist_size();
    // Asks twelve people. PersonAt turns a place in the row of people into a player's id, which is
    // what the request needs.
    for (int i = 100; i < 112; ++i)
        client.Send("SyncRequestFriend", "playerID: " + std::to_string(server::PersonAt(i)));
    EXPECT_EQ(server::friends(There()).friendlist_size(), before) << "they think about it";
    Pass(30);
    const auto after = server::friends(There()).friendlist_size();
    EXPECT_GT(after, before);
    // Fewer than twelve may accept: the test fails both when nobody does and when everybody does.
    EXPECT_LT(after, before + 12);
    client.Send("SyncRequestFriend", "playerID: 5");
    Pass(30);
    // The equal count also shows that the first thirty seconds settled the twelve requests, as
    // nobody joins late.
    EXPECT_EQ(server::friends(There()).friendlist_size(), after) << "there is nobody 5";
}

TEST_F(CompanyTest, ADayAwayBringsTalkGiftsALetterAndRequests) {
    // The chat is emptied so that the count below covers the absence alone; letters and requests
    // are compared with their earlier numbers instead.
    server::chat(There()).Clear();
    const auto letters = server::mails(There()).maillist_size();
    const auto requests = server::friends(There()).friendrequestlist_size();
    Pass(86000);
    EXPECT_GT(server::chat(There()).chatlist_size(), 5);
    EXPECT_GT(server::mails(There()).maillist_size(), letters);
    EXPECT_GT(server::friends(There()).friendrequestlist_size(), requests);
    EXPECT_TRUE(std::ranges::all_of(server::friends(There()).friendlist(), [](auto& other) {
        return other.fi().giftstatus() == Msg::EFriendGiftStatusType_CanRecieve;
    }));
}

TEST_F(CompanyTest, ANightAwayBringsAttacksHoursApart) {
    server::arena(There()).clear_battlerecordlist();
    Pass(12 * 3600);
    const auto& fights = server::arena(There()).battlerecordlist();
    // Twelve hours bring three attacks. The first and the last lie eight hours apart, so the gaps
    // are four hours on average, and the list runs from the oldest to the newest.
    ASSERT_EQ(fights.size(), 3);
    EXPECT_EQ(fights[2].br().timestamp() - fights[0].br().timestamp(), 8 * 3600);
}

TEST_F(CompanyTest, SomebodyAnswersThePlayerInHisLanguage) {
    AnyClient client(*server, "my phone");
    client.Send("SyncChangeLanguage", "language: 4");
    client.Send("SyncChat", "chatChannel: EChatChannelType_World content: \"Hello?\"");
    Pass(8);
    const auto& lines = server::chat(There()).chatlist();
    // Looks for the player's own line by its content; the answer has to be the line right behind
    // it. Both places are checked against the end before anything is read from them.
    const auto own = std::ranges::find(lines, "Hello?", &Msg::NotifyChat::content);
    ASSERT_NE(own, lines.end());
    ASSERT_NE(own + 1, lines.end());
    EXPECT_NE((own + 1)->playerid(), There().info.id());
    EXPECT_GT((own + 1)->content().size(), 10u);
    // In UTF-8 the first byte of a character outside ASCII has its top bit set. An "H" is 0x48 and
    // would fail, while Japanese kana begin with 0xE3.
    EXPECT_TRUE((own + 1)->content()[0] & 0x80) << "in Japanese: " << (own + 1)->content();
}
