// Letters, friends and rankings when the server refuses, or the connection is lost.
#include "engine/ui/InputField.h"
#include "player/parts/Chat.h"
#include "player/parts/Rankings.h"
#include "proto/Player.pb.h"
#include "proto/Ranking.pb.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/PlayerText.h"
#include "ui/chat/ChatUI.h"
#include "ui/friends/FriendUI.h"
#include "ui/mail/MailUI.h"
#include "ui/rankings/RanklistAwardUI.h"

using namespace ui;

namespace {

struct SocialTroublesTest : GameTest {
    SocialTroublesTest() : GameTest("veteran") {}
    static engine::Routine AskForBoard() {
        co_await player::PlayerData::instance().rankings->AskForBoard(Msg::ERankingType_Copy);
    }
    void ShowMilestones() {
        // The board has to arrive before the form is told to show it, hence the Settle between
        // asking and showing.
        engine::Routines::Start(&engine.Root(), AskForBoard());
        Settle();
        Show<RanklistAwardUI>()->SetBoard(Msg::ERankingType_Copy);
    }
};

}  // namespace

TEST_F(SocialTroublesTest, ARefusalChangesNothingAndTheButtonWorksAgain) {
    // Each wish names the form to close at the end, the button to press, the answer that the
    // server refuses, and how to get to the button.
    const struct {
        std::string form, button, answer;
        std::function<void()> open;
    } wishes[] = {
        {"MailUI", "BtnClaim", "RecieveMailAttachA", [&] { Show<MailUI>(); }},
        {"FriendUI", "BtnRecieveGift", "RecieveFriendGiftA", [&] { Show<FriendUI>(); }},
        {"FriendUI", "BtnCoop", "FriendCooperationA", [&] { Show<FriendUI>(); }},
        {"RanklistAwardUI", "BtnClaim", "RecieveRankingAwardA", [&] { ShowMilestones(); }}};
    // The whole player is written out as text, so a change in any part that PlayerText covers is
    // noticed, not only in the one the button is about.
    const auto before = PlayerText(player());
    for (auto& wish : wishes) {
        wish.open();
        Settle();
        // Opening a form may send requests of its own. From here on only the clicks are counted.
        heard.clear();
        // The second try proves that the refusal did not leave the button blocked: each click must
        // send exactly one more request.
        for (size_t tries = 1; tries <= 2; ++tries) {
            // A trouble serves for one answer, so it is added again for each try.
            server->troubles.Add("refuse " + wish.answer + " ERR_LogicErr");
            Click(wish.button);
            Settle();
            EXPECT_EQ(heard.size(), tries) << wish.answer;
            // The refusal opens a prompt, which has to go before the button can be pressed again.
            Click("DialogPromptUI/ObjectBg/BtnConfirm");
            Settle();
        }
        EXPECT_TRUE(PlayerText(player()) == before) << wish.answer;
        Forms().CloseUIForms(wish.form);
        Settle();
    }
}

// The first click loses the connection, the others have none.
TEST_F(SocialTroublesTest, WithoutAConnectionNothingCountsAsDone) {
    const auto before = PlayerText(player());
    // The trouble waits for the request of BtnClaim, so the connection is still there while the
    // mail opens.
    server->troubles.Add("cut RecieveMailAttachR");
    Show<MailUI>();
    Click("BtnClaim");
    engine.RunFor(2);
    Forms().CloseUIForms("MailUI");
    Show<FriendUI>();
    // The buttons are grouped by the page that has to be opened first to reach them.
    const std::pair<const char*, std::vector<const char*>> pages[] = {
        {"Friends", {"BtnSendGift", "BtnRecieveGift", "BtnReceiveAndSend", "BtnCoop"}},
        {"Finder", {"BtnRequest"}},
        {"Requests", {"BtnAccept", "BtnDeleteAll"}}};
    for (auto& [page, buttons] : pages) {
        Click(page);
        for (auto button : buttons) {
            Click(button);
            engine.RunFor(1);
            // Compared after each button, so that a failure names the one that changed something
            // too early.
            EXPECT_TRUE(PlayerText(player()) == before) << button;
        }
    }
    Forms().CloseUIForms("FriendUI");
    auto input = Show<ChatUI>()->Need<engine::InputField>("Input");
    input->SetText("Good evening!");
    Click("BtnSend");
    // What was not sent stays in the field, so the player need not type it again.
    EXPECT_EQ(input->GetText(), "Good evening!");
    // The pause between two messages must not begin with one that never left.
    EXPECT_FALSE(player().chat->IsTooSoon());
    EXPECT_FALSE(player().chat->Block(1));
    EXPECT_TRUE(player().chat->ChatBlockList.empty());
}
