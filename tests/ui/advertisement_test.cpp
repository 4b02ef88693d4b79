/*
 * Checks when a watched film earns its gift. The fixture itself stands in for the film provider
 * and keeps the callback of a started film until a test calls it. Ask is the routine of somebody
 * who waits: it adds to gifts when the film counts, and isWaiting shows whether the answer is
 * still due.
 */
#include "ui/basics/Advertisement.h"

#include "sdk/Films.h"
#include "tests/ui/support/GameTest.h"

using namespace testing;
using namespace engine;
using ui::Advertisement;

namespace {

struct FilmTest : GameTest, sdk::Films {
    FilmTest() { SetCurrent(this); }
    bool IsReady(int) override { return isReady; }
    void Play(int, Callback<> watched) override { film = watched; }

    void AskFor(int kind) {
        Routines::Start(&Forms(), Ask(kind));
        Settle();
    }
    Routine Ask(int kind) {
        isWaiting = true;
        if (co_await Advertisement::IsWatched(kind)) ++gifts;
        isWaiting = false;
    }

    bool isReady = true, isWaiting = false;
    Callback<> film;
    int gifts = 0;
};

}  // namespace

TEST_F(FilmTest, OneThatWasSeenToItsEndCountsUntilItsGiftHasCome) {
    AskFor(Advertisement::KDaily);
    Click("BtnCancel");
    Settle();
    EXPECT_FALSE(film);

    AskFor(Advertisement::KDaily);
    Click("BtnConfirm");
    Settle();
    EXPECT_EQ(gifts, 0);
    film();
    Settle();
    EXPECT_EQ(gifts, 1);

    // Nothing was forgotten after the first gift, so the film still counts and no dialog comes up.
    AskFor(Advertisement::KDaily);  // the first claim was lost on its way
    EXPECT_EQ(gifts, 2);
    Advertisement::Forget(Advertisement::KDaily);
    AskFor(Advertisement::KDaily);
    EXPECT_EQ(gifts, 2);
    EXPECT_TRUE(Sees("BtnConfirm"));
}

TEST_F(FilmTest, WhoLeavesOneOrFindsNoneGetsNothing) {
    AskFor(Advertisement::KStoreDiamond);
    Click("BtnConfirm");
    Settle();
    // Dropping the callback uncalled is how a player leaves a film early.
    film = {};
    isReady = false;
    AskFor(Advertisement::KStoreDiamond);
    Click("BtnConfirm");
    engine.RunFor(0.1);
    EXPECT_EQ(Tip(), "No video is ready just now. Try again in a while.");
    EXPECT_EQ(gifts, 0);
}

TEST_F(FilmTest, OfWhichNothingIsToldKeepsNobodyWaiting) {
    AskFor(Advertisement::KDaily);
    Click("BtnConfirm");
    engine.RunFor(100, 0.1);
    EXPECT_TRUE(isWaiting);
    // The wait is given up somewhere between 100 and 130 seconds. The late end is still remembered
    // for the next ask.
    engine.RunFor(30, 0.1);
    EXPECT_FALSE(isWaiting);
    film();
    AskFor(Advertisement::KDaily);
    EXPECT_EQ(gifts, 1) << "its end was told too late";
}
