// The part of Quests for those of a player's first days.
#include <algorithm>

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/rookie_quest.pb.h"
#include "player/Change.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/Pushes.h"
#include "player/Reports.h"
#include "player/StaticData.h"
#include "player/parts/Bag.h"
#include "player/parts/Quests.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Unlocks.h"
#include "proto/Activities.pb.h"
#include "proto/Player.pb.h"
#include "proto/PlayerRecords.pb.h"

using config::CfgMgr;
using config::LuaFunc;

namespace player {

// Null when the table has no record of that number, so callers test the result before they use it.
static auto QuestOf(const Msg::RookieQuestInfo& chain) {
    return CfgMgr::GetRecordById<Config::rookie_quest>(chain.currecord());
}

// Touches only the current record of each chain, and only where its type matches. What count means
// depends on the type: ignored, a figure to beat, or an amount to add.
void Quests::AddRookieQuestProgress(int32_t questType, int32_t parameter, int32_t count) {
    // At exactly 0 seconds left progress still counts, although IsRookieQuestShow is false by
    // then.
    if (GetRookieQuestLeftTime() < 0) return;
    auto& info = *PlayerData::instance().PlayerInfo;
    for (auto& [day, chains] : RookieQuests)
        for (auto& chain : chains) {
            auto quest = QuestOf(*chain);
            if (!quest || quest->quest_type() != questType) continue;
            int32_t before = chain->progress(), progress = before;
            switch (questType) {
                // This type and the next two copy a value from PlayerInfo and ignore count, so
                // PlayerInfo must be up to date before the call.
                case Msg::ERookieQuestType_PassMap:
                    progress = info.copy().copyid();
                    break;
                case Msg::ERookieQuestType_PassChallenge:
                    progress = info.challengecopyid();
                    break;
                case Msg::ERookieQuestType_PlayerLevel:
                    progress = info.level();
                    break;
                case Msg::ERookieQuestType_PR:
                case Msg::ERookieQuestType_HuntingBossHurt:
                    // Keeps the best figure: at 500, a count of 300 changes nothing and 700
                    // replaces it.
                    progress = std::max(progress, count);
                    break;
                default:
                    // The parameter is a minimum, and 0 accepts any. With param 3, a parameter of
                    // 2 is passed over while 3 or 5 counts. The continue leaves the switch for the
                    // next chain, so nothing is stored for this one.
                    if (quest->param() != 0 && parameter < quest->param()) continue;
                    progress = Counted(progress, count);
                    // Reports only the step that crosses the goal: with 5 required, going from 4
                    // to 6 sends the event and going from 6 to 7 doesn't.
                    if (before < quest->require_times() && progress >= quest->require_times())
                        Reports::Current().SendEvent("rookie_quest",
                                                     {"finish", std::to_string(quest->id())});
            }
            Change(chain).set_progress(progress);
        }
}

int32_t Quests::RookieQuestScore() const {
    int32_t score = 0;
    auto& questsOf = StaticData::StaticDataRookieQuest();
    for (auto& [day, chains] : RookieQuests)
        for (auto& chain : chains) {
            // A chain stores only its current record, so the finished ones are inferred: those of
            // the same type with a lower ID, plus the current one if completed. With records 11,
            // 12 and 13 worth 10 each and 13 current, the score is 20, or 30 once 13 is completed.
            // IDs within a type must therefore rise in the order of play.
            auto current = QuestOf(*chain);
            auto quests = current ? questsOf.find(current->quest_type()) : questsOf.end();
            if (quests == questsOf.end()) continue;
            for (auto& quest : quests->second)
                if (quest->id() < current->id() ||
                    (quest->id() == current->id() && chain->iscompleted()))
                    score = Counted(score, quest->score());
        }
    return score;
}

int32_t Quests::GetRookieQuestLeftTime() const {
    auto& player = PlayerData::instance();
    // Widened before the sum, so that creation time plus the quest period can't overflow 32 bits.
    return player.serverTime->LeftUntil(int64_t{player.PlayerInfo->createtime()} +
                                        LuaFunc::instance().KRookieQuestTime);
}

bool Quests::IsRookieQuestShow() const {
    return PlayerData::instance().unlocks->IsGameFunctionEnable(Msg::EGameFunction_RookieQuest) &&
           GetRookieQuestLeftTime() > 0;
}

bool Quests::CheckRookieQuest() const {
    if (GetRookieQuestLeftTime() < 0) return false;
    return std::ranges::any_of(RookieQuests,
                               [this](auto& entry) { return CheckRookieQuestByDay(entry.first); });
}

bool Quests::CheckRookieQuestByDay(int32_t day) const {
    auto chains = RookieQuests.Find(day);
    // Quests of later days are held back even if their goal is already met: the creation day is 1,
    // so those of day 3 can show only from the third day on.
    if (!chains || day > PlayerData::instance().serverTime->GetDayFromCreate()) return false;
    // Looks for a goal that is reached but not yet completed; the answer to FinishRookieQuest is
    // what sets iscompleted.
    return std::any_of(chains->begin(), chains->end(), [](auto& chain) {
        auto quest = QuestOf(*chain);
        return quest && !chain->iscompleted() && chain->progress() >= quest->require_times();
    });
}

bool Quests::CheckRookieQusetScoreRp() const {
    auto& awards = PlayerData::instance().GameConf->rookiequestscoreaward();
    // The score is worked out once, in the capture, because RookieQuestScore walks all chains and
    // would otherwise do so for each award.
    return std::ranges::any_of(awards, [this, score = RookieQuestScore()](auto& award) {
        return score >= award.key() && !RookieQuestScoreStatus.Get(award.key());
    });
}

// Each stands with the day of its current record.
Kept<Msg::RookieQuestInfo> Quests::MoveRookieQuest(int32_t id, int32_t record) {
    // The ID is looked for under each day, since the caller doesn't know where the chain stands.
    // It is moved only if its new record belongs to another day; with an unknown record it stays
    // where it is.
    for (auto& [day, chains] : RookieQuests) {
        const auto found = std::ranges::find(chains, id, [](auto& chain) { return chain->id(); });
        if (found == chains.end()) continue;
        // A copy of the handle, not a reference into the list, as the erase below makes found
        // invalid.
        const auto chain = *found;
        Change(chain).set_currecord(record);
        if (const auto quest = QuestOf(*chain); quest && quest->day() != day) {
            chains.erase(found);
            // This may add a day to the very map being walked, so the loop must not go on
            // afterwards; the return below sees to that.
            RookieQuests[quest->day()].push_back(chain);
        }
        return chain;
    }
    return nullptr;
}

// ---------------------------------------------------------------- what the server tells

ACCEPTED(FinishRookieQuestA) {
    auto& player = PlayerData::instance();
    player.bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_RookieQuestAward);
    // The move comes first because QuestOf then reads the new record, whose type decides about the
    // progress. An unknown quest ID gives null and changes no chain.
    if (auto chain = player.quests->MoveRookieQuest(msg.questid(), msg.currecord())) {
        Change(chain).set_iscompleted(msg.iscompleted());
        const auto quest = QuestOf(*chain);
        // For this type the server's progress is not taken over: the best figure that
        // AddRookieQuestProgress has kept carries on into the next record.
        const bool isOwnSum = quest && quest->quest_type() == Msg::ERookieQuestType_PR;
        if (!isOwnSum) Change(chain).set_progress(msg.progress());
    }
    Reports::Current().SendEvent("rookie_quest", {"gain_award", msg.questid()});
}

ACCEPTED(GetRookieQuestScoreAwardA) {
    auto& player = PlayerData::instance();
    player.bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_CheckInAccumulation);
    // From here on CheckRookieQusetScoreRp passes over this score.
    player.quests->RookieQuestScoreStatus.Set(msg.score(), true);
}

}  // namespace player
