/*
 * Fights a battle between players, then opens the records screen and plays that battle back. Fight
 * has to come before Watch, because it makes the record that Watch clicks on and keeps the
 * battle's id, which names the file on the device and is compared with the replay's result. The
 * tests check that a replay ends as its fight did, that a missing or damaged file is fetched
 * again, and that a lost connection leads back to the campaign.
 */
#include "battle/replay/ReplayFiles.h"
#include "engine/animation/Actor.h"
#include "engine/core/Files.h"
#include "engine/core/Scenes.h"
#include "engine/ui/Finger.h"
#include "framework/UIManager.h"
#include "net/MainClient.h"
#include "player/PlayerData.h"
#include "player/parts/Pvp.h"
#include "proto/Arena.pb.h"
#include "tests/boot/support/FightOf.h"
#include "ui/pvp/ArenaRecordsUI.h"

using namespace battle;
using engine::Finger;
using player::FightState;

namespace {

// The whole way: a fight in the arena, its record, and the same fight once more.
struct WatchTest : FightOf {
    explicit WatchTest(const std::string& mode = "Arena") : FightOf(SpecialFight::Of(mode)) {}

    void Fight() {
        Begin();
        Run(3);
        Fell(fight().right);
        WaitUntil("the result", [&] { return !results.empty(); });
        Run(1);
        battle = results[0].duel->br().battleid();
        // Without this, a wait for the replay's result would be met at once by the fight's own.
        results.clear();
    }
    void Watch() {
        framework::UIManager::instance().Show<ui::ArenaRecordsUI>()->SetData(
            kind.name == std::string("Ladder") ? ui::ArenaRecordsUI::LadderArena
                                               : ui::ArenaRecordsUI::ScoreArena);
        Run(1);
        Finger().Click("ItemPVPBattleRecord/RecordBtn");
        WaitUntil("the replay", [&] { return fight().fs == FightState::Replay; });
    }
    int64_t battle = 0;
};

struct WatchAnyTest : WatchTest, testing::WithParamInterface<const char*> {
    // GetParam is static, so it can be read here although the parameter's base is constructed
    // after WatchTest.
    WatchAnyTest() : WatchTest(GetParam()) {}
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(Of, WatchAnyTest, testing::Values("Arena", "Ladder"),
                         [](auto& mode) { return std::string(mode.param); });

TEST_P(WatchAnyTest, ItEndsWithTheResultThatItHad) {
    Fight();
    // The first replay starts from the end of the fight, the second from the end of a replay, the
    // third after ExpectHome has left the battle.
    for (bool isFromHome : {false, false, true}) {
        SCOPED_TRACE(isFromHome ? "from home" : "where a fight or a replay has just ended");
        if (isFromHome) ExpectHome();
        Watch();
        WaitUntil("the result", [&] { return !results.empty(); });
        EXPECT_EQ(results[0].outcome, Outcome::Won);
        EXPECT_TRUE(fight().left.GetValidTargets().at(0)->body.Model().Below<engine::Actor>()->IsIn(
            "Victory"));
        EXPECT_EQ(results[0].duel->br().battleid(), battle);
        EXPECT_TRUE(results[0].awards.empty());
        results.clear();
    }
    director().LeaveFight();
    WaitUntil("home", [&] { return fight().fs == FightState::CampaignFightingMobs; });
    Run(1);
    const auto form = GetParam() + std::string("UI");
    EXPECT_TRUE(IsOpen(form.c_str())) << "where its record stands";
    // Nothing has emptied the heard requests since Begin, so this one count covers the fight and
    // its three replays.
    EXPECT_EQ(Reports(), 1) << "only the fight itself is reported";
}

TEST_F(WatchTest, ItIsFetchedWhereTheDeviceHasNone) {
    Fight();
    ExpectHome();
    for (auto file : {"", "damaged"}) {
        engine::Files::Remove(ReplayFiles::PathOf(battle));
        if (*file) engine::Files::Write(ReplayFiles::PathOf(battle), file);
        // Emptied in each round, so that the count below is of this replay's requests alone.
        heard.clear();
        Watch();
        EXPECT_EQ(std::ranges::count(heard, "GetBattleRecordR"), 1);
        director().QuitFight();
        AnswerUntilPlaying();
    }
    EXPECT_TRUE(results.empty()) << "left in a pause";
    log.Take();  // of the damaged one
}

TEST_F(WatchTest, ALossOfTheConnectionLeadsHome) {
    Fight();
    Watch();
    Run(2);
    net::MainClient::instance().Disconnect(false);
    AnswerUntilPlaying();
    EXPECT_FALSE(fight().right.Units().empty());
    EXPECT_TRUE(results.empty());
}
