/*
 * Checks that a message from the server doesn't disturb what a player is doing in an open form.
 * The forms are opened one after the other by name; in each a tab is chosen, lists are scrolled
 * and fields are filled. What can be seen of that is written down as lines of text, a new letter
 * is pushed, and the lines are taken again and must be equal. One game serves for all forms, so
 * each is closed before the next one opens and every letter needs a number of its own.
 */
#include <gmock/gmock.h>

#include <sstream>

#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "player/parts/Mail.h"
#include "proto/Mail.pb.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/Thing.h"

using namespace engine;

namespace {

// Those with a long list or an input field that open by themselves.
constexpr const char* KForms =
    "ActivityUI ArenaRankAwardUI BuyChipUI BuyPVPTicketUI ChallengeCopyUI "
    "ChangeFormationUI_Trail ChangeNameUI ChangePlayerInfoUI ChatUI CopyExtraAwardUI "
    "CopyListUI EquipComposeUI EventCopyUI FriendUI GiftCodeExchangeUI GuildBUI "
    "GuildCreateUI GuildPortraitUI GuildRecruitUI GuildShopUI HeroBookUI_New "
    "HeroCollegeMainUI HeroCollegeSelectHeroUI HeroDecomposeUI HeroDecomposeMultiUI "
    "HeroMissionUI HeroStarUpNewUI LadderAwardRankUI LadderShopUI MapUI "
    "MythicalCopyCustomsUI MythicalCopyUI PortraitUI QuestUI ShopUI TrialMainUI "
    "TrialbloodUI TriggerActivityUI WelfareHallUI WonderHeroSelectUI";

struct FollowingTest : GameTest {
    FollowingTest() : GameTest("collector") {}

    // What the player has done in a form: where its lists stand, what is written and chosen.
    static std::vector<std::string> Left(const framework::BaseUIForm& form) {
        // Lines of text make a failed comparison readable. Positions are rounded to two decimals,
        // so that a tiny drift doesn't count as a jump.
        std::vector<std::string> left;
        for (auto& view : form.Host().AllBelow<ScrollView>(Search::ShownOnly))
            left.push_back(fmt::format("{} at {:.2f} {:.2f}", view->Host().Name(),
                                       view->Position().x, view->Position().y));
        for (auto& field : form.Host().AllBelow<InputField>(Search::ShownOnly))
            left.push_back(field->Host().Name() + " says " + field->GetText());
        for (auto& toggle : form.Host().AllBelow<Toggle>(Search::ShownOnly))
            if (toggle->IsOn()) left.push_back(toggle->Host().Name() + " is on");
        return left;
    }
    void Use(const framework::BaseUIForm& form) {
        // The second toggle, since the first is likely to be on already. This comes before the
        // scrolling because another tab may show other lists and fields.
        if (const auto tabs = form.Host().AllBelow<Toggle>(Search::ShownOnly); tabs.size() > 1)
            tabs[1]->SetOn(true);
        Settle();
        for (auto& view : form.Host().AllBelow<ScrollView>(Search::ShownOnly))
            view->SetPosition({0.4f, 0.4f});
        for (auto& field : form.Host().AllBelow<InputField>(Search::ShownOnly)) field->SetText("2");
        engine.Frame(0);
    }
    void SendLetter() {
        Msg::NotifyNewMail letter;
        letter.mutable_newmail()->set_mailid(++_letters);
        there().Push(letter);
        Settle();
        // Without this a lost letter would go unnoticed, and the forms would seem to pass because
        // nothing had reached them. A failure leaves only this helper, not the whole test.
        ASSERT_TRUE(player().mail->MailList.Has(_letters));
    }

 private:
    int _letters = 900;
};

}  // namespace

TEST_F(FollowingTest, WhatThePlayerHasScrolledWrittenAndChosenStaysWhileMessagesArrive) {
    // Nine each of sixty kinds, so that lists of equipment are long enough to scroll.
    for (int piece = 1; piece <= 60; ++piece) Have(Thing(Msg::EObject_Equip, 9, piece));
    // Names are split at white space, so each piece of the long string but the last has to end in
    // a blank, or two names would run together.
    std::istringstream names(KForms);
    for (std::string name; names >> name;) {
        const auto form = Forms().ShowUIForms(name);
        Settle();
        Use(*form);
        const auto before = Left(*form);
        // Two empty lists are equal too, so a form in which nothing was left would prove nothing.
        EXPECT_FALSE(before.empty()) << name;
        SendLetter();
        EXPECT_EQ(Left(*form), before) << name;
        form->CloseUIForm();
        Settle();
    }
}
