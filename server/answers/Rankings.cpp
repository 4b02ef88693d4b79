// Who has come furthest in the campaign and in the tower, and who has the most power. When somebody
// reaches a milestone first, everybody gets its award.
#include "server/answers/Rankings.h"

#include <algorithm>

#include "config/AwardsOf.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "config/tables/rank_node.pb.h"
#include "server/Answers.h"
#include "server/Guilds.h"
#include "server/People.h"
#include "server/Purse.h"

using config::CfgMgr;

namespace server {
namespace {

// Builds the boards of campaign, tower and power, and the milestones that hang on them. RankingOf
// picks the best people for a board, Write turns them into rows of an answer, and Milestones holds
// the leaders against the nodes of rank_node. Tell joins both for one board, while the total
// answer takes only the leaders of each board. What a milestone needs is reached by anybody, but
// its award is claimed by each player for himself, and taken keeps those claims.
constexpr int KShown = 50, KLeaders = 3;

const Kept<Msg::HeroIdList> taken("rankings");  // ids of rank_node

// Stages aren't numbered one by one.
int64_t StageNumber(int32_t copyID) {
    // The number is the place in the table, counted from 1, so the third record gives 3 whatever
    // its id. An id that isn't in the table gives one more than the count of records.
    auto& stages = CfgMgr::GetTable<Config::copy>()->records();
    return std::ranges::find(stages, copyID, &Config::copy_Record::id) - stages.begin() + 1;
}

// Gives the campaign's stage as its id, not as its number. A board that is neither campaign nor
// tower counts as power.
int32_t ScoreOf(const Person& who, Msg::TRankingType board) {
    if (board == Msg::ERankingType_Copy) return who.copyID;
    if (board == Msg::ERankingType_Challenge) return who.challengeCopyID;
    return who.power;
}

Ranking RankingOf(Player& player, Msg::TRankingType board, int count) {
    // On the campaign board the player is placed by the number of his stage; on the other two his
    // plain score does.
    const auto own = board == Msg::ERankingType_Copy ? StageNumber(player.info.copy().copyid())
                                                     : ScoreOf(Self(player), board);
    const auto feat = board == Msg::ERankingType_Copy        ? Feat::Campaign
                      : board == Msg::ERankingType_Challenge ? Feat::Tower
                                                             : Feat::Power;
    return TheBest(player, count, own, own, feat);
}

bool IsTaken(Player& player, int32_t node) {
    return std::ranges::count(taken(player).heroidlist(), node) > 0;
}

// Those that somebody has reached.
std::vector<Msg::RankProgressInfo> Milestones(Player& player, Msg::TRankingType board) {
    std::vector<Msg::RankProgressInfo> reached;
    // Only the leaders are looked at: a node counts as reached once at least one of them has the
    // score for it.
    const auto best = RankingOf(player, board, KLeaders).best;
    for (auto& node : CfgMgr::GetTable<Config::rank_node>()->records()) {
        // A node's id holds its board and its index: 203 is index 3 of board 2.
        if (node.id() / 100 != board) continue;
        std::vector<const Person*> there;
        for (auto& row : best)
            if (ScoreOf(row.who, board) >= node.requirement()) there.push_back(&row.who);
        if (there.empty()) continue;
        // Nobody's arrival is noted, so the name shown is picked by the node's id among the
        // leaders who are there: for node 203 and two people, 203 % 2 is 1, the second. The same
        // leaders give the same name at each call. The list can't be empty here, or the remainder
        // would divide by zero.
        auto& first = *there[static_cast<size_t>(node.id()) % there.size()];
        auto& milestone = reached.emplace_back();
        milestone.set_index(node.id() % 100);
        milestone.set_firstplayerid(first.id);
        milestone.set_firstportrait(first.portrait);
        milestone.set_firstlevel(first.level);
        milestone.set_firstname(first.name);
        milestone.set_isreceiveaward(IsTaken(player, node.id()));
    }
    return reached;
}

// Chooses the field at compile time by the setters that the row type has. The order counts for a
// type with several of them, and a type with neither of the first two must have set_fighting.
template <class Row>
void SetScore(Row& row, int32_t score) {
    if constexpr (requires { row.set_copyid(score); })
        row.set_copyid(score);
    else if constexpr (requires { row.set_challengeid(score); })
        row.set_challengeid(score);
    else
        row.set_fighting(score);
}

// Adds to the rows that are already there. The score comes from the same ScoreOf that the
// milestones use, so a row and a milestone agree about a person.
template <class Row>
void Write(const Ranking& ranking, Msg::TRankingType board,
           google::protobuf::RepeatedPtrField<Row>* rows) {
    for (auto& ranked : ranking.best) {
        auto& row = *rows->Add();
        ranked.who.WriteTo(row);
        row.set_rank(ranked.rank);
        SetScore(row, ScoreOf(ranked.who, board));
    }
}

template <class Answer>
void Tell(Player& player, Msg::TRankingType board, Answer& answer) {
    const auto ranking = RankingOf(player, board, KShown);
    Write(ranking, board, answer.mutable_rankplayerlist());
    answer.set_selfrank(ranking.own);
    const auto milestones = Milestones(player, board);
    answer.mutable_rankprolist()->Assign(milestones.begin(), milestones.end());
}

}  // namespace

// While nobody has reached a milestone the list is empty and all_of is true, so no award waits.
bool HasRankingAward(Player& player, Msg::TRankingType board) {
    return !std::ranges::all_of(Milestones(player, board), &Msg::RankProgressInfo::isreceiveaward);
}

ANSWER(GetTotalRankingR, GetTotalRankingA) {
    auto leaders = [&](Msg::TRankingType board, auto* rows) {
        Write(RankingOf(player, board, KLeaders), board, rows);
    };
    leaders(Msg::ERankingType_Copy, answer.mutable_copyrankplayerlist());
    leaders(Msg::ERankingType_Challenge, answer.mutable_challengerankplayerlist());
    leaders(Msg::ERankingType_Fighting, answer.mutable_fightingrankplayerlist());
    // Guilds aren't cut to the leaders: each one goes in, in the order that AllGuilds gives.
    for (auto& guild : AllGuilds(player)) *answer.add_guildranklist() = guild;
    answer.set_iscopyrankingaward(HasRankingAward(player, Msg::ERankingType_Copy));
    answer.set_ischallengerankingaward(HasRankingAward(player, Msg::ERankingType_Challenge));
    answer.set_isfightingrankingaward(HasRankingAward(player, Msg::ERankingType_Fighting));
}

ANSWER(GetCopyRankingR, GetCopyRankingA) {
    Tell(player, Msg::ERankingType_Copy, answer);
}
ANSWER(GetChallengeRankingR, GetChallengeRankingA) {
    Tell(player, Msg::ERankingType_Challenge, answer);
}
ANSWER(GetFightingRankingR, GetFightingRankingA) {
    Tell(player, Msg::ERankingType_Fighting, answer);
}

ANSWER(RecieveRankingAwardR, RecieveRankingAwardA) {
    // Worked out anew rather than taken from what the client was shown, so an index that no leader
    // has reached is refused. The player's own score plays no part.
    const auto milestones = Milestones(player, request.ranktype());
    if (std::ranges::find(milestones, request.index(), &Msg::RankProgressInfo::index) ==
        milestones.end())
        throw Refusal(Msg::ERR_LogicErr);
    // The way back from the split in Milestones: board 2 and index 3 give 203.
    const int32_t id = request.ranktype() * 100 + request.index();
    if (IsTaken(player, id)) throw Refusal(Msg::ERR_AwardReceived);
    const auto awards = config::AwardsOf(*CfgMgr::NeedRecordById<Config::rank_node>(id));
    taken(player).add_heroidlist(id);
    // The answer holds a single award, so Give tells into a list of its own and the first entry is
    // sent. A node therefore needs at least one award.
    Purse::Told told;
    Purse(player).Give(awards, &told);
    answer.set_ranktype(request.ranktype());
    answer.set_index(request.index());
    *answer.mutable_award() = told.at(0);
}

}  // namespace server
