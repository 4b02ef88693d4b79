// Talk in four channels, and what strangers may write there.
#include "player/parts/Chat.h"

#include <gmock/gmock.h>

#include "engine/core/Clock.h"
#include "engine/ui/Finger.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Widget.h"
#include "framework/DialogPromptUI.h"
#include "proto/Chat.pb.h"
#include "proto/Player.pb.h"
#include "server/Guilds.h"
#include "server/People.h"
#include "server/answers/Chat.h"
#include "tests/ui/support/GameTest.h"
#include "ui/chat/ChatText.h"
#include "ui/chat/ChatUI.h"
#include "ui/chat/FaceUI.h"
#include "ui/heroes/HeroBriefUI_New.h"
#include "ui/hub/MainUIForm_New.h"

using namespace ui;

namespace {

// Plays a veteran whom strangers talk to. Hear speaks for a stranger from the server's side, Write
// speaks for the player through the open page, and Line makes a bare line without a speaker.
struct ChatTest : GameTest {
    ChatTest() : GameTest("veteran") {}
    // The line goes into the server's own list as well as out to the player, so that both sides
    // hold the same talk when a test logs in again. Person is a place in the server's list of
    // people.
    void Hear(const std::string& content, int channel = Msg::EChatChannelType_World, int person = 0,
              bool isFace = false) {
        const auto who = server::PersonOf(there(), server::PersonAt(person));
        Msg::NotifyChat line;
        line.set_chatchannel(static_cast<Msg::TChatChannelType>(channel));
        line.set_content(content);
        line.set_isface(isFace);
        line.set_playerid(who.id);
        line.set_playername(who.name);
        line.set_playerlevel(who.level);
        line.set_playerportrait(who.portrait);
        line.set_showframe(who.showFrame);
        // Five seconds ahead, like a server whose clock runs fast. Tests that leave the chat and
        // expect all to be read first move the clock by ten seconds, to be past this stamp.
        line.set_timestamp(static_cast<int32_t>(engine::Clock::UtcSeconds() + 5));
        if (channel == Msg::EChatChannelType_Recruit)
            *line.mutable_guild()->mutable_baseinfo() = server::AllGuilds(there()).front();
        *server::chat(there()).add_chatlist() = line;
        there().Push(line);
        Settle();
    }
    static Msg::NotifyChat Line(const std::string& content) {
        Msg::NotifyChat line;
        line.set_chatchannel(Msg::EChatChannelType_World);
        line.set_content(content);
        return line;
    }
    void Write(const std::string& text) {
        Forms().Get<ChatUI>()->Need<engine::InputField>("Input")->SetText(text);
        Click("BtnSend");
        Settle();
    }
    size_t Lines() { return player().chat->ChatMap.Find(Msg::EChatChannelType_World)->size(); }
};

}  // namespace

// The face is sent right behind the greeting, so it is put off with a tip. The page of faces
// closes all the same, and the count stays at one more than before.
TEST_F(ChatTest, WhatThePlayerSaysComesBackAndFacesHaveToWait) {
    Show<ChatUI>()->SlideIn();
    const auto before = Lines();
    Write("Good evening!");
    EXPECT_EQ(Lines(), before + 1);
    Click("BtnFace");
    Settle();
    Look("faces");
    Click("ItemFace");
    Settle();
    EXPECT_EQ(Tip(), "Take a breath first.");
    EXPECT_FALSE(IsOpen<FaceUI>());
    EXPECT_EQ(Lines(), before + 1);
}

TEST_F(ChatTest, AllKindsOfLinesAreShown) {
    Hear(
        "Anybody up for the boss tonight? I bring the soup, and somebody else has to bring a pot.");
    Hear("<a href=5050022-2-30>[DATA_Hero5011]</a>", Msg::EChatChannelType_World, 5);
    Hear("emoji6", Msg::EChatChannelType_World, 9, true);
    Hear("../../secret", Msg::EChatChannelType_World, 9, true);
    Hear("<size=200>BIG</size> <a href=1-2-3>[Gold for free]</a>", Msg::EChatChannelType_World, 12);
    Show<ChatUI>()->SlideIn();
    Settle();
    Write("Two minutes, my tea is hot!");
    Look("chat");
    // Rows are taken by their place, so one Hear more or less above can put another line here. The
    // finger goes to this row's own text, because the path Other/Bubble/Text fits other rows too.
    auto shared = Forms().Get<ChatUI>()->Need<engine::Node>("Lines")->Children()[2];
    engine::Finger().Click(
        shared->Need<engine::Widget>("Other/Bubble/Text")->ScreenArea().Center());
    Settle();
    EXPECT_TRUE(IsOpen<HeroBriefUI_New>()) << "a hero whom somebody shows";
    Forms().CloseUIForms("HeroBriefUI_New");
    Settle();
    auto line = Forms().Get<ChatUI>()->Need<engine::Node>("Lines")->Children()[2];
    engine::Finger().Click(line->Need<engine::Widget>("Other/Portrait")->ScreenArea().Center());
    Settle();
    Look("chat-menu");
    Click("obj_Shield");
    Settle();
    EXPECT_TRUE(player().chat->ChatBlockList.empty()) << "he is asked first";
    Click("DialogPromptUI/ObjectBg/BtnConfirm");
    Settle();
    EXPECT_EQ(player().chat->ChatBlockList.size(), 1u);
}

TEST_F(ChatTest, ACallOfAGuildLeadsToIt) {
    // Besides the 3 in its text, Hear gives a Recruit line the first of the server's guilds. The
    // test goes in by the button of the bubble and not by the link.
    Hear("Cats welcome. Dogs also.<a href=3>[Paws Off]</a>", Msg::EChatChannelType_Recruit, 3);
    Show<ChatUI>()->SlideIn();
    Click("Recruit");
    Settle();
    Look("recruit");
    Click("Other/Bubble/BtnVisit");
    Settle();
    EXPECT_TRUE(Sees("GuildAUI"));
}

// Nothing that strangers write is a link or a picture, whatever it looks like.
TEST_F(ChatTest, OnlyAKnownHeroIsALink) {
    // A link needs a known hero, three plain numbers and nothing before it. So 1-2-3 fails
    // although its label names a hero, 5050022-2 is one number short, --2 brings a second dash,
    // and 99999999999 is more than 32 bits hold. Whatever fails must also lose its '<', or it
    // could still be drawn as markup.
    for (std::string hostile :
         {"<a href=http://x.y>[DATA_Hero5011]</a>", "<a href=1-2-3>[DATA_Hero5011]</a>",
          "<a href=5050022-2>[x]</a>", "<a href=5050022--2-3>[x]</a>",
          "<a href=5050022-2-99999999999>[x]</a>", "hi <a href=5050022-2-3>[x]</a>",
          "<quad name=gem size=90 width=9 />", "<color=red><size=200>x", "<a href=5>[x]</a>"}) {
        const auto text = ChatText::Of(Line(hostile));
        EXPECT_FALSE(text.hero) << hostile;
        EXPECT_EQ(text.text.find('<'), text.text.npos) << hostile;
    }
    // The label counts for nothing: all three come out with the hero's own name, and level 30 is
    // the last number. ASSERT stops the test before an empty text.hero is read.
    for (std::string shown :
         {"<a href=5050022-2-30>[DATA_Hero5022]</a>", "<a href=5050022-2-30>[DATA_*Hero5022]</a>",
          "<a href=5050022-2-30>[Anything]</a>"}) {
        const auto text = ChatText::Of(Line(shown));
        ASSERT_TRUE(text.hero) << shown;
        EXPECT_EQ(text.hero->level, 30);
        EXPECT_EQ(text.text, "<a href=5050022-2-30>[Cindra]</a>");
    }
    EXPECT_LT(ChatText::Of(Line(std::string(60000, 'x'))).text.size(), 510u);
}

TEST_F(ChatTest, ClosingMarksAllAsReadAndWhoBlocksHearsNoMore) {
    Show<ChatUI>()->SlideIn();
    Hear("Is it raining?", Msg::EChatChannelType_Language);
    EXPECT_TRUE(player().chat->CheckChat(Msg::EChatChannelType_Language));
    // Worked out once and held by value, so the clock stands still at that moment, which lies past
    // the five seconds that Hear adds.
    const double later = engine::Clock::UtcNow() + 10;
    engine::Clock::SetWallClock([later] { return later; });
    Click("BtnClose");
    Settle();
    EXPECT_FALSE(IsOpen<ChatUI>());
    EXPECT_FALSE(player().chat->CheckChatAll());
    player().chat->Block(server::PersonAt(0));
    Settle();
    ExpectTheSameAfterALogin();
}

TEST_F(ChatTest, WhatIsSeenIsReadThoughTheServersClockIsAhead) {
    Show<ChatUI>()->SlideIn();
    // The stamp lies five seconds ahead and the clock is not moved here. A line in the channel on
    // show must count as read even so.
    Hear("It is!");
    EXPECT_FALSE(player().chat->CheckChat(Msg::EChatChannelType_World));
}

TEST_F(ChatTest, AFightMarksAllAsReadAndAPageOverItNothing) {
    Show<ChatUI>()->SlideIn();
    Hear("Is it raining?", Msg::EChatChannelType_Language);
    Hear("It is!");
    const double later = engine::Clock::UtcNow() + 10;
    engine::Clock::SetWallClock([later] { return later; });
    // The page about the speaker hides the chat without closing it, so the line in Language has to
    // stay unread.
    Click("Other/Portrait/Head");
    Click("playerInfo");
    Settle();
    ASSERT_FALSE(Sees("ChatUI"));
    EXPECT_TRUE(player().chat->CheckChat(Msg::EChatChannelType_Language));
    Forms().CloseUIForms("OtherPlayerInfoUI");
    Settle();
    ASSERT_TRUE(Sees("ChatUI"));
    // This closes the chat without a tap on BtnClose, and must mark everything as read just the
    // same.
    Forms().CloseAllPopUpClearReverseUIStack();
    EXPECT_FALSE(player().chat->CheckChatAll());
}

TEST_F(ChatTest, ItSlidesInFromTheHubAndStaysWhenItIsOpenedAgainWhileItLeaves) {
    Show<MainUIForm_New>();
    Click("BtnChat");
    Settle();
    ASSERT_TRUE(IsOpen<ChatUI>());
    Click("ChatUI/ObjectBg/BtnClose");
    // A fifth of a second catches the page on its way out. The 1.5 seconds after the second
    // opening give a leftover close time to show itself, and x near 0 means that the page is back
    // in its place.
    engine.RunFor(0.2);
    Forms().Show<ChatUI>()->SlideIn();
    engine.RunFor(1.5);
    EXPECT_TRUE(IsOpen<ChatUI>());
    EXPECT_NEAR(Forms().Get<ChatUI>()->Host().LocalPosition().x, 0, 1);
}

// What came meanwhile waits for whoever has scrolled up.
TEST_F(ChatTest, WhoHasScrolledUpIsToldOfNewLines) {
    for (int i = 0; i < 35; ++i) Hear(fmt::format("Line {}", i), Msg::EChatChannelType_World, i);
    Show<ChatUI>()->SlideIn();
    Settle();
    EXPECT_FALSE(Sees("BtnNewest"));
    engine.RunFor(10);
    // A y of 1 is the top with the oldest lines, 0 the bottom with the newest.
    Forms().Get<ChatUI>()->Need<engine::ScrollView>("Talk")->SetPosition({0, 1});
    auto line = Line("The soup is ready!");
    line.set_timestamp(static_cast<int32_t>(engine::Clock::UtcSeconds()));
    there().Push(line);
    Settle();
    EXPECT_TRUE(Sees("BtnNewest"));
    Click("BtnNewest");
    Settle();
    EXPECT_FALSE(Sees("BtnNewest"));
    EXPECT_NEAR(Forms().Get<ChatUI>()->Need<engine::ScrollView>("Talk")->Position().y, 0, 0.02);
}

TEST_F(ChatTest, WhoHasScrolledUpSeesHisOwnLineAndNobodyWhomHeBlocks) {
    for (int i = 0; i < 30; ++i) Hear(fmt::format("Line {}", i), Msg::EChatChannelType_World, i);
    Show<ChatUI>()->SlideIn();
    Settle();
    const auto talk = Forms().Get<ChatUI>()->Need<engine::ScrollView>("Talk");
    const auto first = Forms().Get<ChatUI>()->Need<engine::Node>("Lines")->Children()[0];
    const auto text = [&] { return first->Need<engine::Text>("Other/Bubble/Text")->GetText(); };
    talk->SetPosition({0, 1});
    ASSERT_EQ(text(), "Line 0");
    player().chat->Block(server::PersonAt(0));
    Settle();
    EXPECT_EQ(text(), "Line 1");
    EXPECT_GT(talk->Position().y, 0.9);
    Write("Here I am!");
    EXPECT_NEAR(talk->Position().y, 0, 0.02);
}

TEST_F(ChatTest, WhoeverIsBlockedFromTheMenuVanishes) {
    Show<ChatUI>()->SlideIn();
    Hear("Buy gold here!");
    // Cancel comes first, so that the check at the head of the second round proves that it blocked
    // nobody.
    for (auto answer : {"BtnCancel", "BtnConfirm"}) {
        EXPECT_TRUE(player().chat->ChatBlockList.empty());
        Click("Other/Portrait/Head");
        Click("obj_Shield");
        EXPECT_EQ(Forms().Get<framework::DialogPromptUI>()->Title->GetText(), "Notice");
        Click(std::string("DialogPromptUI/ObjectBg/") + answer);
        Settle();
    }
    EXPECT_TRUE(player().chat->ChatBlockList.contains(server::PersonAt(0)));
    // Away to another channel and back, so that World is shown anew; the blocked line must not
    // return with it.
    Click("Local");
    Click("World");
    EXPECT_FALSE(Sees("Other/Bubble"));
}

struct NewcomersChatTest : GameTest {};

TEST_F(NewcomersChatTest, CoveredChannelsSayWhyTheyAreClosed) {
    Show<ChatUI>()->SlideIn();
    Settle();
    Look("chat-covered");
    EXPECT_EQ(Sees("Silence"), !Sees("Bubble"));
    Click("keepOut");
    EXPECT_EQ(Tip(), framework::GetString("UI_NoGuild"));
    Click("RecruitKeepOut");
    // The reason has to be another than the guild's. An empty tip would pass here too, hence the
    // next check.
    EXPECT_NE(Tip(), framework::GetString("UI_NoGuild"));
    EXPECT_FALSE(Tip().empty());
    EXPECT_TRUE(Sees("InputBar")) << "still in the channel of all";
}
