/*
 * Plays the tabs of ActivityUI, for a player in his first days and for an old one. A test arranges
 * the server's data, the client's or both, opens a tab by its id, clicks, and compares what was
 * gained; most then check that a login gives the same state. RookieTest holds the helpers and
 * EventsTest reuses them in another situation. Changes to events() reach the client only through
 * Tell, which FinishQuests includes. After a purchase CloseGains has to put away the window with
 * the gains before the test goes on.
 */
#include "config/GameConfigManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/activity_quest.pb.h"
#include "engine/core/Clock.h"
#include "engine/ui/Finger.h"
#include "player/Ask.h"
#include "player/Post.h"
#include "player/parts/Activities.h"
#include "player/parts/DailyRecharge.h"
#include "player/parts/Purchases.h"
#include "player/parts/Quests.h"
#include "player/parts/Welfare.h"
#include "proto/Maps.h"
#include "proto/Summons.pb.h"
#include "server/Chores.h"
#include "server/answers/Activities.h"
#include "server/answers/Mail.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/TestStore.h"
#include "ui/activities/ActivityUI.h"
#include "ui/dialogs/DailyWeekAwardUI.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/offers/OfferBoard.h"

using namespace testing;
using namespace ui;
using config::GameConfigManager;
using engine::Clock;

namespace {

// The first days of a player who is five days old.
struct RookieTest : GameTest {
    explicit RookieTest(const std::string& situation = "veteran") : GameTest(situation) {}
    // The channel belongs to a singleton that outlives the test, so a test that chose Tarn would
    // otherwise pass it on to the next one.
    ~RookieTest() override { GameConfigManager::instance().Channel = GameConfigManager::KesTova; }
    TestStore store;

    // Takes the id of an offer, such as "Packs", or "event 5" for an event. The form is shown anew
    // each time, so this also works when it has been closed.
    void Open(const std::string& offer) {
        auto form = Show<ActivityUI>();
        form->Need<OfferBoard>("Offers")->Choose(offer);
        Settle();
    }
    // Each picture is named after the group and the offer: "rookies" and "Packs" give
    // "rookies-Packs".
    void LookAtAll(const std::string& name, OfferList (*offers)()) {
        for (auto& offer : offers()) {
            Open(offer.id);
            Look(name + "-" + offer.id);
        }
    }
    void ClickRow(const std::string& list, int index) {
        // Only lists in sight count, as another tab may have one of the same name. The finger then
        // presses the middle of the row on the screen, so something lying over it would be
        // noticed.
        const auto row = engine.Root().Find(list, engine::Search::ShownOnly)->Child(index);
        engine::Finger().Click(row->Need<engine::Widget>("")->ScreenArea().Center());
        Settle();
    }
    void CloseGains() {
        Click("BtnConfirm");
        Settle();
    }
    int Scrolls() { return player().PlayerInfo->heroicsummonscroll(); }

    // This is the server's own record and not a copy: what a test writes here is what the server
    // goes by from then on.
    Msg::ActivityInfo& events() { return *server::activities(there()).mutable_ai(); }
    // The server knows it, and has told the client.
    void Tell() { player().activities->InitActivityList(server::activities(there())); }
    // Returns a reference into the server's list, so a test can alter the event in place. It is
    // good only until the list is replaced; after a new round the event must be fetched again.
    Msg::ActivityUnit& EventWithQuests() {
        for (auto& event : *events().mutable_activitylist())
            if (!event.activityquestmap().empty()) return event;
        throw engine::Error("no event has quests");
    }
    // Sets each quest to exactly the count its record requires. The quests are then finished but
    // not yet claimed, which leaves the claim itself to the test.
    void FinishQuests(Msg::ActivityUnit& event) {
        for (auto& quest : *event.mutable_activityquestmap())
            quest.mutable_value()->set_progress(
                config::CfgMgr::NeedRecordById<Config::activity_quest>(quest.key())
                    ->require_times());
        Tell();
    }
};

// What goes on this week, for an old player.
struct EventsTest : RookieTest {
    EventsTest() : RookieTest("collector") {}
};

// Builds the id under which an event has its tab: activity 5 becomes "event 5", which is what Open
// expects.
std::string IdOf(const Msg::ActivityUnit& event) {
    return "event " + std::to_string(event.activityid());
}

}  // namespace

// One click claims one day only: the gain is 300 once, although the list then holds days 1 to 4.
TEST_F(RookieTest, EachDueDayIsClaimedByItself) {
    Open("RookieCheckIn");
    const int before = player().PlayerInfo->heroadvanceexp();
    Click("BtnClaim");  // of the fourth day
    EXPECT_EQ(player().PlayerInfo->heroadvanceexp(), before + 300);
    EXPECT_THAT(player().welfare->RookieCheckInReceived, ElementsAre(1, 2, 3, 4));
    ExpectTheSameAfterALogin();
}

TEST_F(RookieTest, AQuestMovesToTheDayOfTheNextOne) {
    Open("RookieQuest");
    ClickRow("Days", 0);
    const auto& quests = player().quests->RookieQuests;
    // Counted before any claim, since the test is about how the two days change against each
    // other.
    const size_t today = quests.Get(1).size(), later = quests.Get(2).size();
    Look("first-day");
    Click("BtnRecieveAward");  // level 15; the next one is of the same day
    // One quest went and its successor came to the same day, so the count stands still.
    EXPECT_EQ(quests.Get(1).size(), today);
    Click("BtnRecieveAward");  // level 30
    // The successor of the second quest belongs to day 2: day 1 loses one and day 2 gains one.
    EXPECT_EQ(quests.Get(1).size(), today - 1);
    EXPECT_EQ(quests.Get(2).size(), later + 1);
    EXPECT_EQ(player().quests->RookieQuestScore(), 20);
    ExpectTheSameAfterALogin();
}

TEST_F(RookieTest, AQuestOfTheTowerIsLockedUntilThatOpens) {
    // Set before the tab is opened, so the rows are drawn with the tower still closed.
    Know([](Msg::PlayerInfo& info) { info.mutable_copy()->set_copyid(109); });
    Open("RookieQuest");
    ClickRow("Days", 0);
    EXPECT_TRUE(Sees("BtnLock"));
    Look("tower-locked");
}

TEST_F(RookieTest, PointsOpenChests) {
    // The chains are changed on the server's side, and Fill then gives the same data to the
    // client; with only one of them the claim or the login check would not agree.
    for (auto& chain : *there().data.mutable_rookiequestlist()) chain.set_iscompleted(true);
    there().data.mutable_rookiequestlist(0)->set_currecord(109);
    player().quests->Fill(there().data);
    Open("RookieQuest");
    Click("BtnScore");
    Look("points");
    const int before = Scrolls();
    Click("BtnClaim");
    EXPECT_EQ(Scrolls(), before + 3);
    ExpectTheSameAfterALogin();
}

// One purchase makes one day, which opens the first box and leaves the second closed.
TEST_F(RookieTest, DaysWithAPurchaseOpenBoxes) {
    Open("StarterPurchase");
    Click("BtnBuy");
    CloseGains();
    EXPECT_EQ(player().purchases->StarterPurchaseDays(), 1);
    const int before = Scrolls();
    ClickRow("Boxes", 0);
    EXPECT_EQ(Scrolls(), before + 1);
    // Rows count from 0 but awards from 1, so row 0 is award 1.
    EXPECT_TRUE(player().purchases->StarterPurchaseAwardGet.Get(1));
    CloseGains();
    // A click on the closed box claims nothing and shows its contents instead.
    ClickRow("Boxes", 1);
    Look("sale-box");
    const auto content = Forms().Get<DailyWeekAwardUI>()->Need<engine::Node>("objGrid");
    EXPECT_EQ(content->Children().size(), 2u) << "a box that is closed shows all that it holds";
    ExpectTheSameAfterALogin();
}

// The pack brings a hero, and its tab must stay with a note in place of the purchase instead of
// vanishing with the sale.
TEST_F(RookieTest, APackWithAHeroStaysInItsListOnceItIsBought) {
    Open("LuxuryStarterPack");
    const size_t heroes = player().HeroesList().Size();
    Click("BtnBuy");
    CloseGains();
    EXPECT_EQ(player().HeroesList().Size(), heroes + 1);
    EXPECT_TRUE(Sees("AfterBuying"));
    Look("luxury-packs");
    ExpectTheSameAfterALogin();
}

TEST_F(RookieTest, TopUpsOfADayAreClaimedOnce) {
    // Chosen before the purchase, so that both the top-up and the tab opened afterwards go by this
    // channel.
    GameConfigManager::instance().Channel = GameConfigManager::Tarn;
    store.BuyProductID("com.windmoth.mir.tier1");
    Settle();
    CloseGains();
    Open("DailyRechargeRookie");
    const int before = Scrolls();
    Click("BtnClaim");
    EXPECT_EQ(Scrolls(), before + 1);
    EXPECT_FALSE(player().dailyRecharge->DailyRechargeRookieRp());
    log.Take();
    ExpectTheSameAfterALogin();
}

// The last award is claimed before those of the five days. The offer must stay in the list until
// the fifth day is claimed as well, or the remaining awards could not be reached.
TEST_F(RookieTest, WhoTakesTheLastTopUpAwardFirstStillFindsThoseOfTheDays) {
    GameConfigManager::instance().Channel = GameConfigManager::Tarn;
    // Writes the same run into the server's record and the client's: day 5, a total of 60, and all
    // five days ready to be claimed. No message passes between them here, so both have to be set.
    for (auto run : {there().data.mutable_dailyrechargerookie(),
                     &player::Change(player().dailyRecharge->DailyRechargeRookie)}) {
        run->set_curday(5);
        run->set_totalaccumulatedrmb(60);
        for (int day = 1; day <= 5; ++day)
            proto::EntryFor(run->mutable_rechargestatus(), day)
                ->set_value(Msg::EDailyRechargeStatus_Satisfied);
    }
    Open("DailyRechargeRookie");
    // The path is needed because the rows of the days have a BtnClaim too.
    Click("EndReceive/BtnClaim");
    Settle();
    CloseGains();
    const auto isThere = [] {
        return std::ranges::count(RookieOffers(), "DailyRechargeRookie", &Offer::id) > 0;
    };
    for (int day = 1; day <= 5; ++day) {
        // Checked before each claim, so the offer is still expected when only day 5 is left; after
        // the loop it must be gone.
        EXPECT_TRUE(isThere()) << day;
        Msg::GetDailyRechargeAwardR wish;
        wish.set_day(day);
        // Asks the server directly instead of clicking, so the order of the days does not depend
        // on the rows.
        player::Ask<Msg::GetDailyRechargeAwardA>(wish);
        Settle();
    }
    EXPECT_FALSE(isThere());
    log.Take();
}

TEST_F(RookieTest, AnEventsGiftReachesTheMainScreenInTheFirstDays) {
    // Takes away whatever else could light the dot: check-ins, quests, the first summon and tabs
    // not yet visited. The EXPECT_FALSE further down proves that it is dark, so the dot seen at
    // the end can only come from the event.
    for (int day = 1; day <= 7; ++day) player().welfare->RookieCheckInReceived.insert(day);
    player().quests->RookieQuests.Clear();
    player().welfare->StarterSummonInfo = nullptr;
    for (auto tab : {"StarterPurchase", "LuxuryStarterPack", "Packs"}) Open(tab);
    Forms().CloseUIForms("ActivityUI");
    // The first days must still be running, or the test would pass without touching its case.
    ASSERT_GT(player().quests->GetRookieQuestLeftTime(), 0);
    Show<MainUIForm_New>();
    EXPECT_FALSE(Sees("BtnActivity/RedDot"));
    FinishQuests(EventWithQuests());
    // FinishQuests has changed the data; this lets the main form, which is already open, draw its
    // dot again.
    player::TellForms();
    Settle();
    EXPECT_TRUE(Sees("BtnActivity/RedDot"));
}

TEST_F(EventsTest, AClaimCountsThoughItsTabIsLeft) {
    auto& event = EventWithQuests();
    FinishQuests(event);
    Open(IdOf(event));
    Look("event-ready");
    const int before = player().PlayerInfo->vrmb();
    // Holds the answer back so that it arrives when the tab that asked is no longer shown. The
    // diamonds must grow all the same.
    Delay("FinishActivityQuestA");
    Click("BtnClaim");
    Open("Packs");
    Arrive("FinishActivityQuestA");
    Settle();
    EXPECT_GT(player().PlayerInfo->vrmb(), before);
    ExpectTheSameAfterALogin();
}

TEST_F(EventsTest, AnEventThatRepeatsBeginsAnew) {
    auto& event = EventWithQuests();
    // The event is turned into number 5 before it is filled and told, so its tab is "event 5" and
    // not the id it had before.
    event.set_activityid(5);  // the fair, which goes on for three rounds
    event.clear_activityquestmap();
    // The map is built by hand because the old quests belonged to another event: ten entries, 501
    // to 510, each with its key repeated as the quest's id.
    for (int quest = 501; quest <= 510; ++quest)
        proto::EntryFor(event.mutable_activityquestmap(), quest)
            ->mutable_value()
            ->set_questid(quest);
    FinishQuests(event);
    Open("event 5");
    for (int quest = 0; quest < 10; ++quest) {
        Click("BtnClaim");
        CloseGains();
    }
    // Ten claims end one round. The finished rounds go to 1, and nothing may be left to claim, as
    // the new round starts with unfinished quests.
    EXPECT_EQ(player().activities->ActivityFinishedTimes.Get(5), 1);
    EXPECT_FALSE(player().activities->CheckAcitivityQuest(5));
    Look("event-second-round");
    ExpectTheSameAfterALogin();
}

TEST_F(EventsTest, ASaleHasEachThingOnce) {
    Open("event 2");
    const int before = player().PlayerInfo->vrmb();
    Click("BtnBuy");
    CloseGains();
    EXPECT_EQ(player().PlayerInfo->vrmb(), before - 60);
    Look("sale-bought");
    ExpectTheSameAfterALogin();
}

TEST_F(EventsTest, PacksAreSoldAsLongAsTheirEventLasts) {
    Open("Packs");
    const int before = player().PlayerInfo->vrmb();
    Click("BtnBuy");
    CloseGains();
    EXPECT_EQ(player().PlayerInfo->vrmb(), before + 980) << "the dearest comes first";
    // Packs depend on event 6. It is removed on the server, and Tell makes the client lose it too.
    for (int i = 0; i < events().activitylist_size(); ++i)
        if (events().activitylist(i).activityid() == 6)
            events().mutable_activitylist()->DeleteSubrange(i, 1);
    Tell();
    // Goes to another tab and back, so that the packs are drawn anew without their event.
    Open("event 2");
    Open("Packs");
    EXPECT_FALSE(Sees("BtnBuy"));
}

// A top-up made before the tab is opened must already count there, and its award is two scrolls.
TEST_F(EventsTest, TopUpsAddUp) {
    GameConfigManager::instance().Channel = GameConfigManager::Tarn;
    store.BuyProductID("com.windmoth.mir.tier1");
    Settle();
    CloseGains();
    Open("event 3");
    const int before = Scrolls();
    Click("BtnClaim");
    EXPECT_EQ(Scrolls(), before + 2);
    log.Take();
    ExpectTheSameAfterALogin();
}

TEST_F(EventsTest, OthersFollowAndAPlacePays) {
    // Tells the client the score just set and opens the ranking again, then reads the place from
    // the player's own row. It comes back as text, hence the stoi below.
    const auto place = [this] {
        Tell();
        Open("Rank");
        return Forms()
            .Get<ActivityUI>()
            ->Need<engine::Node>("OwnRow")
            ->Need<engine::Text>("Number")
            ->GetText();
    };
    // A low score puts the player behind the first ten; a huge one must make him first.
    events().set_score(60);
    EXPECT_GT(std::stoi(place()), 10);
    events().set_score(100000);
    EXPECT_EQ(place(), "1");
    Look("contest-won");
    Open("Packs");
    // Leaves a purchase on record, which the loops at the end need: they check that the new round
    // sets the counts back to zero.
    Click("BtnBuy");
    CloseGains();
    const auto letters = server::mails(there()).maillist_size();
    const auto event = IdOf(EventWithQuests());
    Open(event);
    // The sum is worked out once, in the capture, so the clock stands one second past the end of
    // the round even after the server has set a new end time.
    Clock::SetWallClock([end = there().info.nextactivityupdatetime() + 1.0] { return end; });
    // With the clock past the end, the server's chores close the round, which is what sends the
    // letter with the award. The frames after it give the client time to hear of the change.
    server::Chore::DoAll(there());
    engine.RunFor(2);
    EXPECT_GT(server::mails(there()).maillist_size(), letters);
    EXPECT_NE(IdOf(EventWithQuests()), event);
    EXPECT_EQ(player().activities->ActivityScore, 0);
    // The tab that was open belonged to an event that has gone; the form has to move on to another
    // tab instead of closing.
    EXPECT_TRUE(IsOpen<ActivityUI>()) << "with another tab";
    for (auto& purchase : there().data.iapinfolist()) EXPECT_EQ(purchase.times(), 0);
    for (auto& [id, purchase] : player().purchases->IapInfoMap) EXPECT_EQ(purchase->times(), 0);
}

TEST_F(EventsTest, EachSummonedHeroBringsAPoint) {
    events().set_serveractivitytype(Msg::EActivityScoreType_SummonHero);
    events().set_score(0);
    Tell();
    int score = 0;
    // Ten heroes at once and then two single ones: the score must read 10, 11 and 12 on both
    // sides. The flag in the message is true for a single summon.
    for (const int heroes : {10, 1, 1}) {
        Msg::SummonHeroR wish;
        wish.set_summontype(Msg::ESummonType_Heroic);
        wish.set_consumetype(Msg::ESummonConsumeType_Scroll);
        wish.set_isoneorten(heroes == 1);
        player::Ask<Msg::SummonHeroA>(wish);
        Settle();
        score += heroes;
        EXPECT_EQ(player().activities->ActivityScore, score);
        EXPECT_EQ(events().score(), score);
    }
}

TEST_F(EventsTest, NothingIsGoingOn) {
    // Kept so that the campaign can be set back below; at 108 the player has nothing to choose
    // from.
    const int32_t stage = player().PlayerInfo->copy().copyid();
    Know([](Msg::PlayerInfo& info) { info.mutable_copy()->set_copyid(108); });
    Show<ActivityUI>();
    Settle();
    EXPECT_TRUE(Sees("None"));
    EXPECT_FALSE(Sees("Rookies")) << "there is nothing to choose";
    Look("no-events");
    Know([&](Msg::PlayerInfo& info) { info.mutable_copy()->set_copyid(stage); });
    // The form is still open and empty, and must fill once it hears that the stage is back.
    player::TellForms();
    Settle();
    EXPECT_FALSE(Sees("None"));

    // Empties the server's answer on its way, so the tab has to cope with a ranking without
    // players.
    Alter<Msg::GetActivityRankingA>([](auto& ranking) { ranking.clear_rankplayerlist(); });
    Open("Rank");
    Look("contest-nobody");
}

TEST_F(RookieTest, LooksRight) {
    LookAtAll("rookies", &RookieOffers);
}

TEST_F(EventsTest, LooksRight) {
    LookAtAll("week", &EventOffers);
    // Set only after the first round of pictures, which is thus taken on the channel the test
    // began with.
    GameConfigManager::instance().Channel = GameConfigManager::Tarn;
    Open("event 3");
    Look("week-event 3");
    Open("event 7");
    Look("week-event 7");
}
