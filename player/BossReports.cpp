/*
 * Turns a boss that was called or beaten into events for two listeners. ChannelReports gets the
 * funnel steps that a table holds for the first eight stages; Reports gets a named event with its
 * values, for calls up to stage 301 and for each boss beaten.
 */
#include "player/BossReports.h"

#include "config/Format.h"
#include "player/ChannelReports.h"
#include "player/Guide.h"
#include "player/Reports.h"
#include "player/RewardReports.h"
#include "proto/Campaign.pb.h"
#include "proto/Enums.pb.h"

namespace player {
namespace {

struct FirstBoss {
    int32_t stage;
    const FunnelStep &called, &beaten;
};
constexpr FirstBoss KFirstBosses[] = {{101, KTypeChallenge101Boss, KTypeChallenge101BossOk},
                                      {102, KTypeChallenge102Boss, KTypeChallenge102BossOk},
                                      {103, KTypeChallenge103Boss, KTypeChallenge103BossOk},
                                      {104, KTypeChallenge104Boss, KTypeChallenge104BossOk},
                                      {105, KTypeChallenge105Boss, KTypeChallenge105BossOk},
                                      {106, KTypeChallenge106Boss, KTypeChallenge106BossOk},
                                      {107, KTypeChallenge107Boss, KTypeChallenge107BossOk},
                                      {108, KTypeChallenge108Boss, KTypeChallenge108BossOk}};

// The first two count as parts of their lessons.
bool IsCounted(int32_t stage) {
    // A win at 101 or 102 outside its lesson sends no funnel step; from 103 on the guide isn't
    // asked. ReportBossCalled doesn't use this check.
    auto& guide = GuideManager::Current();
    if (stage == 101) return guide.IsGuideDoing(Msg::EGuideStep_BossBattle1);
    if (stage == 102) return guide.IsGuideDoing(Msg::EGuideStep_BossBattle2);
    return true;
}

}  // namespace

void ReportBossCalled(int32_t stage) {
    constexpr int32_t KLastReported = 301;
    for (auto& boss : KFirstBosses)
        if (boss.stage == stage) ChannelReports::Current().SendEvent(boss.called);
    // Stage 103 becomes boss1_3, as 103 / 100 is 1 and 103 % 100 is 3. Stage 301 still goes out as
    // boss3_1, 302 no longer.
    if (stage <= KLastReported)
        Reports::Current().SendEvent("rookie_guide",
                                     {config::Format("boss{0}_{1}", stage / 100, stage % 100)});
}

void ReportBossBeaten(int32_t stage, const Msg::CopyBossPassA& answer, float seconds) {
    for (auto& boss : KFirstBosses)
        if (boss.stage == stage && IsCounted(stage))
            ChannelReports::Current().SendEvent(boss.beaten);
    // Sent whatever the table and the guide say, so a stage beyond 108 is reported here alone.
    Reports::Current().SendEvent("pass_stage",
                                 {stage, stage, RewardTexts(answer.awardlist()), seconds});
}

}  // namespace player
