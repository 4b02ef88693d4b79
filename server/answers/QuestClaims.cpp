// What finished quests and achievements pay.
#include <algorithm>

#include "config/AwardsOf.h"
#include "config/QuestAwards.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/achievement.pb.h"
#include "config/tables/quest_loop.pb.h"
#include "proto/Daily.pb.h"
#include "proto/Maps.h"
#include "server/Answers.h"
#include "server/Once.h"
#include "server/Purse.h"
#include "server/Quests.h"

using config::CfgMgr;

namespace server {

// Pays for finished loop quests and achievements. Claiming a loop quest marks it in the book of
// its type, and a daily one also reports its score as a deed. An achievement is a chain of steps
// of which the player holds the current one: each claim pays that step, then moves to the next or
// closes the chain.
ANSWER(LoopQuestScoreGetR, LoopQuestScoreGetA) {
    const auto quest = CfgMgr::GetRecordById<Config::quest_loop>(request.questid());
    auto book = quest ? Quests(player).BookOf(quest->type()) : nullptr;
    // An unknown quest has no book either, so the first test also guards the use of the quest in
    // the second.
    if (!book || quest->type() != request.type()) throw Refusal(Msg::ERR_LoopQuestData);
    if (proto::ValueOf(book->num(), quest->id()) < quest->require_times())
        throw Refusal(Msg::ERR_LoopQuestNotFinished);
    TakeOnce(book->mutable_get(), quest->id());
    if (quest->type() == config::Daily)
        Quests(player).Did(Deed::DailyPointsWon, {.count = quest->score()});
    answer.set_questid(quest->id());
    answer.set_type(quest->type());
}

ANSWER(RecieveAchievementAwardR, RecieveAchievementAwardA) {
    auto& all = *player.data.mutable_achievementlist();
    const auto mine = std::ranges::find(all, request.achievementid(), &Msg::AchievementInfo::id);
    const auto step =
        mine == all.end() ? nullptr : CfgMgr::GetRecordById<Config::achievement>(mine->currecord());
    // There is no step both when the player lacks this achievement and when its record isn't in
    // the table.
    if (!step) throw Refusal(Msg::ERR_AchievementData);
    if (mine->iscompleted()) throw Refusal(Msg::ERR_AwardReceived);
    if (mine->progress() < step->req_num()) throw Refusal(Msg::ERR_AchievementNotCompleted);
    Purse(player).Give(config::AwardsOf(*step), answer.mutable_awardlist());
    // A next id of 0 marks the last step. The current record then stays on the step just paid, and
    // only the completed mark keeps it from being paid again.
    mine->set_iscompleted(step->next_id() == 0);
    // Progress isn't reset: with 12 done, steps that ask for 5 and 10 can be claimed one after the
    // other.
    if (step->next_id()) mine->set_currecord(step->next_id());
    answer.set_achievementid(mine->id());
    answer.set_currecord(mine->currecord());
    answer.set_iscompleted(mine->iscompleted());
}

}  // namespace server
