/*
 * Plays through the practice version of the publisher's channel, with its pages for films,
 * accounts and payments on the screen. Tests call the store and the films as the game does, then
 * press the buttons a player would and let the engine run until the result arrives. Loading, pages
 * and logins all take engine time, so each step waits for the one before it.
 */
#include "engine/draw/Screen.h"
#include "engine/ui/Input.h"
#include "net/MainClient.h"
#include "sdk/Films.h"
#include "sdk/SdkBase.h"
#include "sdk/films/TopOnMediator.h"
#include "tests/sdk/support/PracticeTest.h"
#include "ui/practice/FilmPage.h"

using namespace testing;

namespace {

struct PublishersPracticeTest : PracticeTest {
    void SignIn() {
        store.Login({&engine.Root(), [this](bool success) { isIn = success; }});
    }
    void LoadFilm() {
        // The first question starts the loading, and the one after three seconds finds the film
        // ready.
        sdk::Films::Current().IsReady(0);
        engine.RunFor(3);
        EXPECT_TRUE(sdk::Films::Current().IsReady(0));
    }
    // Whether it was paid for.
    bool Watch(const std::function<void()>& meanwhile) {
        int gifts = 0;
        LoadFilm();
        sdk::Films::Current().Play(0, {&engine.Root(), [&gifts] { ++gifts; }});
        engine.RunFor(1);
        EXPECT_FALSE(sdk::Films::Current().IsReady(0)) << "the next one takes its time";
        meanwhile();
        engine.RunFor(1);
        EXPECT_FALSE(Sees("Ball"));
        // True for exactly one gift, so a film that paid twice would fail the test as well.
        return gifts == 1;
    }

    sdk::SdkBase& store = sdk::SdkBase::instances();
    bool isIn = false;
};

// A key counts as pressed and released, so that the next press is a new one.
void PressBack() {
    engine::Input::Get().HandleKey(engine::Key::Back, true);
    engine::Input::Get().HandleKey(engine::Key::Back, false);
}

}  // namespace

TEST_F(PublishersPracticeTest, OnlyAFilmSeenToItsEndIsPaidFor) {
    EXPECT_TRUE(Watch([&] { engine.RunFor(ui::FilmPage::KLength); }));
    EXPECT_FALSE(Watch(PressBack));
    EXPECT_FALSE(Watch([&] { Click("BtnClose"); }));
}

TEST_F(PublishersPracticeTest, TheFirstStartAsksNothingAndOthersPlayByChoice) {
    SignIn();
    WaitUntil([&] { return isIn; });
    const auto own = store.GetUid();
    EXPECT_THAT(own, StartsWith("own-"));

    store.AccountCenter();
    Answer("Somebody else");
    Answer("Maple");
    WaitUntil([&] { return !net::MainClient::instance().Connected(); });
    EXPECT_EQ(store.GetUid(), "maple") << "the game begins anew with her";

    store.Logout();
    // Still true from the first login; without this the wait below would end before the new login
    // is done.
    isIn = false;
    SignIn();
    Answer("Hazel");
    WaitUntil([&] { return isIn; });
    // Hazel is the phone's own account: choosing her brings back the id that the first start made.
    EXPECT_EQ(store.GetUid(), own);
}

TEST_F(PublishersPracticeTest, TheLogTellsOfEachCallWithoutIdsTokensAndPayments) {
    SignIn();
    WaitUntil([&] { return isIn; });
    store.GetPriceByID("com.windmoth.mir.tier1");
    store.BuyProductID("com.windmoth.mir.tier1");
    Answer("Pay");
    engine.RunFor(1);
    const auto told = ServicesLog();
    EXPECT_THAT(told, HasSubstr("activity.Login\n"));
    EXPECT_THAT(told, HasSubstr("activity.Pay ***\n"));
    EXPECT_THAT(told, Not(HasSubstr(store.GetUid())));
    log.Take();  // of what the purchase shows
}

TEST_F(PublishersPracticeTest, ItsPagesSuitSmallAndWideScreens) {
    // Each round looks at three pages, such as store-small, account-small and film-small, and
    // closes each before the next opens.
    for (auto [name, size] :
         {std::pair{"small", engine::Vec2(720, 1280)}, {"wide", {1600, 1200}}}) {
        engine::Screen::SetSize(size);
        store.GetPriceByID("com.windmoth.mir.tier1");
        store.BuyProductID("com.windmoth.mir.tier1");
        engine.RunFor(1);
        Look(std::string("store-") + name);
        Answer("Cancel");
        engine.RunFor(1);
        store.AccountCenter();
        engine.RunFor(1);
        Look(std::string("account-") + name);
        Answer("Close");
        engine.RunFor(1);
        Watch([&] {
            Look(std::string("film-") + name);
            PressBack();
        });
    }
}
