/*
 * Decides which lesson comes next from the player's progress: on arriving at a stage, after a lost
 * fight, and for the camp skill. Arrivals run through one ordered table that pairs a stage or a
 * condition with a lesson; the first fitting row wins, and a story text gets its turn when none
 * fits. A defeat goes through a short chain of checks that stops at the first useful hint. The
 * answers are worked out anew from the player's data, the config tables and the running campaign;
 * starting what is returned is left to the caller.
 */
#include "ui/guide/Syllabus.h"

#include "battle/FightManager.h"
#include "battle/director/CopyManager.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "config/tables/guide_text.pb.h"
#include "engine/core/Lists.h"
#include "player/PlayerData.h"
#include "player/parts/Bag.h"
#include "player/parts/Copies.h"
#include "player/parts/Formations.h"
#include "player/parts/Guide.h"
#include "player/parts/RoleUnit.h"
#include "player/parts/Unlocks.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"

namespace ui {

using config::CfgMgr;
using player::PlayerData;

namespace {

// Inclusive: a defeat at stage 315 still brings a hint, one at 316 doesn't.
constexpr int32_t KLastStageOfHints = 315;
constexpr int32_t KAwardOfThirdLesson = 6;
constexpr int32_t KEnoughToRiseTier = 20, KScrollsForTen = 10;

int32_t Stage() {
    return PlayerData::instance().PlayerInfo->copy().copyid();
}

bool IsOver(Msg::TGuideStep step) {
    return PlayerData::instance().guide->IsGuideFinished(step);
}

// He has come to the stage behind that one.
bool IsAfter(int32_t stage) {
    // Stage 0 and an unknown id both give no row, hence false. The match is with the stage
    // directly behind, so the condition lapses again as soon as the player moves one stage
    // further.
    const auto row = stage ? CfgMgr::GetRecordById<Config::copy>(stage) : nullptr;
    return row && row->next_id() == Stage();
}

// The function is a template parameter and not an argument, so that each instance takes no
// parameters and fits the plain function pointer of a row.
template <Msg::TGameFunction Function>
bool HasOpened() {
    return IsAfter(PlayerData::instance().unlocks->GetGameFunctionUnlockCopy(Function));
}

bool HasSecondArmor() {
    return IsAfter(engine::ShownAt(config::LuaFunc::instance().KRoleHeroArmorUnlockCopy, 1));
}

bool HasRoomInTeam() {
    return PlayerData::instance().formations->CheckFormation(true);
}

bool AwaitsAward() {
    return PlayerData::instance().copies->CheckCopyExtraAward();
}

bool IsBossReady() {
    return battle::CopyManager::instance().campaign.IsBossReady();
}

// One foe is left of the first wave.
bool IsFirstWaveAlmostOver() {
    return battle::CopyManager::instance().campaign.wavesPassed() == 0 &&
           battle::FightManager::instance().right.Units().size() == 1;
}

// The first row that fits decides. One without a lesson keeps the later ones waiting.
struct Arrival {
    int32_t stage;  // 0: any
    // The row is passed over once this lesson is finished. It may differ from the lesson that is
    // handed out: the rows for HeroTierUp and CopyExtraAward2 watch those two, but give
    // EGuideStep_NULL.
    Msg::TGuideStep unlessOver;
    bool (*fits)();
    Msg::TGuideStep lesson;
};
// The usual row: the lesson it offers is also the one that ends the offer when finished.
Arrival At(int32_t stage, Msg::TGuideStep lesson, bool (*fits)() = nullptr) {
    return {stage, lesson, fits, lesson};
}
// Fits at any stage, so the condition alone has to tie the lesson to its moment; HasOpened does so
// through IsAfter().
Arrival When(bool (*fits)(), Msg::TGuideStep lesson) {
    return At(0, lesson, fits);
}

// The order is the priority. At 104 the line-up comes first while there is room, then HeroLevelUp
// until it is finished, and after that HeroEquip, if the bag holds equipment. The table is built
// once, but its conditions are functions and read the current data at each call.
const std::vector<Arrival>& Arrivals() {
    static const std::vector<Arrival> all = {
        At(101, Msg::EGuideStep_UserSkill, IsFirstWaveAlmostOver),
        At(101, Msg::EGuideStep_BossBattle1,
           [] { return IsBossReady() && IsOver(Msg::EGuideStep_GameStart); }),
        At(102, Msg::EGuideStep_ChangeFormation, HasRoomInTeam),
        At(102, Msg::EGuideStep_BossBattle2,
           [] { return IsBossReady() && IsOver(Msg::EGuideStep_ChangeFormation); }),
        At(103, Msg::EGuideStep_OfflineAward),
        At(104, Msg::EGuideStep_ChangeFormation2, HasRoomInTeam),
        At(104, Msg::EGuideStep_HeroLevelUp),
        At(104, Msg::EGuideStep_HeroEquip,
           [] { return PlayerData::instance().bag->EquipBagList.Size() > 0; }),
        At(105, Msg::EGuideStep_CopyExtraAward, AwaitsAward),
        {105, Msg::EGuideStep_HeroTierUp,
         [] { return PlayerData::instance().PlayerInfo->heroadvanceexp() >= KEnoughToRiseTier; },
         Msg::EGuideStep_NULL},
        {107, Msg::EGuideStep_CopyExtraAward2, AwaitsAward, Msg::EGuideStep_NULL},
        When(
            [] {
                return HasOpened<Msg::EGameFunction_HeroSummon>() &&
                       PlayerData::instance().bag->CheckSummon(false);
            },
            Msg::EGuideStep_FreeSummon),
        When(HasOpened<Msg::EGameFunction_Challenge>, Msg::EGuideStep_Challenge),
        When(HasOpened<Msg::EGameFunction_RoleArmorUpgrade>, Msg::EGuideStep_ArmorLevelUp),
        When(HasSecondArmor, Msg::EGuideStep_ChangeArmor),
        When(HasOpened<Msg::EGameFunction_HeroBook>, Msg::EGuideStep_HeroBook),
        When(HasOpened<Msg::EGameFunction_Arena>, Msg::EGuideStep_Arena),
        When(HasOpened<Msg::EGameFunction_HeroMisssion>, Msg::EGuideStep_HeroMission),
        At(108, Msg::EGuideStep_ChangeName,
           [] { return !PlayerData::instance().PlayerInfo->ischangename(); }),
        When(HasOpened<Msg::EGameFunction_Guild>, Msg::EGuideStep_Guild),
        When(HasOpened<Msg::EGameFunction_EventCopy>, Msg::EGuideStep_EventCopy),
        When(HasOpened<Msg::EGameFunction_Trail>, Msg::EguideStep_Trail),
        When(
            [] {
                // This row and the two below share the stage behind the unlock of HeroAdvance. The
                // award goes first, then ten scrolls, then the lesson of HeroAdvance itself; each
                // lets the next one through when it doesn't fit or is over.
                return HasOpened<Msg::EGameFunction_HeroAdvance>() && AwaitsAward() &&
                       !PlayerData::instance().copies->CopyAwardRecieved.contains(
                           KAwardOfThirdLesson);
            },
            Msg::EGuideStep_CopyExtraAward3),
        When(
            [] {
                return HasOpened<Msg::EGameFunction_HeroAdvance>() &&
                       PlayerData::instance().PlayerInfo->heroicsummonscroll() >= KScrollsForTen;
            },
            Msg::EGuideStep_SummonTen),
        When(HasOpened<Msg::EGameFunction_HeroAdvance>, Msg::EGuideStep_HeroAdvance),
    };
    return all;
}

// What is told as this stage begins.
int32_t StoryOf(int32_t stage) {
    // If several lines name the stage, the first one is told. 0 means there is nothing to tell.
    for (auto& line : CfgMgr::GetTable<Config::guide_text>()->records())
        if (line.copy_id() == stage) return line.id();
    return 0;
}

}  // namespace

Syllabus::Next Syllabus::OnArrival() {
    for (auto& row : Arrivals()) {
        if (row.stage && row.stage != Stage()) continue;
        // A row with EGuideStep_NULL returns here as well, with no story. At 105, when no award
        // waits, 20 heroadvanceexp and an unfinished HeroTierUp give an empty answer, and the rows
        // below aren't asked.
        if (!IsOver(row.unlessOver) && (!row.fits || row.fits())) return {row.lesson};
    }
    // The stage with the HeroAdvance rows gets no story, even when all its lessons are over.
    if (HasOpened<Msg::EGameFunction_HeroAdvance>()) return {};
    if (!PlayerData::instance().unlocks->IsTopCopy()) return {};  // back on an earlier stage
    // The text belongs to the beginning of a stage, so it is left out once a wave has been passed.
    if (battle::CopyManager::instance().campaign.wavesPassed() > 0) return {};
    return {.story = StoryOf(Stage())};
}

Msg::TGuideStep Syllabus::OnDefeat() {
    const auto& player = PlayerData::instance();
    if (Stage() > KLastStageOfHints) return Msg::EGuideStep_NULL;
    if (player.formations->CheckLineupHeroes()) return Msg::EGuideStep_HeroLevelUpLocal;
    const auto lineUp = player.formations->CurrentFormation();
    // One member of the formation isn't counted as a hero: a size of 6 gives 5. The cast comes
    // before the subtraction, so an empty line-up gives -1 and still passes as below the maximum.
    const int64_t heroes = lineUp ? static_cast<int64_t>(lineUp->Size()) - 1 : 0;
    // With a full line-up neither another place nor a summon is suggested.
    if (heroes >= config::LuaFunc::instance().KMaxBattleHeroNum) return Msg::EGuideStep_NULL;
    if (HasRoomInTeam()) return Msg::EGuideStep_ChangeFormationLocal;
    return player.bag->CheckSummon(false) ? Msg::EGuideStep_SummonLocal : Msg::EGuideStep_NULL;
}

bool Syllabus::CanTeachCampSkill() {
    // Both ends count: 201 and 212 qualify, 200 and 213 don't.
    constexpr int32_t KFirst = 201, KLast = 212;
    return Stage() >= KFirst && Stage() <= KLast && !IsOver(Msg::EGuideStep_CampSkill) &&
           PlayerData::instance().roleUnit->GodSkill() != player::RoleUnit::KFirstCampSkill;
}

}  // namespace ui
