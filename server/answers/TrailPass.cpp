// The pass of the trial: medals earn its awards, the first of each row for everybody, the others
// for who has bought it.
#include "config/AwardsOf.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/quest_award.pb.h"
#include "proto/Daily.pb.h"
#include "proto/Maps.h"
#include "server/Answers.h"
#include "server/Purse.h"

namespace server {

// A row can be claimed twice: once for the free award, and again for the rest after the pass is
// bought. The list loopquest2moneyget keeps, by row id, how far the player has got.
ANSWER(LoopQuest2AwardGetR, LoopQuest2AwardGetA) {
    constexpr int32_t KTrailPass = 4;
    enum Claimed { None, Free, All };
    auto& pass = *player.data.mutable_loopquest2infolist();
    const auto row = config::CfgMgr::GetRecordById<Config::quest_award>(request.id());
    if (!row || row->type() != KTrailPass || pass.loopquest2money() < row->require_score())
        throw Refusal(Msg::ERR_LogicErr);
    const auto before = proto::EntryOf(std::as_const(pass).loopquest2moneyget(), row->id());
    // The values rise from None 0 to Free 1 to All 2, so had >= has refuses a repeat, yet lets a
    // buyer with Free stored come back.
    const int32_t had = before ? before->value() : None;
    const int32_t has = pass.loopquest2isbattlepass() == 1 ? All : Free;
    if (had >= has) throw Refusal(Msg::ERR_LogicErr);

    const auto awards = config::AwardsOf(*row);
    const auto paid = awards.begin() + 1;
    // None to Free gives [begin, begin + 1), None to All the whole list, Free to All [begin + 1,
    // end). The row must have at least one award, or paid would lie beyond the end.
    Purse(player).Give({had == None ? awards.begin() : paid, has == All ? awards.end() : paid},
                       answer.mutable_awardlist());
    proto::EntryFor(pass.mutable_loopquest2moneyget(), row->id())->set_value(has);
    answer.set_id(row->id());
    answer.set_loopquest2moneyget(has);
}

}  // namespace server
