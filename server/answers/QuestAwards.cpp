// What the points of quests open: the chests of day and week, and the levels of the two passes.
#include "config/QuestAwards.h"

#include "config/AwardsOf.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/quest_loop.pb.h"
#include "proto/Daily.pb.h"
#include "proto/Maps.h"
#include "server/Answers.h"
#include "server/Once.h"
#include "server/Purse.h"
#include "server/Quests.h"
#include "server/Weeks.h"

using config::CfgMgr;

namespace server {
namespace {

using Row = Config::quest_award::Record;

// Pays what quest points open. Need finds the row of an award and refuses an id whose type isn't
// the expected one, so a chest can't pass for a level of a pass. Chests go to OpenChest, which
// counts points from the claimed quests, and levels of either pass go to ClaimLevel, which
// compares medals and gives the part still owed. The handlers store the claim that ClaimLevel
// returns, so a refusal leaves the old one in place.
config::RecordRef<Row> Need(int32_t id, int32_t type) {
    auto row = CfgMgr::GetRecordById<Config::quest_award>(id);
    if (!row || row->type() != type) throw Refusal(Msg::ERR_LogicErr);
    return row;
}

void OpenChest(Player& player, const Row& chest, Purse::Told* told) {
    auto book = Quests(player).BookOf(chest.type());
    if (!book) throw Refusal(Msg::ERR_LogicErr);
    // The points aren't stored but summed from the quests whose award has been claimed in this
    // book. A quest that is finished but not claimed adds nothing, nor does one that has left the
    // table.
    int32_t score = 0;
    for (auto& got : book->get())
        if (const auto quest = CfgMgr::GetRecordById<Config::quest_loop>(got.key());
            quest && got.value())
            score += quest->score();
    if (score < chest.require_score()) throw Refusal(Msg::ERR_LoopQuestScoreNotEnought);
    // Marked only after the score has been checked, so a chest refused for too few points can
    // still be opened later.
    TakeOnce(book->mutable_scoreget(), chest.id());
    const int32_t day = DayFrom(player.info.createtime());
    Purse(player).Give(config::ChestContent(chest, player.info.level(), day), told);
}

// Of either pass. Gives what is claimed of the level now.
int32_t ClaimLevel(Player& player, const Row& level, int64_t medals, bool isBought, int32_t had,
                   Purse::Told* told) {
    const int32_t has = isBought ? config::All : config::Free;
    if (medals < level.require_score()) throw Refusal(Msg::ERR_ItemNotEnough);
    // This needs the claim states to grow from Nothing over Free to All. Whoever took the free
    // part and bought the pass afterwards has Free against All, and may come back for the rest.
    if (had >= has) throw Refusal(Msg::ERR_AwardReceived);
    const auto awards = config::AwardsOf(level);
    // The first award is the free one and those after it are for buyers, so a level needs at least
    // one award in its row.
    const auto paid = awards.begin() + 1;
    // With awards a, b and c, a first claim gives a without the pass and all three with it; a
    // claim after the free one gives b and c.
    Purse(player).Give(
        {had == config::Nothing ? awards.begin() : paid, has == config::All ? awards.end() : paid},
        told);
    return has;
}

}  // namespace

ANSWER(LoopQuestAwardGetR, LoopQuestAwardGetA) {
    const auto row = Need(request.id(), request.type());
    auto& pass = *player.data.mutable_loopquestinfolist();
    if (row->type() == config::BattlePass) {
        const int32_t claimed = ClaimLevel(
            player, *row, pass.loopquestmoney(), pass.loopquestisbattlepass() == 1,
            proto::ValueOf(pass.loopquestmoneyget(), row->id()), answer.mutable_awardlist());
        proto::EntryFor(pass.mutable_loopquestmoneyget(), row->id())->set_value(claimed);
        answer.set_loopquestmoneyget(claimed);
    } else {
        // Whatever isn't a level of the battle pass comes here, and OpenChest refuses a type that
        // has no book.
        OpenChest(player, *row, answer.mutable_awardlist());
    }
    answer.set_id(row->id());
    answer.set_type(row->type());
}

ANSWER(LoopQuest2AwardGetR, LoopQuest2AwardGetA) {
    // The request's own type isn't asked for: the row must be of the trail pass.
    const auto row = Need(request.id(), config::TrailPass);
    auto& pass = *player.data.mutable_loopquest2infolist();
    const int32_t claimed = ClaimLevel(
        player, *row, pass.loopquest2money(), pass.loopquest2isbattlepass() == 1,
        proto::ValueOf(pass.loopquest2moneyget(), row->id()), answer.mutable_awardlist());
    proto::EntryFor(pass.mutable_loopquest2moneyget(), row->id())->set_value(claimed);
    answer.set_id(row->id());
    answer.set_loopquest2moneyget(claimed);
}

}  // namespace server
