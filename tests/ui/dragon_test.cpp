/*
 * Tries the hunt for the dragon: its attempts, the end of its week and the ranking of the hunters.
 * Open asks the server for the hunting data and waits for the form that follows. So a change to
 * the server's dragon has to be made before Open, or the client doesn't know of it. The ranking is
 * filled directly with made-up answers, without asking the server.
 */
#include "server/answers/Dragon.h"

#include <gmock/gmock.h>

#include "engine/core/Clock.h"
#include "engine/ui/Text.h"
#include "player/parts/HuntingBoss.h"
#include "proto/Copies.pb.h"
#include "proto/Player.pb.h"
#include "tests/ui/support/GameTest.h"
#include "ui/copies/dragon/ElderDragonUI.h"
#include "ui/copies/dragon/HuntingBossRankingUI.h"

using namespace engine;
using namespace ui;

namespace {

struct DragonTest : GameTest {
    DragonTest() : GameTest("veteran") { fight->Assume(player::FightState::CampaignFightingMobs); }
    void Open() {
        player().huntingBoss->RequestHuntingInfo();
        Settle();
    }
    template <class Form>
    std::string TextOf(const std::string& name) {
        return Forms().Get<Form>()->template Need<Text>(name)->GetText();
    }
    // So many have hunted; the player is one of them, if he has done any damage.
    std::string OwnPlaceAmong(int hunters, int own, int64_t damage = 1000) {
        Msg::GetHuntingBossRankingA ranking;
        for (int i = 1; i <= hunters; ++i) {
            auto& hunter = *ranking.add_rankplayerlist();
            // The player's own id goes to the place asked for. The others count up from 200001, so
            // that they differ from one another.
            hunter.set_playerid(i == own ? player().PlayerInfo->id() : 200000 + i);
            // Short and long names alternate, and the short one contains markup, so the pictures
            // show how the rows cope with both.
            hunter.set_name(i % 2 ? "Bartholomew IV" : "<b>Al</b>");
            hunter.set_portrait(i % 3 ? 5060011 : 3050021);
            hunter.set_level(40 + i % 9);
            hunter.set_rank(i);
            // Damage falls by one share per place: of 20 hunters the first has 20 times the base,
            // the last has it once. With 50 hunters and 123456789 the first passes six billion,
            // which needs 64 bits.
            hunter.set_hurt(damage * (1 + hunters - i));
        }
        ranking.set_selfrank(own);
        Forms().Show<HuntingBossRankingUI>()->SetData(ranking);
        Settle();
        auto place = Forms().Get<HuntingBossRankingUI>()->Need<Node>("Own/OwnRow/Place");
        // A place is written either on a pennant or as plain words. The pennant's state tells
        // which of the two texts is the one to read.
        const bool hasOne = place->Need<Node>("Pennant")->IsActive();
        return place->Need<Text>(hasOne ? "Pennant/Number" : "Words")->GetText();
    }
};

}  // namespace

TEST_F(DragonTest, AHuntCostsAnAttemptUntilNoneIsLeft) {
    server::dragon(there()).set_times(99);
    Open();
    // Drops what was heard while the form opened, so that the check below concerns the challenge
    // alone.
    heard.clear();
    Click("BtnChallenge");
    EXPECT_TRUE(heard.empty());
    server::dragon(there()).set_times(0);
    Open();
    // With no attempt left the number is coloured, which shows as a closing colour tag right
    // before the slash.
    EXPECT_THAT(TextOf<ElderDragonUI>("BattleTimes/Text"), testing::HasSubstr("</color>/"));
}

TEST_F(DragonTest, FliesAwayWhenItsWeekIsOver) {
    Open();
    const auto end = player().huntingBoss->HuntingInfo->nextweeklyupdatetime();
    // Five seconds before the end the form must still be open; one second after it, it must have
    // closed without a tap.
    Clock::SetWallClock([end] { return end - 5; });
    Settle();
    EXPECT_TRUE(IsOpen<ElderDragonUI>());
    Clock::SetWallClock([end] { return end + 1; });
    Settle();
    EXPECT_FALSE(IsOpen<ElderDragonUI>());
}

TEST_F(DragonTest, TheRankingTellsThePlayersPlace) {
    server::dragon(there()).set_hurtmax(1);
    Open();
    EXPECT_EQ(TextOf<ElderDragonUI>("SelfRank"), "Your place: 1001");
    EXPECT_EQ(OwnPlaceAmong(20, 2), "2");
    EXPECT_EQ(OwnPlaceAmong(20, 7), "7");
    // Place 153 is not among the 20 rows, so no row carries the player's id and the number has to
    // come from selfrank.
    EXPECT_EQ(OwnPlaceAmong(20, 153), "153") << "there are prizes down to place 1000";
    // Zero stands for no place at all and must turn into words, not into a number.
    EXPECT_EQ(OwnPlaceAmong(20, 0), "not listed");
}

TEST_F(DragonTest, LooksRight) {
    Open();
    Look("dragon");
    Click("BtnRank");
    Look("dragon-ranking");
    Click("Rewards");
    Look("dragon-rewards");
    Click("Hunters");
    // Called here for the form it fills; the returned place is of no interest for a picture.
    OwnPlaceAmong(0, 0);
    Look("dragon-ranking-empty");
    OwnPlaceAmong(2, 1);
    Look("dragon-ranking-two");
    OwnPlaceAmong(50, 40, 123456789);
    Look("dragon-ranking-full");
}
