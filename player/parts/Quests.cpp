/*
 * Keeps the progress of achievements and of the quests of day and week, and works out from it what
 * can be claimed. Fill takes the state from the login message, then AddAchievementProgress and
 * FinishedLoopQuest move the counts on as the player does things. Scores and award states are not
 * stored: the StateOf overloads derive them at each call from the counts, the claim flags and the
 * config rows. The lists for display and the checks for ready awards build on these. Claim flags
 * are read here but set elsewhere, when the server has answered.
 */
#include "player/parts/Quests.h"

#include <algorithm>
#include <tuple>

#include "config/QuestAwards.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/achievement.pb.h"
#include "config/tables/quest_award.pb.h"
#include "config/tables/quest_loop.pb.h"
#include "config/tables/rookie_quest.pb.h"
#include "player/Change.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/Refill.h"
#include "player/parts/Pvp.h"
#include "player/parts/Unlocks.h"
#include "proto/Daily.pb.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"
#include "proto/PlayerRecords.pb.h"

using config::CfgMgr;
using proto::EntryFor;
using proto::ValueOf;

namespace player {
namespace {

// The rows keep the order of the table. The stable sorts further down rely on this for rows that
// compare equal.
template <class Table>
RecordList<typename Table::Record> RowsOf(int32_t type) {
    RecordList<typename Table::Record> rows;
    const auto table = CfgMgr::GetTable<Table>();
    for (auto& row : table->records())
        if (row.type() == type) rows.emplace_back(table, &row);
    return rows;
}

}  // namespace

// Both start as empty messages, so that BookOf and the others can dereference them even before the
// first Fill.
Quests::Quests()
    : LootQuests(std::make_shared<Msg::LoopQuestInfoAll>()),
      LootQuests2(std::make_shared<Msg::LoopQuest2InfoAll>()) {}

void Quests::Fill(const Msg::GetPlayerDataA& msg) {
    Change(LootQuests) = msg.loopquestinfolist();
    Change(LootQuests2) = msg.loopquest2infolist();
    Refill(Achievements, msg.achievementlist(), &Msg::AchievementInfo::id);
    // Chains are appended below, so without this a second login would list each of them twice.
    RookieQuests.Clear();
    for (auto& chain : msg.rookiequestlist())
        if (auto quest = CfgMgr::GetRecordById<Config::rookie_quest>(chain.currecord()))
            RookieQuests[quest->day()].push_back(Share(chain));
    RookieQuestScoreStatus = proto::ToMap(msg.rookiequestscorestatus());
}

// ---------------------------------------------------------------- achievements

void Quests::AddAchievementProgress(int32_t type, int32_t parameter, int32_t count) {
    // The key joins type and parameter: type 3 with parameter 7 is looked up as 307. What is not
    // kept under its key is not counted, since entries come from the server and are not created
    // here.
    auto achievement = Achievements.Get(IdOf(type, 100, parameter));
    if (!achievement) return;
    auto& player = PlayerData::instance();
    auto& info = *player.PlayerInfo;
    int32_t progress = achievement->progress();
    // Some types ignore the count and read the player's present state, so that state has to be
    // updated before the progress is reported. Others keep the best value so far or take the count
    // as it is, and the rest add it up.
    switch (type) {
        case Msg::EAchievementType_PlayerLevel:
            progress = info.level();
            break;
        case Msg::EAchievementType_PlayerTitle:
            progress = info.star();
            break;
        case Msg::EAchievementType_PassMap:
            // The division drops the last two digits, and one is taken off because the copy the
            // player stands in belongs to a map not yet passed: 512 gives 5 - 1 = 4.
            progress = info.copy().copyid() / 100 - 1;
            break;
        case Msg::EAchievementType_VipLevel:
            progress = info.viplevel();
            break;
        case Msg::EAchievementType_PassCopy:
            progress = count;
            break;
        case Msg::EAchievementType_HeroLevel:
        case Msg::EAchievementType_TrailStage:
            progress = std::max(progress, count);
            break;
        case Msg::EAchievementType_ArenaScore:
            progress = std::max(progress, player.pvp->PVPScore);
            break;
        default:
            progress = Counted(progress, count);
    }
    Change(achievement).set_progress(progress);
}

// Completion is asked first, so a completed achievement is Taken whatever its progress. Otherwise
// the row of the current step decides, and an unknown row means Locked.
AwardState Quests::StateOf(const Msg::AchievementInfo& achievement) const {
    if (achievement.iscompleted()) return AwardState::Taken;
    const auto step = CfgMgr::GetRecordById<Config::achievement>(achievement.currecord());
    return step && achievement.progress() >= step->req_num() ? AwardState::Ready
                                                             : AwardState::Locked;
}

bool Quests::CheckAchievement() const {
    return std::ranges::any_of(
        Achievements, [&](auto& entry) { return StateOf(*entry.second) == AwardState::Ready; });
}

std::vector<Kept<Msg::AchievementInfo>> Quests::AchievementsInOrder() const {
    using Place = std::tuple<bool, bool, bool, int32_t, int32_t, int32_t>;
    std::vector<std::pair<Place, Kept<Msg::AchievementInfo>>> placed;
    for (auto& [id, achievement] : Achievements) {
        const auto step = CfgMgr::GetRecordById<Config::achievement>(achievement->currecord());
        if (!step) continue;
        const bool isReached = achievement->progress() >= step->req_num();
        // False sorts before true, so the reached ones lead, the unreached follow and the
        // completed end the list. Within each group those for the arena score come last, and the
        // progress is negated to put the larger first. Type and parameter settle what is still
        // equal.
        placed.push_back({{achievement->iscompleted(), !isReached,
                           step->type() == Msg::EAchievementType_ArenaScore,
                           -achievement->progress(), step->type(), step->param()},
                          achievement});
    }
    // Only the places are compared, never the achievements behind them.
    std::ranges::stable_sort(
        placed, {}, [](auto& one) -> auto& { return one.first; });
    std::vector<Kept<Msg::AchievementInfo>> ordered;
    for (auto& [place, achievement] : placed) ordered.push_back(achievement);
    return ordered;
}

// ---------------------------------------------------------------- quests of day and week

const Msg::LoopQuestInfo* Quests::BookOf(int32_t period) const {
    return period == config::Daily    ? &LootQuests->infodaily()
           : period == config::Weekly ? &LootQuests->infoweek()
                                      : nullptr;
}

Msg::LoopQuestInfo* Quests::BookToChange(int32_t period) {
    auto& books = Change(LootQuests);
    return period == config::Daily    ? books.mutable_infodaily()
           : period == config::Weekly ? books.mutable_infoweek()
                                      : nullptr;
}

void Quests::FinishedLoopQuest(int32_t questType, int32_t times) {
    if (!PlayerData::instance().unlocks->IsGameFunctionEnable(Msg::EGameFunction_DailyQuest))
        return;
    auto quests = CfgMgr::GetTable<Config::quest_loop>();
    // One deed can count for several rows, for instance a quest of the day and one of the week
    // that share a quest type.
    for (auto& quest : quests->records()) {
        auto book = quest.quest_type() == questType ? BookToChange(quest.type()) : nullptr;
        if (!book) continue;
        auto done = EntryFor(book->mutable_num(), quest.id());
        // The count stops at what the quest requires: with 2 of 3 done, 5 more times give 3.
        done->set_value(std::min(Counted(done->value(), times), quest.require_times()));
    }
}

// Sums the scores of the quests whose claim flag is set; finished but unclaimed quests add
// nothing. With 10 and 20 claimed and 30 still waiting, the score is 30. A claimed quest without a
// row is passed over.
int32_t Quests::ScoreOf(int32_t period) const {
    int32_t score = 0;
    auto book = BookOf(period);
    if (!book) return score;
    for (auto [id, isClaimed] : proto::ToMap(book->get())) {
        auto quest = isClaimed ? CfgMgr::GetRecordById<Config::quest_loop>(id) : nullptr;
        if (quest) score = Counted(score, quest->score());
    }
    return score;
}

int32_t Quests::DoneOf(const Config::quest_loop_Record& quest) const {
    auto book = BookOf(quest.type());
    return book ? ValueOf(book->num(), quest.id()) : 0;
}

// The count is tested before the claim flag, so a quest short of its required times is Locked even
// if it is flagged.
AwardState Quests::StateOf(const Config::quest_loop_Record& quest) const {
    auto book = BookOf(quest.type());
    if (!book || DoneOf(quest) < quest.require_times()) return AwardState::Locked;
    return ValueOf(book->get(), quest.id()) ? AwardState::Taken : AwardState::Ready;
}

// Chests do not use up the score. At a score of 80, one that requires 40 and one that requires 80
// are both open, each with its own flag in scoreget.
AwardState Quests::StateOf(const Config::quest_award_Record& chest) const {
    auto book = BookOf(chest.type());
    if (!book || ScoreOf(chest.type()) < chest.require_score()) return AwardState::Locked;
    return ValueOf(book->scoreget(), chest.id()) ? AwardState::Taken : AwardState::Ready;
}

RecordList<Config::quest_loop_Record> Quests::QuestsOf(int32_t period) const {
    auto quests = RowsOf<Config::quest_loop>(period);
    if (auto book = BookOf(period))
        std::ranges::stable_sort(quests, {}, [&](auto& quest) {
            const int32_t done = DoneOf(*quest);
            // The keys put finished quests first, then those begun, then those not begun, and
            // claimed ones behind them all. For a required count of 3, a count of 3 gives (false,
            // false, false), 1 gives (false, true, false) and 0 gives (false, true, true).
            return std::tuple(ValueOf(book->get(), quest->id()), done < quest->require_times(),
                              done == 0);
        });
    return quests;
}

// Levels of passes and chests of periods share one table and differ by their type. Levels are not
// sorted, so they come as the table has them.
RecordList<Config::quest_award_Record> Quests::LevelsOf(int32_t pass) const {
    return RowsOf<Config::quest_award>(pass);
}

RecordList<Config::quest_award_Record> Quests::ChestsOf(int32_t period) const {
    auto chests = RowsOf<Config::quest_award>(period);
    std::ranges::stable_sort(chests, {}, [](auto& chest) { return chest->require_score(); });
    return chests;
}

static bool HasReady(const Quests& quests, int32_t period) {
    // The lambda is generic so that one test serves both kinds of rows: the type of the row picks
    // the StateOf for quests or the one for chests.
    const auto isReady = [&](auto& row) { return quests.StateOf(*row) == AwardState::Ready; };
    return std::ranges::any_of(RowsOf<Config::quest_loop>(period), isReady) ||
           std::ranges::any_of(RowsOf<Config::quest_award>(period), isReady);
}

bool Quests::CheckDailyQuest() const {
    return HasReady(*this, config::Daily);
}

bool Quests::CheckWeeklyQuest() const {
    return HasReady(*this, config::Weekly);
}

int32_t Quests::GetDailyQuestScoreGet() const {
    return ScoreOf(config::Daily);
}

}  // namespace player
