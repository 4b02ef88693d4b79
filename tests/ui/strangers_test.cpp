// Whatever strangers write is drawn as letters, inside its box.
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
};

// Tags for size, colour, a picture and a link, some of them never closed. If a text field took
// them as markup, the letters would vanish or grow out of their box.
const std::string KTags =
    "<size=200><color=red><b><quad size=99 width=9 /><a href=http://a.b>[x]</a></size>";

}  // namespace

TEST_F(StrangersTest, LongAndTaggedTextsStayInsideTheirBoxes) {
    // The second text is one word of 60000 letters, which offers no place to break a line.
    for (auto& text : {KTags, std::string(60000, 'W')}) {
        Msg::FriendDetailInfo somebody;
        somebody.mutable_fi()->set_playerid(300500);
        somebody.set_name(text);
        // Friend, letter and chat lines are added to the client alone, so the server needs no such
        // player and no login is compared at the end.
        player().friends->AddFriend(somebody);
        Show<FriendUI>();
        Look("strangers-friend");
        Forms().CloseUIForms("FriendUI");

        Msg::MailInfo letter;
        letter.set_mailid(99);
        letter.set_senderid(300500);
        letter.set_title(text);
        letter.set_content(text);
        player().mail->AddMail(letter);
        Show<MailUI>();
        Click("Players");
        Look("strangers-letter");
        Forms().CloseUIForms("MailUI");

        Msg::NotifyChat line;
        line.set_chatchannel(Msg::EChatChannelType_World);
        line.set_playerid(300500);
        line.set_playername(text);
        line.set_content(text);
        // Thirty equal lines make a long list, so a row of a wrong height would push its
        // neighbours.
        for (int i = 0; i < 30; ++i) player().chat->AddNewChat(line);
        Show<ChatUI>();
        Look("strangers-line");
        Forms().CloseUIForms("ChatUI");
        Settle();
    }
}
