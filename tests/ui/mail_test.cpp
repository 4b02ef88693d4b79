/*
 * Lets letters arrive from the test's server and reads, claims and deletes them through the mail
 * form. Send writes each letter into the server's own list and pushes it to the client, so both
 * sides know it. The tests then compare the rows, the open letter and the player's diamonds, some
 * of them once more after a new login.
 */
#include "server/answers/Mail.h"

#include <gmock/gmock.h>

#include "engine/ui/RecyclingList.h"
#include "framework/TipsMgr.h"
#include "proto/Mail.pb.h"
#include "proto/Notices.pb.h"
#include "tests/ui/support/GameTest.h"
#include "ui/mail/MailUI.h"

using namespace engine;
using namespace ui;
using testing::ElementsAre;

namespace {

struct MailTest : GameTest {
    // A letter comes from the server; with diamonds, if there are any.
    void Send(const std::string& title, int diamonds, int64_t sender = 0) {
        // The letter is stored before it is pushed; a push alone would leave the server with
        // nothing to claim from or to send at the next login.
        auto& mail = *server::mails(there()).add_maillist();
        mail.set_mailid(++count);
        // Each letter is a day younger than the one before, which makes the order of the rows
        // certain: newest first.
        mail.set_sendtime(1767200000 + count * 86400);
        mail.set_senderid(sender);
        mail.set_title(title);
        mail.set_content("Dear guest, the tavern has found a few things that are yours.");
        if (diamonds) {
            auto& gift = *mail.add_attachlist();
            gift.set_objtype(Msg::EObject_VRmb);
            gift.set_num(diamonds);
        }
        Msg::NotifyNewMail push;
        *push.mutable_newmail() = mail;
        there().Push(push);
        Settle();
    }
    // What the rows say.
    std::vector<std::string> Titles() {
        std::vector<std::string> titles;
        auto list = Forms().Get<MailUI>()->Need<RecyclingList>("Mails");
        // Count covers the whole list, but RowOf can give nothing for an entry, and such entries
        // are left out of the titles.
        for (int i = 0; i < list->Count(); ++i)
            if (auto row = list->RowOf(i))
                titles.push_back(row->Need<Text>("TextAbout")->GetText());
        return titles;
    }
    std::string Open() { return Forms().Get<MailUI>()->Need<Text>("TextMailTitle")->GetText(); }

    int count = 0;
};

}  // namespace

TEST_F(MailTest, GiftsAreTakenOneByOneOrAllAtOnce) {
    Send("Old news", 0);
    Send("A gift", 50);
    Send("Another gift", 70);
    Show<MailUI>();
    EXPECT_THAT(Titles(), ElementsAre("Another gift", "A gift", "Old news"));
    const int before = player().PlayerInfo->vrmb();
    Click("BtnClaim");
    // The newest letter with a gift is the open one, so the first claim brings 70, not 50.
    EXPECT_EQ(player().PlayerInfo->vrmb(), before + 70);
    EXPECT_EQ(Open(), "A gift") << "the next one with gifts";
    Send("One more", 5);
    EXPECT_EQ(Open(), "A gift") << "who reads isn't disturbed";
    Click("BtnClaimAll");
    // 70 from the single claim, then 50 and 5 together, make 125.
    EXPECT_EQ(player().PlayerInfo->vrmb(), before + 125);
    EXPECT_FALSE(Forms().Get<MailUI>()->Need<Node>("BtnClaimAll")->IsActive());
    ExpectTheSameAfterALogin();
}

TEST_F(MailTest, ARefusalIsToldAndChangesNothing) {
    Send("A gift", 50);
    Show<MailUI>();
    const int before = player().PlayerInfo->vrmb();
    // With its list emptied the server can't find the letter and refuses. The letters are kept
    // aside and put back for the second try.
    auto mails = std::exchange(server::mails(there()), {});
    Click("BtnClaim");
    EXPECT_TRUE(IsOpen<framework::DialogPromptUI>());
    EXPECT_EQ(player().PlayerInfo->vrmb(), before);
    Click("BtnConfirm");
    server::mails(there()) = mails;
    Click("BtnClaim");
    EXPECT_EQ(player().PlayerInfo->vrmb(), before + 50);
}

TEST_F(MailTest, GiftsComeAsTheAnswerTellsHoweverLateItIs) {
    Send("A gift", 50);
    Send("Another gift", 70);
    Show<MailUI>();
    const int before = player().PlayerInfo->vrmb();
    Delay("RecieveMailAttachA");
    // 75 instead of the letter's 70 shows which number counts: the client must add what the answer
    // says, not what it read in the letter.
    Alter<Msg::RecieveMailAttachA>([](auto& answer) { answer.mutable_objlist(0)->set_num(75); });
    Click("BtnClaim");
    // The form is closed while the answer is still held back, so the claim has to outlive the form
    // that asked for it.
    Forms().Get<MailUI>()->CloseUIForm();
    Settle();
    EXPECT_EQ(player().PlayerInfo->vrmb(), before);
    Show<MailUI>();
    Arrive("RecieveMailAttachA");
    EXPECT_EQ(player().PlayerInfo->vrmb(), before + 75);
    EXPECT_TRUE(IsOpen<MailUI>());
    EXPECT_EQ(Open(), "A gift");
}

TEST_F(MailTest, WhatIsReadCanBeThrownAway) {
    for (auto title : {"One", "Two", "Three"}) Send(title, 0);
    Send("A gift", 50);
    Show<MailUI>();
    // Newest first, the rows are A gift, Three, Two, One, so index 2 is Two.
    Forms().Get<MailUI>()->Need<RecyclingList>("Mails")->RowOf(2)->Get<Button>()->Click();
    Settle();
    EXPECT_EQ(Open(), "Two");
    Click("BtnDelete");
    EXPECT_THAT(Titles(), ElementsAre("A gift", "Three", "One"));
    EXPECT_EQ(Open(), "One") << "the next one";
    // The letter with an unclaimed gift stays; only those without one go.
    Click("BtnDeleteAll");
    EXPECT_THAT(Titles(), ElementsAre("A gift"));
    ExpectTheSameAfterALogin();
}

TEST_F(MailTest, LooksRight) {
    Show<MailUI>();
    Look("mail-empty");
    // Letters 0, 2 and 4 carry 1500 diamonds and the others none, so the picture has both kinds of
    // row.
    for (int i = 0; i < 6; ++i) Send("Thank you for your visit", i % 2 ? 0 : 1500);
    Send("Hello", 0, 100077);
    Look("mail");
    Click("Players");
    EXPECT_THAT(Titles(), ElementsAre("Hello"));
    Look("mail-players");
}
