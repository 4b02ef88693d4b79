/*
 * Drives the film mediator from both ends: as the game, through `films`, and as the advertising
 * service, through `service`, which are two faces of one shared object. Play hands over a callback
 * that counts gifts, the service's reports decide whether it runs, and the recorded platform shows
 * which loads and shows were asked for. The placement settings are made before each test and reset
 * after it.
 */
#include <gmock/gmock.h>

#include "config/GameConfigManager.h"
#include "engine/core/Clock.h"
#include "sdk/films/TopOnMediator.h"
#include "tests/sdk/support/RecordedPlatform.h"

using namespace testing;

namespace {

struct FilmsTest : Test {
    FilmsTest() {
        auto& build = config::GameConfigManager::instance();
        build.AdPlacementId = "p";
        build.AdPlacementCoin = "coin";
        build.AdPlacementProgressive = "daily";
    }
    ~FilmsTest() override { config::GameConfigManager::instance() = {}; }
    void Play(int kind = 4) {
        films.Play(kind, {&engine.Root(), [this] { ++gifts; }});
    }
    void Close(bool isRewarded) {
        service.OnClosed("p", isRewarded);
        // The gift needn't come within the closing report itself, so the engine runs on before
        // gifts are counted.
        engine.RunFor(0.4);
    }

    engine::Engine engine;
    RecordedPlatform platform;
    sdk::TopOnMediator& mediator = sdk::TopOnMediator::instance();
    sdk::Films& films = mediator;
    sdk::FilmService::Listener& service = mediator;
    int gifts = 0;
};

}  // namespace

TEST_F(FilmsTest, OneIsLoadedAtATime) {
    EXPECT_FALSE(films.IsReady(4));
    EXPECT_FALSE(films.IsReady(4));
    EXPECT_THAT(platform.Take(), ElementsAre("films Load p"));
    service.OnLoadFailed("p", "7", "no network");
    EXPECT_FALSE(films.IsReady(4));
    service.OnLoaded("p");
    films.IsReady(4);
    EXPECT_THAT(platform.Take(), ElementsAre("films Load p", "films Load p"));
}

TEST_F(FilmsTest, AFilmSeenToItsEndPaysOnceHoweverTheServiceTellsIt) {
    Play();
    Close(true);
    EXPECT_EQ(gifts, 1);
    Play();
    service.OnReward("p");
    Close(false);
    EXPECT_EQ(gifts, 2);
    Close(true);  // told again
    EXPECT_EQ(gifts, 2);
    Play(2);
    Close(false);
    EXPECT_EQ(gifts, 2);
    // Four closings bring four loads, the repeated one included; kind 4 shows the coin scenario,
    // kind 2 the daily one.
    EXPECT_THAT(
        platform.Take(),
        ElementsAre("films Show p Scenario=coin", "films Load p", "films Show p Scenario=coin",
                    "films Load p", "films Load p", "films Show p Scenario=daily", "films Load p"));
}

TEST_F(FilmsTest, ALateRewardDoesntPayForTheNextFilm) {
    Play();
    Close(false);
    service.OnReward("p");
    Play();
    Close(false);
    EXPECT_EQ(gifts, 0);
}

TEST_F(FilmsTest, NobodyWaitsForAFilmThatCantBePlayed) {
    auto waits = std::make_shared<int>();
    const std::weak_ptr<int> isWaiting = waits;
    // The callback takes the strong reference with it, so the weak one expires once no copy of the
    // callback is left.
    films.Play(4, {&engine.Root(), [waits = std::move(waits)] {}});
    EXPECT_FALSE(isWaiting.expired());
    service.OnPlayFailed("p", "7", "no network");
    EXPECT_TRUE(isWaiting.expired());
}

TEST_F(FilmsTest, TheGiftComesWhileGameTimeStandsStill) {
    engine::Clock::SetScale(0);
    Play();
    Close(true);
    EXPECT_EQ(gifts, 1);
    // The scale is static, so it would stay 0 for the tests that follow.
    engine::Clock::SetScale(1);
}
