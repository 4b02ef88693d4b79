// The tavern: what its summons cost and bring.
#include "player/parts/Summons.h"

#include <gmock/gmock.h>

#include "engine/ui/Text.h"
#include "player/parts/Heroes.h"
#include "player/units/HeroData.h"
#include "tests/ui/support/SummonsTest.h"
#include "tests/ui/support/Thing.h"
#include "ui/activities/ActivityUI.h"
#include "ui/summons/CampRecommend.h"
#include "ui/summons/CampSummonUI.h"
#include "ui/summons/HeroSummonRetUI.h"
#include "ui/summons/NewSummonUI.h"
#include "ui/summons/SummonWish.h"
#include "ui/summons/WondePondDetailUI.h"
#include "ui/summons/WonderHeroSelectUI.h"

using namespace engine;
using namespace ui;

// Ten for diamonds cost 2200 where ten single ones cost 2500, and the badge tells of it. Scrolls
// give no such discount, so the badge goes once 12 of them can pay for ten.
TEST_F(SummonsTest, OnlyDiamondsAreFewerForTen) {
    Show<NewSummonUI>();
    const auto burst = Forms().Get<NewSummonUI>()->Need<Node>("Dis");
    EXPECT_TRUE(burst->IsShown());
    Have(Thing(Msg::EObject_HeroicSummonScroll, 12));
    Settle();
    EXPECT_FALSE(burst->IsShown());
}

TEST_F(SummonsTest, AllFormsLookRight) {
    Reach(600);
    Show<NewSummonUI>();
    Look("tavern-poor");
    // The tavern is open while the goods arrive, so the second picture also shows that it follows
    // the player's purse.
    Have(Thing(Msg::EObject_HeroicSummonScroll, 12));
    Have(Thing(Msg::EObject_VRmb, 23500));
    Have(Thing(Msg::EObject_FriendGift, 120));
    Have(Thing(Msg::EObject_WonderGem, 3));
    Have(Thing(Msg::EObject_MiracleGem, 13));
    Settle();
    Look("tavern-rich");
    Click("FriendshipBtn");
    Look("tavern-friends");
    Click("TabWonders");
    Settle();
    Look("tavern-wonders");
    Show<WonderHeroSelectUI>();
    Look("wonder-choice");
    Forms().CloseUIForms("WonderHeroSelectUI");
    Show<WondePondDetailUI>();
    Look("wonder-pond");
    Forms().CloseUIForms("WondePondDetailUI");
    Show<CampRecommend>();
    Look("teams");
    Click("Btn");
    Look("teams-unfolded");
    // Any gain refreshes the forms. The team that was unfolded has to stay unfolded through it.
    Have(Thing(Msg::EObject_Money, 1));  // heroes bring home something all the time
    Settle();
    EXPECT_TRUE(Forms().Get<CampRecommend>()->Host().Find("ShowCampDetail", Search::ShownOnly));
    Forms().CloseUIForms("CampRecommend");
    Forms().CloseUIForms("NewSummonUI");
    Settle();
    Show<CampSummonUI>();
    Look("colossus");
    Click("TabConvert");
    Look("exchange-empty");
    Forms().CloseUIForms("CampSummonUI");
    Settle();
    Show<ActivityUI>();
    Look("starter");
}

TEST_F(SummonsTest, TheFirstScrollBringsWilla) {
    Have(Thing(Msg::EObject_HeroicSummonScroll, 1));
    Show<NewSummonUI>();
    Click("BtnSummonOne");
    ASSERT_TRUE(IsOpen<HeroSummonRetUI>());
    // The newcomer is expected at the end of the sorted list.
    EXPECT_EQ(player().heroes->SortedHeroList().back()->GetName(), "Willa");
    EXPECT_EQ(player().PlayerInfo->heroicsummonscroll(), 0);
    // The heroes' entrance gets three seconds before the button is pressed.
    engine.RunFor(3);
    Click("HeroSummonRetUI/Counter/BtnConfirm");
    EXPECT_FALSE(IsOpen<HeroSummonRetUI>());
    EXPECT_TRUE(IsOpen<NewSummonUI>());
    ExpectTheSameAfterALogin();
}

// What the buttons send, by what the player has: scrolls, diamonds, gems.
TEST_F(SummonsTest, ScrollsAndGemsPayFirst) {
    using namespace Msg;
    // One row is what the player has and what the button must then offer. The tokens are set both
    // as scrolls and as gems, and the type decides which of them count. isShort tells that he
    // can't pay the price, isToppedUp that diamonds may fill the gap.
    struct Case {
        TSummonType type;
        bool isOne;
        int32_t tokens, diamonds;
        TSummonConsumeType pays;
        int64_t price;
        bool isShort, isToppedUp;
    };
    const auto heroic = ESummonType_Heroic, wonder = ESummonType_Wonder;
    // With 3 scrolls of 10 the price stays in scrolls and a top-up is offered. With none it is in
    // diamonds from the start, so 249 of 250 is merely short. Nine gems without a diamond still
    // get a top-up, so the offer doesn't depend on being able to pay for it.
    const Case cases[] = {
        {heroic, true, 1, 0, ESummonConsumeType_Scroll, 1, false, false},
        {heroic, true, 0, 250, ESummonConsumeType_Vrmb, 250, false, false},
        {heroic, true, 0, 249, ESummonConsumeType_Vrmb, 250, true, false},
        {heroic, false, 10, 0, ESummonConsumeType_Scroll, 10, false, false},
        {heroic, false, 3, 5000, ESummonConsumeType_Scroll, 10, true, true},
        {heroic, false, 0, 2200, ESummonConsumeType_Vrmb, 2200, false, false},
        {wonder, false, 9, 0, ESummonConsumeType_Wonder, 10, true, true},
        {wonder, false, 0, 0, ESummonConsumeType_Vrmb, 3200, true, false},
    };
    for (auto& one : cases) {
        // The client alone is changed, because the wish is worked out from its player and nothing
        // is sent.
        auto& info = player::Change(player().PlayerInfo);
        info.set_heroicsummonscroll(one.tokens);
        info.set_wondergem(one.tokens);
        info.set_vrmb(one.diamonds);
        const auto wish = SummonWish::Offered(one.type, one.isOne);
        const auto about = testing::Message() << one.type << one.isOne << " with " << one.tokens
                                              << " and " << one.diamonds;
        EXPECT_EQ(wish.pays, one.pays) << about;
        EXPECT_EQ(wish.GetPrice().num, one.price) << about;
        EXPECT_EQ(wish.GetPrice().IsShort(), one.isShort) << about;
        EXPECT_EQ(bool(wish.GetTopUp()), one.isToppedUp) << about;
    }
}

TEST_F(SummonsTest, DiamondsTakeThePlaceOfMissingScrolls) {
    Have(Thing(Msg::EObject_HeroicSummonScroll, 3));
    Have(Thing(Msg::EObject_VRmb, 2000));
    // Read after the gains, for the player may have had diamonds of his own.
    const int diamonds = player().PlayerInfo->vrmb();
    Show<NewSummonUI>();
    Click("BtnSummonTen");
    Look("top-up");
    // The first click only brings up the question. Nothing may reach the server before it is
    // confirmed.
    EXPECT_TRUE(heard.empty());
    Click("DialogPromptUI/ObjectBg/BtnConfirm");
    // Three scrolls pay for three, and the other seven cost 220 each, a tenth of the price for
    // ten: 1540 diamonds.
    EXPECT_EQ(player().PlayerInfo->vrmb(), diamonds - 7 * 220);
    EXPECT_EQ(player().PlayerInfo->heroicsummonscroll(), 0);
    EXPECT_EQ(player().summons->Newcomers.size(), 10);
    ExpectTheSameAfterALogin();
}

// Also in a summon week that has just begun.
TEST_F(SummonsTest, TenTakeAsManyScrollsAsTheirButtonSays) {
    Have(Thing(Msg::EObject_HeroicSummonScroll, 12));
    Know([](Msg::PlayerInfo& info) { info.set_isactivitysummon10(false); });
    Show<NewSummonUI>();
    EXPECT_EQ(Forms().Get<NewSummonUI>()->Need<Text>("BtnSummonTen/Price/Text")->GetText(), "10");
    Click("BtnSummonTen");
    // The label and the price that is really taken must agree: 12 scrolls less 10 leave 2.
    EXPECT_EQ(player().PlayerInfo->heroicsummonscroll(), 2);
    ExpectTheSameAfterALogin();
}

// The tavern behind begins with heroic summons again.
TEST_F(SummonsTest, ASummonIsRepeatedWhereItsHeroesStand) {
    Have(Thing(Msg::EObject_FriendGift, 30));
    Show<NewSummonUI>()->FriendshipCardBtn();
    Click("BtnSummonOne");
    // The summon from the tavern has left 20 of 30 gifts. Each round checks what is left and then
    // repeats the summon from the result form, so the gifts go from 20 to 10 and then to 0.
    for (int gifts : {20, 10}) {
        EXPECT_EQ(player().PlayerInfo->friendgift(), gifts);
        engine.RunFor(2);
        Click("HeroSummonRetUI/Counter/BtnSummon");
    }
    EXPECT_EQ(player().PlayerInfo->friendgift(), 0);
    engine.RunFor(2);
    Click("HeroSummonRetUI/Counter/BtnSummon");  // nothing is left
    // One summon from the tavern and two repeats. The click without gifts must not have sent a
    // fourth.
    EXPECT_EQ(heard.size(), 3);
    Click("HeroSummonRetUI/Counter/BtnConfirm");
    EXPECT_TRUE(Forms().Get<NewSummonUI>()->Need<Node>("Book")->IsShown());
    ExpectTheSameAfterALogin();
}

TEST_F(SummonsTest, AnAnswerThatIsLostLeavesNobodyBehind) {
    Have(Thing(Msg::EObject_HeroicSummonScroll, 1));
    const size_t before = player().HeroesList().Size();
    Show<NewSummonUI>();
    // The server does its part and only the answer is lost. So it has one hero more at the end,
    // while the client must neither show nor count him.
    server->troubles.Add("cut SummonHeroA");
    Click("BtnSummonOne");
    EXPECT_FALSE(IsOpen<HeroSummonRetUI>());
    EXPECT_EQ(player().HeroesList().Size(), before);
    EXPECT_EQ(there().heroes.herolist_size(), static_cast<int>(before) + 1);
}

TEST_F(SummonsTest, TheHelpTellsTheOdds) {
    const auto help = framework::GetString("UI_SummonDesc");
    // The odds are read from the server that draws the heroes, so a change there fails the test
    // until the help says the same.
    for (auto summon : {"heroic", "friendly"})
        for (auto& [stars, percent] : server->odds.Of(summon))
            EXPECT_THAT(help, testing::HasSubstr(std::to_string(percent) + " %")) << stars;
    EXPECT_THAT(framework::GetString("UI_HeroColossusExplain"),
                testing::HasSubstr(std::to_string(server->odds.Of("camp").at(4))));
}

TEST_F(SummonsTest, AnOverfullGuestBookMissesNobody) {
    // Both numbers are changed on the client alone. With 400 summons counted, the number that
    // remains must read 0, and the claim that the server doesn't grant must not open the result
    // form.
    player::Change(player().PlayerInfo).set_summonscore(45);
    player::Change(player().PlayerInfo).set_wondertimes(400);
    auto tavern = Show<NewSummonUI>();
    EXPECT_EQ(tavern->Need<Text>("residueDegree")->GetText(),
              "*" + framework::GetString("UI_NewSummonResidue", 0));
    Click("BtnScoreSummon");  // the server has another number
    EXPECT_FALSE(IsOpen<HeroSummonRetUI>());
}
