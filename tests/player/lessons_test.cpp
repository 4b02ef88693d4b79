/*
 * Checks when a lesson of the guide counts as over. The snapshot lists steps as not yet done, and
 * a step that it leaves out is taken as finished. Beyond that, some lessons end when the campaign
 * has passed their stage, which the test moves on without filling the guide again.
 */
#include "player/parts/Guide.h"
#include "proto/PlayerData.pb.h"
#include "tests/player/support/PlayerFixture.h"

struct LessonsOfPlayerTest : PlayerFixture {};

TEST_F(LessonsOfPlayerTest, WhoIsFarAheadDoesNotWaitForWhatHeMissed) {
    auto& player = PlayerData::instance();
    // This refers to the player's live record, so each set_copyid below takes effect at once.
    auto& copy = *Change(player.PlayerInfo).mutable_copy();
    Msg::GetPlayerDataA snapshot;
    for (int step = 1; step <= 30; ++step)
        if (step != Msg::EGuideStep_Wheel) (*snapshot.add_guidestatus()).set_key(step);
    copy.set_copyid(101);
    player.guide->Fill(snapshot);
    auto isOver = [&](int step) {
        return player.guide->IsGuideFinished(static_cast<Msg::TGuideStep>(step));
    };
    EXPECT_TRUE(isOver(Msg::EGuideStep_Wheel)) << "the server doesn't list it";
    EXPECT_FALSE(isOver(Msg::EGuideStep_SummonLocal)) << "hints come back";
    struct Case {
        int32_t lesson, until;
    };
    for (auto [lesson, until] : {Case{Msg::EGuideStep_GameStart, 101},
                                 {Msg::EGuideStep_BossBattle1, 101},
                                 {Msg::EGuideStep_BossBattle2, 102},
                                 {Msg::EGuideStep_ChangeFormation, 102},
                                 {Msg::EGuideStep_HeroLevelUp, 104}}) {
        // The stage itself still belongs to the lesson: the first is open at 101 and over at 102.
        copy.set_copyid(until);
        EXPECT_FALSE(isOver(lesson)) << lesson;
        copy.set_copyid(until + 1);
        EXPECT_TRUE(isOver(lesson)) << lesson;
    }
    EXPECT_FALSE(isOver(Msg::EGuideStep_Arena)) << "his stage comes later, or the lesson does";
}
