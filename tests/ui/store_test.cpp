/*
 * Plays a veteran through the store: the tabs of the welfare hall with their free gifts, then
 * purchases, passes and packs that end. A test opens a tab by its offer id, clicks, and compares
 * the client's player with what he had before. PassTo moves the clock and lets the server do its
 * chores, so days, weeks and seasons can end while a page is open. Many tests close with
 * ExpectTheSameAfterALogin, which proves that the server has kept the same changes.
 */
#include "config/GameConfigManager.h"
#include "engine/core/Clock.h"
#include "engine/ui/ScrollView.h"
#include "player/Post.h"
#include "player/parts/Purchases.h"
#include "player/parts/Quests.h"
#include "player/parts/RedDots.h"
#include "player/parts/Welfare.h"
#include "proto/Daily.pb.h"
#include "proto/Maps.h"
#include "server/Chores.h"
#include "server/answers/Mail.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/TestStore.h"
#include "ui/awards/PackOffer.h"
#include "ui/offers/OfferBoard.h"
#include "ui/welfare/TriggerActivityUI.h"
#include "ui/welfare/WelfareHallUI.h"

using namespace testing;
using namespace ui;
using engine::Clock;

namespace {

constexpr std::string_view KProducts = "com.vexgames.android.wyr.";

struct StoreTest : GameTest {
    StoreTest() : GameTest("veteran") {}
    TestStore store;

    // The hall with one of its tabs open.
    void Open(const std::string& offer) {
        Show<WelfareHallUI>()->SetData(offer);
        Settle();
    }
    static std::string Product(const std::string& name) { return std::string(KProducts) + name; }
    // The page is known by the node that is shown under Offers/Page: the first one counts, and an
    // empty name means that none is shown.
    std::string OpenPage() {
        for (auto& page :
             Forms().Get<WelfareHallUI>()->Need<engine::Node>("Offers/Page")->Children())
            if (page->IsShown()) return page->Name();
        return "";
    }
    // What he has just got covers the form.
    void CloseGains() {
        Click("BtnConfirm");
        Settle();
    }
    // The clock stands still at the given time afterwards, until GameTest's destructor gives it
    // back. The server's chores come before the two seconds of frames, in which the client hears
    // what they changed.
    void PassTo(double time) {
        Clock::SetWallClock([time] { return time; });
        server::Chore::DoAll(there());
        engine.RunFor(2);
    }
    int Diamonds() { return player().PlayerInfo->vrmb(); }
};

}  // namespace

TEST_F(StoreTest, OpensWithWhatWaits) {
    // Gifts and reminders are looked at; only the check-in is left.
    for (int type = Msg::EDailyRedPointType_MonthCard; type <= 18; ++type)
        player().redDots->DailyRPStatus.Set(type, true);
    Know([](Msg::PlayerInfo& info) {
        info.set_isgetdayfree(true);
        info.set_isgetweekfree(true);
        info.set_isgetmonthfree(true);
    });
    Show<WelfareHallUI>();
    Settle();
    EXPECT_EQ(OpenPage(), "FundPage") << "limited offers come first";
    Click("Lasting");
    EXPECT_EQ(OpenPage(), "LoginAwardPage");
}

// Purchases begin later than check-ins.
TEST_F(StoreTest, ANewcomerSeesWhatIsThereForHim) {
    // Both sides go back to copy 108, as the veteran's own progress would open more offers than
    // these three.
    Know([](Msg::PlayerInfo& info) { info.mutable_copy()->set_copyid(108); });
    std::vector<std::string> tabs;
    for (auto& offer : LastingOffers()) tabs.push_back(offer.id);
    EXPECT_THAT(tabs, ElementsAre("LoginAward", Product("supermonth"), Product("month")));
    EXPECT_THAT(LimitedOffers(), IsEmpty());
    Show<WelfareHallUI>();
    EXPECT_FALSE(Sees("Limited")) << "with one group there is nothing to choose";
    Look("store-newcomer");
}

TEST_F(StoreTest, TheStripStaysWhereThePlayerMovesIt) {
    Open(Product("pkgchallenge"));
    auto strip = Forms().Get<WelfareHallUI>()->Need<engine::ScrollView>("Offers/Tray/Strip");
    EXPECT_GT(strip->Position().x, 0) << "the third tab leads to the fourth";
    Open(Product("questtp"));
    EXPECT_NEAR(strip->Position().x, 1, 0.01) << "the open tab is in sight";
    // The player moves the strip back to its start. TellForms then refreshes the forms, and a
    // refresh must not scroll to the open tab again as Open does.
    strip->SetPosition({0, 1});
    player::TellForms();
    Settle();
    EXPECT_NEAR(strip->Position().x, 0, 0.01);
}

TEST_F(StoreTest, TheDayTurnsWhileThePageIsOpen) {
    Open("LoginAward");
    Click("CIBtn");
    CloseGains();
    // Five seconds past a whole day since the last daily update, so the server's chores find a new
    // day.
    PassTo(player().PlayerInfo->lastdailyupdate() + 86400.0 + 5);
    EXPECT_EQ(OpenPage(), "LoginAwardPage");
    Click("CIBtn");
    // One check-in brings this veteran to 3, as in AGiftArrivesThoughTheStoreIsClosed, so the
    // second one, on the new day, makes it 4.
    EXPECT_EQ(player().PlayerInfo->loginaward().awardrecieved(), 4);
}

TEST_F(StoreTest, TheWeeksPacksComeBackWhileTheirPageIsOpen) {
    Open(Product("weekpack1"));
    Click("BtnFree");
    PassTo(player().PlayerInfo->nextweeklyupdatetime() + 5.0);
    // Read after the week has turned, so that the 50 diamonds can come only from the second free
    // pack.
    const int before = Diamonds();
    Click("BtnFree");
    EXPECT_EQ(Diamonds(), before + 50);
}

TEST_F(StoreTest, ACheckInBringsTheDaysGiftOnce) {
    Open("LoginAward");
    const int before = player().PlayerInfo->soulstone();
    Click("CIBtn");
    EXPECT_EQ(player().PlayerInfo->soulstone(), before + 60);
    EXPECT_EQ(player().PlayerInfo->accumulatedcheckintimes(), 1);
    CloseGains();
    // Cleared so that a request from the second press would stand alone in the list.
    heard.clear();
    Forms().Get<WelfareHallUI>()->Need<engine::Button>("CIBtn")->Click();
    EXPECT_THAT(heard, IsEmpty()) << "nothing is left for today";
    ExpectTheSameAfterALogin();
}

TEST_F(StoreTest, ManyCheckInsBringMore) {
    // Eight check-ins are set on both sides, for the server has to agree when the award is
    // claimed.
    Know([](Msg::PlayerInfo& info) { info.set_accumulatedcheckintimes(8); });
    Open("LoginAward");
    Click("BtnAddUp");
    const int before = player().PlayerInfo->heroicsummonscroll();
    Look("check-ins");
    Click("BtnClaim");
    EXPECT_EQ(player().PlayerInfo->heroicsummonscroll(), before + 2);
    EXPECT_FALSE(player().welfare->CheckAccumulatedCheckInAward());
    ExpectTheSameAfterALogin();
}

TEST_F(StoreTest, ACardPaysAtOnceAndThenByLetter) {
    Open(Product("supermonth"));
    const int before = Diamonds();
    Click("BtnBuy");
    EXPECT_EQ(Diamonds(), before + 980);
    CloseGains();
    EXPECT_EQ(OpenPage(), "MonthCardPage") << "the tab stays";
    // Reads the server's letters, not the client's, and picks the card's by their title. It is
    // called anew each time, since the list grows.
    const auto fromTheCard = [this] {
        std::vector<Msg::MailInfo> letters;
        for (auto& mail : server::mails(there()).maillist())
            if (mail.title() == "DYNC_Card") letters.push_back(mail);
        return letters;
    };
    const auto letters = fromTheCard().size();
    PassTo(Clock::UtcSeconds() + 3 * 86400.0);
    ASSERT_EQ(fromTheCard().size(), letters + 1) << "for three days away";
    // The old count is the index of the new letter, which the ASSERT above has shown to be there.
    // The list is copied because the vector it comes from is gone after this line.
    const auto gifts = fromTheCard()[letters].attachlist();
    ASSERT_EQ(gifts.size(), 2);
    // Three days in one letter: 300 and 3 stand for 100 and 1 a day.
    EXPECT_EQ(gifts[0].num(), 300);
    EXPECT_EQ(gifts[1].num(), 3);
}

TEST_F(StoreTest, AFundPaysOnceItIsBought) {
    Open(Product("pkglevel"));
    const int before = Diamonds();
    // A claim before the purchase must change nothing. The same button pays 250 once the fund is
    // bought.
    Click("BtnClaim");
    EXPECT_EQ(Diamonds(), before) << "not before";
    Click("BtnBuy");
    Look("fund-bought");
    Click("BtnClaim");
    EXPECT_EQ(Diamonds(), before + 250);
    EXPECT_EQ(OpenPage(), "FundPage");
    ExpectTheSameAfterALogin();
}

TEST_F(StoreTest, APassOpensWhatItsMedalsHaveEarned) {
    // Medals are kept outside PlayerInfo, where Know can't reach them, so each side is set by
    // hand.
    there().data.mutable_loopquestinfolist()->set_loopquestmoney(90);
    player::Change(player().quests->LootQuests).set_loopquestmoney(90);
    Open(Product("questbp"));
    Look("pass-untouched");
    const int before = Diamonds();
    Click("BtnGet");
    Click("BtnUnlock");
    Click("BtnBuy");
    EXPECT_FALSE(Forms().InSight("BattlePassIapUI"));
    Look("pass-half");
    Click("BtnGet");
    // The count began before both claims, so 30 is the sum of the free gift and the one that came
    // with the purchase.
    EXPECT_EQ(Diamonds(), before + 30) << "of the first level";
    const auto pass = player().quests->PassOf(3);
    EXPECT_TRUE(pass.isBought);
    // Level 301 holds 2 after both of its claims, the value with which APassOpensAtWhatComesNext
    // marks its finished levels.
    EXPECT_EQ(pass.claims.Get(301), 2);
    ExpectTheSameAfterALogin();
}

TEST_F(StoreTest, APassOpensAtWhatComesNext) {
    auto& pass = *there().data.mutable_loopquestinfolist();
    pass.set_loopquestmoney(1600);
    pass.set_loopquestisbattlepass(1);
    // 301 to 338 are 38 finished levels, so 339 is the first with something to claim. The page has
    // to open at it for BtnGet to be within reach.
    for (int level = 301; level <= 338; ++level)
        proto::EntryFor(pass.mutable_loopquestmoneyget(), level)->set_value(2);
    // The whole record is copied from the server, so the client starts with the same medals and
    // claims.
    player::Change(player().quests->LootQuests) = pass;
    Open(Product("questbp"));
    Look("pass-nearly-done");
    const int before = Diamonds();
    Click("BtnGet");
    EXPECT_GT(Diamonds(), before) << "the 39th level is in sight";
}

TEST_F(StoreTest, ASeasonOfAPassEndsWithItsMedals) {
    auto& pass = *there().data.mutable_loopquest2infolist();
    pass.set_loopquest2money(50);
    pass.set_loopquest2isbattlepass(1);
    player::Change(player().quests->LootQuests2) = pass;
    Open(Product("questtp"));
    // The end is read from the server's live record before PassTo runs the chores that begin a new
    // season. One second later the medals and the purchase must be gone.
    PassTo(pass.loopquest2moneyendtime() + 1.0);
    const auto anew = player().quests->PassOf(4);
    EXPECT_EQ(anew.medals, 0);
    EXPECT_FALSE(anew.isBought);
    EXPECT_GT(anew.end, Clock::UtcSeconds());
}

TEST_F(StoreTest, PacksForPetsGoOnceAllAreBought) {
    Open(Product("pet1"));
    const int before = player().PlayerInfo->petexp();
    // Two packs bring 1500 and 5000. With the second one the tab has nothing to sell, and the hall
    // falls back to the page it opens with.
    for (int pack = 0; pack < 2; ++pack) {
        Click("BtnBuy");
        CloseGains();
    }
    EXPECT_EQ(player().PlayerInfo->petexp(), before + 1500 + 5000);
    EXPECT_EQ(OpenPage(), "FundPage") << "as if the store opened";
    ExpectTheSameAfterALogin();
}

TEST_F(StoreTest, AGiftArrivesThoughTheStoreIsClosed) {
    Open("LoginAward");
    // The answer is held back until the form has been closed, so the gift must reach the player
    // without the form that asked for it.
    Delay("RecieveLoginAwardA");
    Click("CIBtn");
    Click("BtnClose");
    Arrive("RecieveLoginAwardA");
    Settle();
    EXPECT_EQ(player().PlayerInfo->loginaward().awardrecieved(), 3);
    ExpectTheSameAfterALogin();
}

TEST_F(StoreTest, PacksOfTheDayAreFreeOnceAndSoldTwice) {
    Open(Product("daypack1"));
    const int before = Diamonds();
    Click("BtnFree");
    EXPECT_EQ(Diamonds(), before + 10);
    for (int time = 0; time < 2; ++time) {
        Click("BtnBuy");
        CloseGains();
    }
    // 10 from the free pack and 60 from each of two purchases, 130 in all.
    EXPECT_EQ(Diamonds(), before + 10 + 2 * 60);
    EXPECT_EQ(player().purchases->TimesLeft(Product("daypack1"), 2), 0);
    Look("day-packs");
    ExpectTheSameAfterALogin();
}

TEST_F(StoreTest, AHigherLimitIsSeenOneLevelBeforeItCanBeUsed) {
    Know([](auto& info) {
        info.set_viplevel(3);
        // With nothing paid so far, the one purchase here isn't enough to raise the level, which
        // is checked below. Otherwise the second purchase would be let through for the wrong
        // reason.
        info.set_accumulatedvrmb(0);
    });
    Open(Product("daypack1"));
    Click("BtnBuy");
    CloseGains();
    Click("BtnBuy");
    // The second click buys nothing at level 3. At level 4 the same button sells once more.
    EXPECT_EQ(store.bought.size(), 1u);
    EXPECT_EQ(player().PlayerInfo->viplevel(), 3);
    Know([](auto& info) { info.set_viplevel(4); });
    Open(Product("daypack1"));
    Click("BtnBuy");
    EXPECT_EQ(store.bought.size(), 2u);
}

TEST_F(StoreTest, PacksComeUpAndGo) {
    auto form = Show<TriggerActivityUI>();
    Settle();
    // This list is taken before the purchase and kept, because its end time is needed after the
    // packs have gone.
    const auto offered = TriggerPacks();
    ASSERT_EQ(offered.size(), 6);
    Look("packs");
    form->SetData(Product("challenge1s"));
    Settle();
    Click("BtnBuy");
    CloseGains();
    EXPECT_EQ(TriggerPacks().size(), 5);
    EXPECT_TRUE(IsOpen<TriggerActivityUI>());
    PassTo(offered[0].end + 2.0);
    EXPECT_FALSE(IsOpen<TriggerActivityUI>()) << "nothing is left";
}

TEST_F(StoreTest, AnOfferOpensItsTab) {
    player().purchases->iapPackToShow = Product("level1l");
    PackOffer::AutoShowIapPack();
    // The form comes up over a few frames, not within the call.
    engine.RunFor(0.2);
    ASSERT_TRUE(IsOpen<TriggerActivityUI>());
    EXPECT_EQ(Forms().Get<TriggerActivityUI>()->Need<engine::Text>("ActivePackNameType")->GetText(),
              "Lv 30");
}

TEST_F(StoreTest, LooksRight) {
    for (auto offers : {&LimitedOffers, &LastingOffers})
        for (auto& offer : offers()) {
            Open(offer.id);
            // Pictures are named by what follows the last dot: an id that ends in ".month" gives
            // "store-month". LoginAward has no dot, so rfind gives npos, adding 1 wraps to 0, and
            // the whole id is used.
            Look(("store-" + offer.id.substr(offer.id.rfind('.') + 1)).c_str());
        }
}
