/*
 * Starts and finishes steps of the guide on the first two campaign stages, as mobs, waves and
 * bosses fall. The methods keep nothing themselves: they read the campaign's counts and ask the
 * guide what is finished or under way. A step begun in one method is ended in a later one. The
 * skill lesson starts after the first mob and is closed after the first wave; a boss lesson starts
 * after the last wave and is closed in AfterBoss.
 */
#include "battle/director/Lessons.h"

#include "battle/director/CopyManager.h"
#include "config/StagePlace.h"
#include "config/tables/copy.pb.h"
#include "player/Guide.h"
#include "player/PlayerData.h"
#include "player/parts/Guide.h"
#include "proto/Enums.pb.h"

namespace battle {

using player::GuideManager;

namespace {

using config::KFirstStage;
constexpr int32_t KSecondStage = KFirstStage + 1;

GuideManager& Guide() {
    return GuideManager::Current();
}

bool IsOver(Msg::TGuideStep step) {
    return player::PlayerData::instance().guide->IsGuideFinished(step);
}

void GuideBossBattle(Msg::TGuideStep step) {
    if (IsOver(step) || Guide().IsGuideDoing(step)) return;
    engine::Routines::After(&CopyManager::instance(), 1.5, [step] { Guide().StartGuide(step); });
}

}  // namespace

void Lessons::AfterMob(const Campaign& campaign) {
    const bool isFirst =
        campaign.RecordCurCopy()->id() == KFirstStage && campaign.MobsKilled() == 1;
    if (isFirst && !IsOver(Msg::EGuideStep_UserSkill))
        Guide().StartGuide(Msg::EGuideStep_UserSkill);
}

void Lessons::AfterWave(const Campaign& campaign) {
    const int32_t stage = campaign.RecordCurCopy()->id(), waves = campaign.wavesPassed();
    // Asked first, so on a stage of only two waves the second one leads to the boss lesson and not
    // to the branch for waves == 2.
    if (waves >= campaign.MaxWaves()) {
        if (stage == KFirstStage) GuideBossBattle(Msg::EGuideStep_BossBattle1);
        if (stage == KSecondStage && IsOver(Msg::EGuideStep_ChangeFormation))
            GuideBossBattle(Msg::EGuideStep_BossBattle2);
    } else if (stage == KFirstStage && waves == 2) {
        Guide().StartGuide(Msg::EGuideStep_GameStart);
    } else if (stage == KFirstStage && waves == 1 &&
               Guide().IsGuideDoing(Msg::EGuideStep_UserSkill)) {
        Guide().CloseGuide();
        Guide().FinishGuide(Msg::EGuideStep_UserSkill);
    }
}

void Lessons::AfterBoss() {
    // The return ends the loop, so one call finishes one step at the most.
    for (auto step : {Msg::EGuideStep_BossBattle1, Msg::EGuideStep_BossBattle2}) {
        if (!Guide().IsGuideDoing(step)) continue;
        Guide().CloseGuide();
        return Guide().FinishGuide(step);
    }
}

}  // namespace battle
