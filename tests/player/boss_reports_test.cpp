/*
 * Reports bosses called and beaten, and checks which of them the publisher's channel hears of and
 * which the maker's. The fixture acts as both channel and guide, so the first test can choose the
 * lesson and collect the steps. The second reads the fixture's list of reports instead.
 */
#include "player/BossReports.h"
#include "player/ChannelReports.h"
#include "player/Guide.h"
#include "proto/Campaign.pb.h"
#include "proto/Enums.pb.h"
#include "tests/player/support/PlayerFixture.h"

namespace {

struct BossReportsTest : PlayerFixture, player::ChannelReports, player::GuideManager {
    BossReportsTest() {
        // The report functions take neither channel nor guide, so the fixture makes itself the
        // current one of each.
        player::ChannelReports::SetCurrent(this);
        player::GuideManager::SetCurrent(this);
    }
    void SendEvent(const player::FunnelStep& step) override { steps.emplace_back(step.value); }
    bool IsGuideDoing(Msg::TGuideStep step) const override { return step == lesson; }

    std::vector<std::string> steps;
    Msg::TGuideStep lesson{};
};

}  // namespace

TEST_F(BossReportsTest, ThePublisherCountsTheFirstBossesAndTheFirstTwoInTheirLessons) {
    // Stage 104 is told as 1-4; 109 must bring nothing.
    for (int32_t stage : {101, 104, 109}) player::ReportBossCalled(stage);
    EXPECT_THAT(std::exchange(steps, {}), ElementsAre("1-1BOSS Start", "1-4BOSS Start"));

    const auto beat = [](int32_t stage) { player::ReportBossBeaten(stage, {}, 0); };
    // Outside their lessons 101 and 102 stay silent, while 103 needs none.
    for (int32_t stage : {101, 102, 103, 109}) beat(stage);
    EXPECT_THAT(std::exchange(steps, {}), ElementsAre("1-3BOSS OK"));
    lesson = Msg::EGuideStep_BossBattle1;
    beat(101);
    lesson = Msg::EGuideStep_BossBattle2;
    beat(102);
    EXPECT_THAT(steps, ElementsAre("1-1BOSS OK", "1-2BOSS OK"));
}

TEST_F(BossReportsTest, TheMakerHearsOfEachStageAndWhatItBrought) {
    UseMakersChannel();
    // Drops whatever was reported up to here.
    reported.clear();
    player::ReportBossCalled(214);
    // Brings no report, unlike 214, which becomes boss2_14.
    player::ReportBossCalled(302);
    player::ReportBossBeaten(
        214, Make<Msg::CopyBossPassA>("awardList { objType: EObject_Money num: 100 }"), 12.5f);
    EXPECT_THAT(reported,
                ElementsAre("rookie_guide boss2_14", "pass_stage 214 214 金币+100, float"));
}
