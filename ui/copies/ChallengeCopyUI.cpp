/*
 * Lists a window of tower floors, highest first, and lets the player fight the current one. Row
 * index and floor are tied by _top, which ShowFloors sets and FillRow and StartCopy read, so the
 * list has to be drawn before either makes sense. StartCopy has the server settle the fight
 * through Sweep when the default team is strong enough, and otherwise lets the player choose a
 * team first.
 */
#include "ui/copies/ChallengeCopyUI.h"

#include <algorithm>

#include "config/AwardsOf.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/challenge_copy.pb.h"
#include "config/tables/monsters.pb.h"
#include "engine/core/Lists.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/UIManager.h"
#include "player/Dots.h"
#include "player/PlayerData.h"
#include "player/parts/Copies.h"
#include "player/parts/Formations.h"
#include "player/parts/Unlocks.h"
#include "proto/Copies.pb.h"
#include "proto/Player.pb.h"
#include "ui/battle/BattleSettlementNewUI.h"
#include "ui/copies/ChooseTeam.h"
#include "ui/copies/CopyExtraAwardUI.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/UIModelManager.h"

namespace ui {

using namespace engine;
using config::CfgMgr;
using framework::Fill;
using framework::GetString;
using framework::Number;
using framework::UIManager;
using player::PlayerData;

COMPONENT(ChallengeCopyUI) {}

namespace {

constexpr int32_t KFloorsAhead = 5;

int32_t CurrentFloor() {
    return PlayerData::instance().PlayerInfo->challengecopyid();
}

int32_t LastFloor() {
    return CfgMgr::GetTable<Config::challenge_copy>()->records_size();
}

// The team must be above one and a half times the floor's reference power: for 1000 it needs more
// than 1500, and 1500 itself is not enough. The power is that of the default formation, the same
// one Sweep sends.
bool CanSweep(const Config::challenge_copy_Record& floor) {
    constexpr float KFarStronger = 1.5f;
    const auto& player = PlayerData::instance();
    return player.formations->GetTeamFighting(player.PlayerInfo->defaultformation()) >
           static_cast<float>(floor.reference_power()) * KFarStronger;
}

void ShowBoss(const Node& row, const Config::challenge_copy_Record& floor) {
    // Uses the first boss id; without a record for it the model node is left as it was.
    const auto boss = CfgMgr::GetRecordById<Config::monsters>(ShownAt(floor.boss_id(), 0));
    if (boss) UIModelManager::ShowHero(boss->prefab(), row.Need<Node>("BossModel"));
}

void ShowResult(const Msg::ChallengeCopyDirectlyA& answer, int32_t floor) {
    auto& statistics = battle::CopyManager::instance().statistics;
    const auto &own = answer.playerstatistics(), &foes = answer.monsterstatistics();
    // The figures must be recorded first, because the result below reads them back from the same
    // statistics object.
    statistics.RecordStatistics({own.begin(), own.end()}, {foes.begin(), foes.end()});
    const bool isWon = answer.result() == Msg::EPVPBattleResult_Win;
    battle::FightResult result{.mode = Msg::EBattleType_Challenge,
                               .outcome = isWon ? battle::Outcome::Won : battle::Outcome::Lost,
                               .isDecidedByServer = true,
                               .copy = floor,
                               .own = statistics.OwnStatistics(),
                               .foes = statistics.EnemyStatistics()};
    // A lost fight keeps an empty award list, whatever the answer holds.
    if (isWon) result.awards.assign(answer.awardlist().begin(), answer.awardlist().end());
    UIManager::instance().Show<BattleSettlementNewUI>()->SetDataNormal(result);
}

}  // namespace

void ChallengeCopyUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("Floors")->filled.Add(this, &ChallengeCopyUI::FillRow);
    OnRowClick("Floors", "BtnStartCopy", &ChallengeCopyUI::StartCopy);
    OnClick("BtnAwardBox", &ChallengeCopyUI::OpenMilestones);
    Draw(&ChallengeCopyUI::ShowFloors);
    Dot("BtnAwardBox/RedDot", player::Dots::Tower);
}

void ChallengeCopyUI::OnOpen() {
    BaseUIForm::OnOpen();
    // Forgets the floor of the last opening, so that the next draw scrolls to the player's place
    // again.
    _floor = 0;
    PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_Challenge);
}

// From the floor below the player's; at the tower's top there are always three.
void ChallengeCopyUI::ShowFloors() {
    const int32_t floor = CurrentFloor();
    // On floor 10 of 100 this gives _top 15 and lowest 9, seven rows in total. On floor 100 _top
    // is 100 and lowest 98, while on floor 1 the outer max keeps lowest at 1.
    _top = std::min(floor + KFloorsAhead, LastFloor());
    const int32_t lowest = std::max(1, std::min(floor - 1, _top - 2));
    auto list = Need<RecyclingList>("Floors");
    // Scrolls to the lowest row when the floor has changed since the last draw; other redraws skip
    // it. For floors 15 down to 9 that is index 6.
    if (std::exchange(_floor, floor) != floor) list->BeginWith(_top - lowest);
    list->SetCount(_top - lowest + 1);
}

void ChallengeCopyUI::FillRow(Ref<Node> row, int index) {
    const auto floor = CfgMgr::GetRecordById<Config::challenge_copy>(_top - index);
    if (!floor) return;
    const bool isCurrent = floor->id() == CurrentFloor(), isPassed = floor->id() < CurrentFloor();
    Fill(row)
        .Text("TextRank", std::to_string(floor->id()))
        .Text("TextLevel", GetString("UI_LevelShort", floor->battle_level()))
        .Text("TextFight", Number(floor->reference_power()))
        .Shown("TextRank", !isPassed)
        .Shown("RankPass", isPassed)
        .Shown("Current", isCurrent)
        .Shown("BossModel", isCurrent)
        .Shown("BtnStartCopy", isCurrent)
        .Shown("JumpBattle", isCurrent && CanSweep(*floor));
    if (isCurrent) ShowBoss(*row, *floor);
    row->Need<AwardGrid>("GridAward")->SetData(config::AwardsOf(*floor));
}

void ChallengeCopyUI::StartCopy(int index) {
    const auto floor = CfgMgr::GetRecordById<Config::challenge_copy>(_top - index);
    // The floor may have moved on since the row was drawn, so a tap on an outdated row does
    // nothing.
    if (!floor || floor->id() != CurrentFloor()) return;
    if (CanSweep(*floor)) {
        Run(Sweep());
        return;
    }
    Msg::StartChallengeCopyR wish;
    wish.set_challengecopyid(floor->id());
    FightWithChosenTeam<Msg::StartChallengeCopyA>(wish);
}

// With the saved line-up.
Routine ChallengeCopyUI::Sweep() {
    // Keeps the floor before waiting, as the current one may have changed by the time the answer
    // comes.
    const int32_t floor = CurrentFloor();
    auto wish = WithTeam<Msg::ChallengeCopyDirectlyR>(
        PlayerData::instance().PlayerInfo->defaultformation());
    wish.set_challengecopyid(floor);
    const auto end = co_await player::Answer<Msg::ChallengeCopyDirectlyA>(wish);
    if (end) ShowResult(*end, floor);
}

void ChallengeCopyUI::OpenMilestones() {
    UIManager::instance().Show<CopyExtraAwardUI>()->SetType(
        player::ExtraAwardType::challenge_extra_award);
}

}  // namespace ui
