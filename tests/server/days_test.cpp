/*
 * Moves the clock across midnights, weeks and events and checks what the server renews, pays or
 * sends by letter. Some tests wait until the running server notices the new time, others do its
 * chores directly. The build's channel decides when a day begins and what an event pays, so tests
 * that change it set it back at the end. Letters are told apart by their titles.
 */
#include <map>

#include "config/GameConfigManager.h"
#include "engine/core/Clock.h"
#include "proto/Notices.pb.h"
#include "server/Chores.h"
#include "server/Purchases.h"
#include "server/Weeks.h"
#include "server/answers/Activities.h"
#include "server/answers/Arena.h"
#include "server/answers/Dragon.h"
#include "server/answers/Ladder.h"
#include "server/answers/Mail.h"
#include "tests/server/support/ServerTest.h"

namespace {

// The epoch began on a Thursday, so a whole number of weeks after it is a Thursday too, at
// midnight UTC.
constexpr double KThursday = 700 * 7 * 86400;

struct DaysTest : ServerTest {
    // How many of this title the next so many seconds bring.
    int LettersAfter(int seconds, const std::string& title) {
        const auto count = [&] {
            return std::ranges::count(server::mails(There()).maillist(), title,
                                      &Msg::MailInfo::title);
        };
        // Counted before the clock moves, so letters that lay there already aren't taken for new
        // ones.
        const auto before = count();
        Clock::SetWallClock([to = Clock::UtcNow() + seconds] { return to; });
        server::Chore::DoAll(There());
        return static_cast<int>(count() - before);
    }
};

}  // namespace

TEST_F(DaysTest, AttemptsAndErrandsComeBackInTheMorning) {
    Begin("veteran");
    const auto evening = LogIn("my phone").playerinfo();
    auto& player = There();
    // The attempts are used up first, since a return to 0 shows only on counters that weren't 0.
    player.data.mutable_eventcopyinfolist(0)->set_passtimes(2);
    player.info.set_fastbattletimes(3);
    server::arena(player).set_pvptimes(5);
    // A start time marks this errand as running, so the new day has to leave it on the board while
    // the one behind it is exchanged.
    player.data.mutable_heromissionlist(0)->set_starttime(1);
    // A copy, because the server replaces the errands in the player's data.
    const auto errands = player.data.heromissionlist();

    Msg::NotifyPlayerDailyUpdate morning;
    MainClient::instance().RegisterOpFunc<Msg::NotifyPlayerDailyUpdate>(
        &engine.Root(), [&](const Msg::NotifyPlayerDailyUpdate& push) { morning = push; });
    Clock::SetWallClock([next = evening.lastdailyupdate() + 86400 + 60.0] { return next; });
    WaitUntil([&] { return morning.lastdailyupdate() > 0; });
    // The clock stands a minute past the new day, yet the stamp moves by exactly 86400: days are
    // counted from their boundary and not from when the server noticed.
    EXPECT_EQ(morning.lastdailyupdate(), evening.lastdailyupdate() + 86400);
    EXPECT_EQ(morning.loginaward().awardcanrecieve(), evening.loginaward().awardcanrecieve() + 1);
    ASSERT_EQ(morning.heromissionlist_size(), errands.size());
    EXPECT_EQ(morning.heromissionlist(0).missionid(), errands[0].missionid()) << "on its way";
    EXPECT_NE(morning.heromissionlist(1).missionid(), errands[1].missionid());
    EXPECT_EQ(player.data.eventcopyinfolist(0).passtimes(), 0);
    EXPECT_EQ(player.info.fastbattletimes(), 0);
    EXPECT_EQ(server::arena(player).pvptimes(), 0);
}

// The maker's builds count their days in China, where midnight is at 16:00 UTC.
TEST_F(DaysTest, AllThatTurnsAtMidnightHasTheSameOne) {
    using config::GameConfigManager;
    constexpr int64_t KMonday = 1799020800;  // at UTC
    for (auto [channel, ahead] :
         {std::pair(GameConfigManager::KesTova, 0), {GameConfigManager::Tarn, 8}}) {
        GameConfigManager::instance().Channel = channel;
        // With 8 hours ahead, midnight comes 28,800 s earlier, at 16:00 UTC on Sunday.
        const int64_t midnight = KMonday - ahead * 3600;
        Clock::SetWallClock([=] { return midnight + 1.0; });
        EXPECT_EQ(server::BeginOfDay(midnight), midnight);
        EXPECT_EQ(server::BeginOfDay(midnight - 1), midnight - server::KDay);
        // Just two seconds lie between this moment and the clock, but a midnight is among them, so
        // it counts as one day.
        EXPECT_EQ(server::DaysSince(midnight - 1), 1);
        EXPECT_EQ(server::NextMonday(midnight - 1), midnight);
        // The beginning of a month must also be the beginning of a day on the same channel, or the
        // two would turn at different hours.
        EXPECT_EQ(server::NextMonth(midnight), server::BeginOfDay(server::NextMonth(midnight)));
    }
    GameConfigManager::instance().Channel = GameConfigManager::KesTova;
}

TEST_F(DaysTest, RankingsThatAreOverPayByLetterForThePlace) {
    Begin("veteran");
    LogIn("my phone");
    auto& player = There();
    // About 1.1 million million, more than 32 bits hold, to put him ahead of the other hunters.
    // The shift needs the 64-bit type, as an int can't be shifted by 40.
    server::dragon(player).set_hurtmax(int64_t{1} << 40);
    server::arena(player).set_rank(2);
    const auto letters = server::mails(player).maillist_size();
    // Eight days reach past every weekday's midnight at least once, wherever in the week the test
    // begins.
    Clock::SetWallClock([next = Clock::UtcSeconds() + 8 * 86400.0] { return next; });
    WaitUntil([&] { return server::mails(player).maillist_size() >= letters + 3; });
    std::map<std::string, std::string> gifts;
    for (auto& mail : server::mails(player).maillist())
        for (auto& gift : mail.attachlist())
            if (gift.param1())
                gifts[mail.title()] =
                    Msg::TObjectType_Name(gift.objtype()) + " " + std::to_string(gift.param1());
    EXPECT_EQ(gifts["DYNC_Season"], "EObject_PortraitFrame 4");
    EXPECT_EQ(gifts["DYNC_Hunt"], "EObject_Title 5") << "the best hunter";
    // The damage starts from zero again, so a hunt that was paid doesn't count in the next.
    EXPECT_EQ(server::dragon(player).hurtmax(), 0);
}

TEST_F(DaysTest, WhoWasAwayFindsAGiftForEachDay) {
    Begin("veteran");
    LogIn("my phone");
    auto& player = There();
    auto& gifts = *player.info.mutable_loginaward();
    // Two gifts are open and both are collected. Four days later six are open, so a day missed
    // isn't lost.
    gifts.set_awardcanrecieve(2);
    gifts.set_awardrecieved(2);
    server::ladder(player).set_ladderrank(2);
    Clock::SetWallClock([next = player.info.lastdailyupdate() + 4 * 86400.0] { return next; });
    server::Chore::DoAll(player);
    EXPECT_EQ(gifts.awardcanrecieve(), 6);
    const auto& letters = server::mails(player).maillist();
    const auto place = std::ranges::find(letters, "DYNC_LadderDay", &Msg::MailInfo::title);
    ASSERT_NE(place, letters.end());
    // Four days at 160 come as one amount of 640, in the first letter with this title.
    EXPECT_EQ(place->attachlist(0).num(), 4 * 160);
}

// The page shows him what is left for those below all bands.
TEST_F(DaysTest, TheLadderPaysAlsoWhoHasNoPlaceOnItYet) {
    Begin("veteran");
    LogIn("my phone");
    server::ladder(There()).clear_ladderrank();
    EXPECT_EQ(LettersAfter(86400, "DYNC_LadderDay"), 1);
}

// Quests on both channels; top-ups on the maker's, the opening sale's boxes on the publisher's.
TEST_F(DaysTest, WhatWasEarnedInAnEventAndNotCollectedComesByLetter) {
    using config::GameConfigManager;
    for (auto [channel, diamonds] : {std::pair(GameConfigManager::KesTova, 30 + 50),
                                     {GameConfigManager::Tarn, 30 + 60 + 60}}) {
        GameConfigManager::instance().Channel = channel;
        // The first round leaves the clock many days on, so the second has to go back to the same
        // Thursday.
        Clock::SetWallClock([] { return KThursday; });
        // The server is ended before its files are removed, so it can't write them again. Begin
        // then starts a new game under the channel just set.
        server.reset();
        Files::Remove(home);
        Begin("veteran");
        LogIn("my phone");
        auto& player = There();
        server::Deliver(player, "com.windmoth.mir.tier1");
        for (auto& event : *server::activities(player).mutable_ai()->mutable_activitylist())
            if (!event.activityquestmap().empty())
                event.mutable_activityquestmap(0)->mutable_value()->set_progress(1000);
        EXPECT_GT(LettersAfter(9 * 86400, "DYNC_Left"), 0);
        int32_t sent = 0;
        for (auto& mail : server::mails(player).maillist())
            for (auto& gift : mail.attachlist())
                if (mail.title() == "DYNC_Left" && gift.objtype() == Msg::EObject_VRmb)
                    sent += gift.num();
        // Adds up the diamonds of all such letters: 80 on the first channel and 150 on the second.
        EXPECT_EQ(sent, diamonds);
        // Another nine days must bring nothing more, or the same awards would be paid twice.
        EXPECT_EQ(LettersAfter(9 * 86400, "DYNC_Left"), 0);
    }
    GameConfigManager::instance().Channel = GameConfigManager::KesTova;
}

TEST_F(DaysTest, ThereIsSoupOnSundays) {
    Clock::SetWallClock([] { return KThursday; });
    LogIn("my phone");
    std::string days;
    // The first step goes from Thursday to Friday and the third reaches Sunday, so the ones stand
    // at places 2 and 9, counted from 0.
    for (int day = 0; day < 14; ++day) days += std::to_string(LettersAfter(86400, "DYNC_Soup"));
    EXPECT_EQ(days, "00100000010000");
}
