// Who fights, where he stands, and what a team of one camp can do.
#include "battle/director/CopyManager.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "proto/Enums.pb.h"
#include "ui/guide/LessonParts.h"
#include "ui/hub/MainUIForm_New.h"

namespace ui {

using namespace lessons;

namespace {

// Runs after the ChangeFormation lesson has been finished. Equal numbers are enough: with
// MaxWaves() at 3, three passed waves call the boss.
void CallBossIfReady() {
    auto& campaign = battle::CopyManager::instance().campaign;
    if (campaign.wavesPassed() >= campaign.MaxWaves()) Start(Msg::EGuideStep_BossBattle2);
}

// Somebody at home would like to come along: to a free place, or in another one's stead.
LessonRow AskForPlace(int32_t text, bool isFree) {
    // Used as a pair, with true and with false. The ends are opposite, so one of the two rows is
    // reached already and skipped, while the other is spoken. The flag is captured by value
    // because the row outlives this call.
    return {.speech = text,
            .end = {[=] {
                return player::PlayerData::instance().formations->CheckFormation(true) != isFree;
            }}};
}

}  // namespace

std::vector<Lesson> TeamLessons() {
    // These two rows are built once and copied into the lessons that need them.
    const auto edit = On("TeamUI", "BtnFormation", Opens("ChangeFormationUI_New"));
    const auto lookAtTeam = Say(501)
                                .Begins([] { Hub()->CloseHalfScreen(); })
                                .Reports("talk4", &player::KTypeChangeFormation1Save);
    // Behind the rows stand the report sent at the end and what runs once the lesson is finished.
    // A nullptr leaves out the report where just the latter is wanted.
    return {
        {Msg::EGuideStep_ChangeFormation,
         {Say(401).Reports("talk3"), OpenTeam(), edit,
          HeroToPlace().Reports("change_formation1", &player::KTypeChangeFormation1), Say(3101),
          DragHero(), SaveLineUp(), lookAtTeam},
         nullptr,
         CallBossIfReady},
        {Msg::EGuideStep_ChangeFormation2,
         {Say(3301).Reports("talk5"), OpenTeam(), edit, HeroToPlace().Reports("change_formation2"),
          SaveLineUp()},
         &player::KTypeChangeFormation2Save,
         [] { Start(Msg::EGuideStep_HeroLevelUp); }},
        {Msg::EGuideStep_ChangeFormationLocal,
         {AskForPlace(2401, true), AskForPlace(2402, false), OpenTeam(), edit}},
        {Msg::EGuideStep_ChangeFormationLocal2,
         {Say(1101).Reports("talk7"), OpenTeam(), edit, HeroToPlace().Reports("change_formation3"),
          SaveLineUp()},
         &player::KTypeChangeFormation3Save},
        {Msg::EGuideStep_CampSkill,
         {Say(13001), BackToBattle(), UseSkill(), UseSkill(), UseSkill()}},
    };
}

}  // namespace ui
