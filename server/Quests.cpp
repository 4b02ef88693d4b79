/*
 * Moves a player's quest counters after he has done something: achievements, rookie chains, daily
 * and weekly quests, activities and the contest score. Callers come through config::Counters; each
 * method picks the matching entries in the player's own data and writes their progress there.
 * Nothing here pays an award. Some counters copy the player's state, such as his level, so that
 * state must be up to date before the call.
 */
#include "server/Quests.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "config/QuestAwards.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/activity_quest.pb.h"
#include "config/tables/quest_loop.pb.h"
#include "config/tables/rookie_quest.pb.h"
#include "engine/core/Clock.h"
#include "proto/Maps.h"
#include "server/Unlocks.h"
#include "server/answers/Activities.h"
#include "server/answers/Arena.h"

using config::CfgMgr;

namespace server {

void Quests::Achieve(Msg::TAchievementType type, int32_t parameter, int32_t count) {
    auto& info = _player.info;
    for (auto& achievement : *_player.data.mutable_achievementlist()) {
        // The id joins type and parameter: type 3 with parameter 7 is achievement 307. One that
        // the player's list lacks is not created.
        if (achievement.id() != type * 100 + parameter) continue;
        // Levels, title and map are copied from info, so count is ignored and a repeated call
        // changes nothing. Peaks keep the larger value, and the default adds up.
        auto progress = [&] {
            switch (type) {
                case Msg::EAchievementType_PlayerLevel:
                    return info.level();
                case Msg::EAchievementType_PlayerTitle:
                    return info.star();
                case Msg::EAchievementType_PassMap:
                    // The map before the current one: copy 503 gives 5 - 1 = 4.
                    return info.copy().copyid() / 100 - 1;
                case Msg::EAchievementType_VipLevel:
                    return info.viplevel();
                case Msg::EAchievementType_PassCopy:
                    // Replaces the progress, so count has to be the total and not a step.
                    return count;
                case Msg::EAchievementType_HeroLevel:
                case Msg::EAchievementType_TrailStage:
                    return std::max(achievement.progress(), count);
                case Msg::EAchievementType_ArenaScore:
                    return std::max(achievement.progress(), arena(_player).score());
                default:
                    return achievement.progress() + count;
            }
        };
        achievement.set_progress(progress());
    }
}

void Quests::DoAsRookie(Msg::TRookieQuestType type, int32_t parameter, int32_t count) {
    auto& info = _player.info;
    // Past KRookieQuestTime after the player's creation no chain moves any more; the very last
    // second still counts.
    if (info.createtime() + config::LuaFunc::instance().KRookieQuestTime <
        engine::Clock::UtcSeconds())
        return;
    for (auto& chain : *_player.data.mutable_rookiequestlist()) {
        // A chain counts only for the record it stands at. A deed that fits a later one is not
        // remembered for it.
        const auto quest = CfgMgr::GetRecordById<Config::rookie_quest>(chain.currecord());
        if (!quest || quest->quest_type() != type) continue;
        switch (type) {
            case Msg::ERookieQuestType_PassMap:
                // The whole copy id, not the map number that Achieve derives from it.
                chain.set_progress(info.copy().copyid());
                break;
            case Msg::ERookieQuestType_PassChallenge:
                chain.set_progress(info.challengecopyid());
                break;
            case Msg::ERookieQuestType_PlayerLevel:
                chain.set_progress(info.level());
                break;
            case Msg::ERookieQuestType_PR:
            case Msg::ERookieQuestType_HuntingBossHurt:
                chain.set_progress(std::max(chain.progress(), count));
                break;
            default:
                // Param is a lower bound, and 0 takes anything: with param 5, parameters 5 and 7
                // count and 4 does not.
                if (quest->param() == 0 || parameter >= quest->param())
                    chain.set_progress(chain.progress() + count);
        }
    }
}

void Quests::DoToday(Msg::TLoopQuestType type, int32_t times) {
    if (!IsOpen(_player, Msg::EGameFunction_DailyQuest)) return;
    const auto quests = CfgMgr::GetTable<Config::quest_loop>();
    for (auto& quest : quests->records()) {
        // Quests of another type, or of a period without a book, are skipped. One call can move
        // daily and weekly quests together.
        auto book = quest.quest_type() == type ? BookOf(quest.type()) : nullptr;
        if (!book) continue;
        auto done = proto::EntryFor(book->mutable_num(), quest.id());
        // Stops at the required number: 2 done and 3 more, with 4 required, gives 4.
        done->set_value(std::min(done->value() + times, quest.require_times()));
    }
}

// The mutable access creates a book that is not there yet, so null means a period without one, not
// an empty book.
Msg::LoopQuestInfo* Quests::BookOf(int32_t period) {
    auto& books = *_player.data.mutable_loopquestinfolist();
    return period == config::Daily    ? books.mutable_infodaily()
           : period == config::Weekly ? books.mutable_infoweek()
                                      : nullptr;
}

void Quests::TakePartIn(Msg::TActivityQuestType type, int32_t param1, int32_t param2,
                        int32_t count) {
    if (!IsOpen(_player, Msg::EGameFunction_Activity)) return;
    for (auto& activity : *activities(_player).mutable_ai()->mutable_activitylist())
        for (auto& entry : *activity.mutable_activityquestmap()) {
            auto& quest = *entry.mutable_value();
            const auto wanted = CfgMgr::GetRecordById<Config::activity_quest>(quest.questid());
            // Both params must be equal, while DoAsRookie also takes greater ones.
            if (wanted && wanted->quest_type() == type && wanted->param1() == param1 &&
                wanted->param2() == param2)
                quest.set_progress(std::min(quest.progress() + count, wanted->require_times()));
        }
}

void Quests::Rank(Msg::TActivityScoreType type, int32_t score) {
    auto& info = *activities(_player).mutable_ai();
    // Points for another type of contest are dropped; there is no cap.
    if (info.serveractivitytype() == type) info.set_score(info.score() + score);
}

}  // namespace server
