// What the player has claimed of quests, achievements and passes, a further part of Quests.
#include "config/QuestAwards.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/achievement.pb.h"
#include "config/tables/quest_loop.pb.h"
#include "player/Change.h"
#include "player/Deeds.h"
#include "player/PlayerData.h"
#include "player/Pushes.h"
#include "player/Reports.h"
#include "player/RewardReports.h"
#include "player/parts/Bag.h"
#include "player/parts/Quests.h"
#include "proto/Daily.pb.h"
#include "proto/Maps.h"

using config::CfgMgr;
using proto::EntryFor;

namespace player {
namespace {

// For the analytics.
const char* NameOf(int32_t period) {
    // Every period but config::Daily gets the weekly name, so a caller has to make sure first that
    // the period is one of the two. Both callers here do so by asking BookToChange for its book.
    return period == config::Daily ? "日常" : "周常";
}

// A claim that is neither Free nor All sends nothing, so a level whose claim state is something
// else leaves no trace in the reports.
void ReportPass(const char* event, int32_t claim, int32_t level) {
    if (claim == config::Free) Reports::Current().SendEvent(event, {"gain_free_ward", level});
    if (claim == config::All) Reports::Current().SendEvent(event, {"gain_adv_award", level});
}

}  // namespace

// Only the flag of the quest is set. The score is not stored, because Quests::ScoreOf adds up the
// flagged quests of the book anew at each call, and chests open by that sum.
ACCEPTED(LoopQuestScoreGetA) {
    auto& quests = *PlayerData::instance().quests;
    auto book = quests.BookToChange(msg.type());
    const auto quest = CfgMgr::GetRecordById<Config::quest_loop>(msg.questid());
    // The book is null for a period other than day and week, and the row is null for an unknown
    // quest. Either way nothing is flagged or reported.
    if (!book || !quest) return;
    EntryFor(book->mutable_get(), msg.questid())->set_value(true);
    Reports::Current().SendEvent(
        "quest_completed",
        {NameOf(msg.type()), quest->id(), quest->desc(),
         std::vector<std::string>{"积分+" + std::to_string(quest->score()) + ","}});
    if (msg.type() == config::Daily) Did(Deed::DailyPointsWon, {.count = quest->score()});
}

ACCEPTED(RecieveAchievementAwardA) {
    auto& player = PlayerData::instance();
    // The items go into the bag before the achievement is looked up, so they arrive even when it
    // is not among those kept.
    player.bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_AchievementAward);
    if (auto achievement = player.quests->Achievements.Get(msg.achievementid())) {
        // The answer names the step that is open from now on, while the progress stays. With a
        // progress of 30, a move from a step that needs 10 to one that needs 20 makes StateOf give
        // Ready again at once.
        Change(achievement).set_currecord(msg.currecord());
        Change(achievement).set_iscompleted(msg.iscompleted());
    }
    // By the achievement's own id, which is that of a row only by chance: the analytics know it so.
    if (const auto row = CfgMgr::GetRecordById<Config::achievement>(msg.achievementid()))
        Reports::Current().SendEvent("quest_completed", {"主线", msg.achievementid(), row->name(),
                                                         RewardTexts(msg.awardlist())});
}

// Chests of day and week, and levels of the battle pass.
ACCEPTED(LoopQuestAwardGetA) {
    auto& player = PlayerData::instance();
    if (msg.type() == config::BattlePass) {
        player.bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_BattlePass);
        auto& claims = *Change(player.quests->LootQuests).mutable_loopquestmoneyget();
        // The message brings the claim state of the level, which replaces the earlier one; it is a
        // value to store, not an amount to add.
        EntryFor(&claims, msg.id())->set_value(msg.loopquestmoneyget());
        ReportPass("battle_pass", msg.loopquestmoneyget(), msg.id());
        return;
    }
    player.bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_DailyQuestAward);
    // For a type that is neither the battle pass nor a period, the items above are still gained,
    // but no chest is marked.
    if (auto book = player.quests->BookToChange(msg.type())) {
        EntryFor(book->mutable_scoreget(), msg.id())->set_value(true);
        const std::string period = NameOf(msg.type());
        Reports::Current().SendEvent(
            "quest_completed", {period, msg.id(), period + "领宝箱", RewardTexts(msg.awardlist())});
    }
}

ACCEPTED(LoopQuest2AwardGetA) {
    auto& player = PlayerData::instance();
    player.bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_BattlePass);
    auto& claims = *Change(player.quests->LootQuests2).mutable_loopquest2moneyget();
    EntryFor(&claims, msg.id())->set_value(msg.loopquest2moneyget());
    ReportPass("trail_pass", msg.loopquest2moneyget(), msg.id());
}

}  // namespace player
