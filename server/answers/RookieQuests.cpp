// What the quests of a player's first eight days pay.
#include <algorithm>

#include "config/AwardsOf.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/rookie_quest.pb.h"
#include "engine/core/Clock.h"
#include "proto/Activities.pb.h"
#include "proto/Maps.h"
#include "server/Answers.h"
#include "server/Once.h"
#include "server/Power.h"
#include "server/PracticeServer.h"
#include "server/Purse.h"
#include "server/Weeks.h"

using config::CfgMgr;

namespace server {
namespace {

// Pays the quests of a player's first days and the chests that their points open. Quests come in
// chains, and the player's data holds the current record of each; a claim pays that record and
// moves the chain on or closes it. The points aren't stored: ScoreOf counts them from how far the
// chains have come, so nothing has to be kept in step with the claims.
void NeedFirstDays(const Player& player) {
    if (engine::Clock::UtcSeconds() >
        player.info.createtime() + config::LuaFunc::instance().KRookieQuestTime)
        throw Refusal(Msg::ERR_LogicErr);
}

// All that the chains have behind them.
int32_t ScoreOf(const Player& player) {
    int32_t score = 0;
    const auto quests = CfgMgr::GetTable<Config::rookie_quest>();
    for (auto& chain : player.data.rookiequestlist()) {
        const auto current = CfgMgr::GetRecordById<Config::rookie_quest>(chain.currecord());
        if (!current) continue;
        // Counts the quests of the same type with a lower id, so ids must rise along a chain. For
        // records 11, 12 and 13 with the chain at 13, the first two count, and 13 joins them only
        // once the chain is completed.
        for (auto& quest : quests->records())
            if (quest.quest_type() == current->quest_type() &&
                (quest.id() < current->id() ||
                 (quest.id() == current->id() && chain.iscompleted())))
                score += quest.score();
    }
    return score;
}

// The client counts the best team that the player has ever had, so the server only looks whether it
// may be true.
bool IsDone(const Player& player, const Config::rookie_quest::Record& quest, int32_t progress) {
    constexpr double KRoughly = 0.5;
    // The reported progress isn't used for this type. Half of the demand is enough: for 10000, a
    // present power of 5000 passes, since the best team may have been stronger than the one now.
    if (quest.quest_type() == Msg::ERookieQuestType_PR)
        return PowerOf(player) >= KRoughly * quest.require_times();
    return progress >= quest.require_times();
}

}  // namespace

ANSWER(FinishRookieQuestR, FinishRookieQuestA) {
    NeedFirstDays(player);
    auto& chains = *player.data.mutable_rookiequestlist();
    const auto chain = std::ranges::find(chains, request.questid(), &Msg::RookieQuestInfo::id);
    // No quest comes out both for an unknown chain and for a record that isn't in the table, and
    // the next test refuses either.
    const auto quest = chain == chains.end()
                           ? nullptr
                           : CfgMgr::GetRecordById<Config::rookie_quest>(chain->currecord());
    if (!quest || DayFrom(player.info.createtime()) < quest->day())
        throw Refusal(Msg::ERR_LogicErr);
    // A completed chain stays on its last record, which would pass the test of progress again, so
    // this must stop it before the award is given.
    if (chain->iscompleted()) throw Refusal(Msg::ERR_AwardReceived);
    if (!IsDone(player, *quest, chain->progress())) throw Refusal(Msg::ERR_LogicErr);
    Purse(player).Give(config::AwardsOf(*quest), answer.mutable_awardlist());
    // A next id of 0 ends the chain; otherwise the chain moves on and its progress is kept for the
    // next quest.
    chain->set_iscompleted(quest->next_id() == 0);
    if (quest->next_id()) chain->set_currecord(quest->next_id());
    answer.set_questid(chain->id());
    answer.set_currecord(chain->currecord());
    answer.set_iscompleted(chain->iscompleted());
    answer.set_progress(chain->progress());
}

ANSWER(GetRookieQuestScoreAwardR, GetRookieQuestScoreAwardA) {
    // The score asked for is the key of the chest, so it must be exactly one of the scores in the
    // settings, not just any score that the player has reached.
    const auto chest =
        proto::EntryOf(player.connection->server.settings.rookiequestscoreaward(), request.score());
    if (!chest || ScoreOf(player) < request.score()) throw Refusal(Msg::ERR_LogicErr);
    // Marked after both checks, so a chest asked for too early isn't used up.
    TakeOnce(player.data.mutable_rookiequestscorestatus(), request.score());
    Purse(player).Give(chest->value().objlist(), answer.mutable_awardlist());
    answer.set_score(request.score());
    // The whole status goes back, with the chest just taken in it, as it was marked above.
    proto::FromMap(proto::ToMap(player.data.rookiequestscorestatus()),
                   answer.mutable_rookiequestscorestatus());
}

}  // namespace server
