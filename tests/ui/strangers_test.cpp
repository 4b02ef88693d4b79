// Whatever strangers write is drawn as letters, inside its box, and takes no time.
#include <chrono>

#include "player/parts/Chat.h"
#include "player/parts/Friends.h"
#include "player/parts/Mail.h"
#include "proto/Chat.pb.h"
#include "proto/Friends.pb.h"
#include "proto/Mail.pb.h"
#include "tests/ui/support/GameTest.h"
#include "ui/chat/ChatUI.h"
#include "ui/friends/FriendUI.h"
#include "ui/mail/MailUI.h"

using namespace ui;

namespace {

struct StrangersTest : GameTest {
    StrangersTest() : GameTest("veteran") {}

    // The longest frame of a showing.
    template <class Form>
    double Slowest() {
        using Clock = std::chrono::steady_clock;
        double slowest = 0;
        Forms().Show<Form>();
        for (int frame = 0; frame < 30; ++frame) {
            const auto start = Clock::now();
            engine.Frame(0.02);
            const std::chrono::duration<double> took = Clock::now() - start;
            slowest = std::max(slowest, took.count());
        }
        return slowest;
    }
};

const std::string KTags =
    "<size=200><color=red><b><quad size=99 width=9 /><a href=http://a.b>[x]</a></size>";

}  // namespace

TEST_F(StrangersTest, LongAndTaggedTextsStayInsideTheirBoxes) {
    constexpr double KLong = 0.25;  // seconds, on a busy machine
    for (auto& text : {KTags, std::string(60000, 'W')}) {
        Msg::FriendDetailInfo somebody;
        somebody.mutable_fi()->set_playerid(300500);
        somebody.set_name(text);
        player().friends->AddFriend(somebody);
        EXPECT_LT(Slowest<FriendUI>(), KLong);
        Look("strangers-friend");
        Forms().CloseUIForms("FriendUI");

        Msg::MailInfo letter;
        letter.set_mailid(99);
        letter.set_senderid(300500);
        letter.set_title(text);
        letter.set_content(text);
        player().mail->AddMail(letter);
        EXPECT_LT(Slowest<MailUI>(), KLong);
        Click("Players");
        Look("strangers-letter");
        Forms().CloseUIForms("MailUI");

        Msg::NotifyChat line;
        line.set_chatchannel(Msg::EChatChannelType_World);
        line.set_playerid(300500);
        line.set_playername(text);
        line.set_content(text);
        for (int i = 0; i < 30; ++i) player().chat->AddNewChat(line);
        EXPECT_LT(Slowest<ChatUI>(), KLong);
        Look("strangers-line");
        Forms().CloseUIForms("ChatUI");
        Settle();
    }
}
