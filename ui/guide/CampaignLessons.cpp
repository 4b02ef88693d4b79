// How the campaign goes: the skills, the first bosses, the milestones.
#include "battle/FightManager.h"
#include "framework/UIManager.h"
#include "player/Guide.h"
#include "player/PlayerData.h"
#include "player/parts/Copies.h"
#include "player/parts/Guide.h"
#include "proto/Enums.pb.h"
#include "ui/copies/CopyExtraAwardUI.h"
#include "ui/guide/LessonParts.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/hub/fight/ItemBattlePortraitNew.h"

namespace ui {

using namespace lessons;
using engine::Node;
using engine::Ref;
using player::PlayerData;

namespace {

constexpr int32_t KStageOfThirdAward = 212;

// ---- bosses

bool IsFightingBoss() {
    using player::FightState;
    // The close-up counts too, so a row that waits for the boss ends without waiting for the fight
    // itself.
    const auto now = battle::FightManager::instance().fs;
    return now == FightState::CampaignBossCloseUp || now == FightState::CampaignFightingBoss;
}

// Of somebody whose skill is ready.
Ref<Node> PortraitOfReady() {
    // Outside a boss fight nobody is returned, so a skill that is ready at any other time doesn't
    // end the row that waits for one.
    if (!Hub() || !IsFightingBoss()) return nullptr;
    for (auto& card : Hub()->Host().AllBelow<ItemBattlePortraitNew>(engine::Search::ShownOnly))
        if (card->IsReady()) return &card->Host();
    return nullptr;
}

std::vector<LessonRow> CallBoss() {
    auto seen = Opens("BossInformationUI");
    // The capture copies the old test before the assignment replaces it. If the boss is already
    // being fought, the window needn't open any more and the row is skipped.
    seen.isReached = [opens = seen.isReached] { return opens() || IsFightingBoss(); };
    return {BackToBattle(), OnHub("obj_bt_Boss", seen),
            On("BossInformationUI", "BtnStart", {IsFightingBoss})
                .With(&LessonRow::isPatient)  // he walks there first
                .With(&LessonRow::castsByHand)};
}

// Until he has won, which ends the lesson, or lost.
LessonRow SeeWhoWins() {
    // It has neither a count nor a tap to end it, so nothing within the row leads on.
    return {.end = {[] { return false; }}};
}

// ---- milestones

LessonRow TakeAward(int32_t stage) {
    // Looked up anew at each call, since the form comes and goes. Null means that the form isn't
    // in sight or has no button ready for this stage.
    auto button = [stage]() -> Ref<Node> {
        const auto awards = framework::UIManager::instance().InSight<CopyExtraAwardUI>();
        return awards ? awards->ReadyButton(stage) : nullptr;
    };
    // Ends when the number of received awards changes, or in vain when the open form has no button
    // ready. IsOpen has to be asked as well: button() is null while the form is shut, too, and the
    // row would be skipped before the form could appear.
    return {.target = button,
            .end = Changes(
                [] {
                    return static_cast<int64_t>(
                        PlayerData::instance().copies->CopyAwardRecieved.size());
                },
                [button] { return IsOpen("CopyExtraAwardUI") && !button(); })};
}

std::vector<LessonRow> TakeMilestone(int32_t stage, const char* label = nullptr) {
    // The stage reaches ReadyButton as it is: 0 in the first two award lessons, KStageOfThirdAward
    // in the third. The label belongs to the tap on the hub, not to the award.
    return {BackToBattle(), OnHub("BtnMilestones", Opens("CopyExtraAwardUI")).Reports(label),
            TakeAward(stage), On("CopyExtraAwardUI", "BtnClose", Closes("CopyExtraAwardUI"))};
}

// Joins lists of rows in the table below. The left list is taken by value, so the caller's own
// stays as it was.
std::vector<LessonRow> operator+(std::vector<LessonRow> rows, const std::vector<LessonRow>& more) {
    rows.insert(rows.end(), more.begin(), more.end());
    return rows;
}

}  // namespace

std::vector<Lesson> CampaignLessons() {
    // Reports, With and Begins return copies, so these three rows can be varied below without
    // touching one another. Reports sets label and step together, which is why the first use below
    // has to name god_skill again beside its step.
    const auto useSkill = UseSkill().Reports("god_skill");
    // Neither speaks nor points: it only waits, and is passed at once if somebody is ready
    // already.
    const auto seeReady = LessonRow{.end = {[] { return bool(PortraitOfReady()); }}};
    const auto cast = LessonRow{.target = PortraitOfReady, .end = Tapped()};
    return {
        {Msg::EGuideStep_UserSkill,
         {Say(2901).With(&LessonRow::holdsTime).Reports("talk1", &player::KTypeFirstDialogue),
          useSkill.Begins([] { Hub()->ShowSkillPanelForGuide(); })
              .Reports("god_skill", &player::KTypeFirstClickGodSkill),
          useSkill, useSkill}},
        {Msg::EGuideStep_GameStart,
         {Say(2903).Reports("talk2", &player::KTypeSecondTimeDialogue), Say(101)}},
        {Msg::EGuideStep_BossBattle1,
         CallBoss() +
             std::vector{seeReady.With(&LessonRow::castsByHand),
                         Say(2801).With(&LessonRow::castsByHand).With(&LessonRow::holdsTime),
                         cast.With(&LessonRow::castsByHand)
                             .With(&LessonRow::holdsTime)
                             .With(&LessonRow::isBlack, false)
                             .Reports("hero_skill"),
                         SeeWhoWins().Reports(player::KTypeClickHeroHead)}},
        {Msg::EGuideStep_BossBattle2, CallBoss() + std::vector{SeeWhoWins()}},
        {Msg::EGuideStep_CopyExtraAward, TakeMilestone(0, "award_box"),
         &player::KTypeReceiveCopyBox},
        {Msg::EGuideStep_CopyExtraAward2,
         std::vector{Say(1301)} + TakeMilestone(0) +
             std::vector{OpenTeam().Begins([] {
                             // Hangs on the beginning of this row, so the step is told after the
                             // milestone rows and before the line-up is changed.
                             PlayerData::instance().guide->TellServer(
                                 Msg::EGuideStep_CopyExtraAward2);
                         }),
                         On("TeamUI", "BtnFormation", Opens("ChangeFormationUI_New")),
                         HeroToPlace(), Say(3101), DragHero(), SaveLineUp()}},
        {Msg::EGuideStep_CopyExtraAward3, TakeMilestone(KStageOfThirdAward), nullptr,
         [] { player::GuideManager::Current().TryGuideWhenTransfer(); }},
    };
}

}  // namespace ui
