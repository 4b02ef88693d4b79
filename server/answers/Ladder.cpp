// The ladder: place by place against guards and rivals.
#include "server/answers/Ladder.h"

#include <algorithm>

#include "config/AwardsOf.h"
#include "config/LadderGuard.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "config/tables/ladder_achievement.pb.h"
#include "server/Answers.h"
#include "server/Fights.h"
#include "server/LineUp.h"
#include "server/Once.h"
#include "server/Purse.h"
#include "server/Rivals.h"
#include "server/Standings.h"
#include "server/Unlocks.h"
#include "server/answers/Arena.h"

using config::CfgMgr;
using config::LadderGuard;
using config::LuaFunc;

namespace server {
namespace {

// A player without a place counts as 5001, one behind the last.
constexpr int KOffers = 5, KBest = 3, KLastRank = 5000;
constexpr int KDiamondsForBest = 20;

// Who has none yet stands behind the last.
int32_t PlaceFor(int32_t rank) {
    return rank > 0 ? rank : KLastRank + 1;
}

// The last boss of the campaign who isn't stronger than the next one above him.
int32_t GuardOf(Player& player, int32_t rank) {
    // Walks up from the asked place to the next one that somebody holds, whose power the guard is
    // measured by. It needs such a place at or above the asked one.
    const auto others = Standings::OfLadder(player);
    while (others.At(rank) == 0) --rank;
    const int32_t power = PersonOf(player, others.At(rank)).power;
    // The first stage is taken in any case, so a weak rival still gets a guard. After that the
    // last fitting one in table order wins: with reference powers of 100, 200 and 300, a power of
    // 250 gives the second stage and 50 gives the first.
    int32_t guard = 0;
    const auto stages = CfgMgr::GetTable<Config::copy>();
    for (auto& stage : stages->records())
        if (guard == 0 || stage.reference_power() <= power) guard = stage.id();
    return guard;
}

// Who holds a place: the player, somebody else, or a guard.
Msg::PVPOpponentPlayer HolderOf(Player& player, int32_t rank) {
    // The holder's playerid carries either a player's id or a guard's; LadderGuard::Is tells them
    // apart later. Zero, for a player without a place, never matches here, since the asked ranks
    // start at one.
    Msg::PVPOpponentPlayer holder;
    if (rank == ladder(player).ladderrank())
        Self(player, KLadderTeam).WriteTo(holder);
    else if (const int64_t id = Standings::OfLadder(player).At(rank))
        PersonOf(player, id).WriteTo(holder);
    else
        holder.set_playerid(GuardOf(player, rank));
    holder.set_rank(rank);
    return holder;
}

// The next places above the player, some of them a good way up: by turns somebody's and a guard's,
// who hold none of the first.
void Offer(Player& player) {
    // Both lists are made anew, which ends the older offer: NeedHolder accepts only who is in the
    // current one.
    auto& standing = ladder(player);
    const int32_t own = PlaceFor(standing.ladderrank());
    standing.clear_infocurrent();
    standing.clear_inforank3();
    const auto others = Standings::OfLadder(player);
    int32_t rank = own;
    // Near the top there are fewer offers, as the loop ends once the first place has been offered.
    for (int i = 0; i < KOffers && rank > 1; ++i) {
        // Each step is a 25th of the player's own place, at least one. From 5001 that is 200, so
        // the first try is 4801; from 10 it is 9. The loop below then goes on up until the place
        // is held, for the even turns, or free, for the odd ones, but not into the first places.
        rank = std::max(1, rank - std::max(1, own / 25));
        while (rank > Standings::KFirstPlaces && (others.At(rank) != 0) != (i % 2 == 0)) --rank;
        *standing.add_infocurrent() = HolderOf(player, rank);
    }
    for (int32_t top = 1; top <= KBest; ++top) *standing.add_inforank3() = HolderOf(player, top);
}

// A guard whom an older offer doesn't name is found by his place, by the client, too.
int64_t IdOf(const Msg::PVPOpponentPlayer& holder) {
    return holder.playerid() ? holder.playerid()
                             : LuaFunc::instance().GetLadderGuard(holder.rank());
}

// One guard may hold several places.
const Msg::PVPOpponentPlayer& NeedHolder(Player& player, int64_t id, int64_t rank) {
    // The reference points into the current offer, which Offer clears. Both callers take a copy
    // for that reason.
    NeedOpen(player, Msg::EGameFunction_Ladder);
    auto& standing = ladder(player);
    // A free fight that is left stands in for a ticket. Nothing is paid here: PayForFight does
    // that once the fight is over.
    NeedTicket(player, standing.laddertimes() > 0);
    for (auto& holder : standing.infocurrent())
        if (IdOf(holder) == id && holder.rank() == rank) return holder;
    throw Refusal(Msg::ERR_PlayerData);
}

// Free fights go first, then tickets. NeedHolder has to come before, as it makes sure that one of
// them is there.
void PayForFight(Player& player) {
    auto& standing = ladder(player);
    if (standing.laddertimes() > 0)
        standing.set_laddertimes(standing.laddertimes() - 1);
    else
        Purse(player).Take(Msg::EObject_PVPTicket, 1);
}

// A new best place brings diamonds.
void Climb(Player& player, int32_t rank, Msg::EndLadderBattleA& answer) {
    auto& standing = ladder(player);
    // Smaller is better, and a player without a best place starts from 5001. Reaching 4801 first
    // is thus a gain of 200 places.
    const int32_t best = PlaceFor(standing.ladderrankmax());
    standing.set_ladderrank(rank);
    // The current place is already set by now, so regaining a lost place counts, but without
    // diamonds.
    if (rank >= best) return;
    standing.set_ladderrankmax(rank);
    player.info.set_vrmb(player.info.vrmb() + KDiamondsForBest);
    answer.set_maxrankchange(best - rank);
    answer.set_getrmb(KDiamondsForBest);
}

}  // namespace

ANSWER(GetLadderInfoR, GetLadderInfoA) {
    auto& standing = ladder(player);
    if (standing.infocurrent().empty()) {  // his first visit
        standing.set_laddertimes(LuaFunc::instance().KLadderBattleFreeTimes);
        Offer(player);
    }
    // Reputation and tickets are kept elsewhere and change there, so they are copied in before the
    // standing goes out whole.
    standing.set_ladderreputation(player.info.reputation());
    standing.set_laddertickets(arena(player).pvpticket());
    answer = standing;
}

ANSWER(GetLadderRank50R, GetLadderRank50A) {
    // Places that nobody holds are in the list, too, with the guards that HolderOf finds for them.
    for (int32_t rank = 1; rank <= 50; ++rank) *answer.add_inforank50() = HolderOf(player, rank);
}

ANSWER(StartLadderBattleR, StartLadderBattleA) {
    const auto holder = NeedHolder(player, request.opponentplayerid(), request.ladderrank());
    const int64_t id = IdOf(holder);
    // The place is stored as what the fight is about, and EndLadderBattleR reads it from there.
    BeginWithTeam(player, Msg::EBattleType_Ladder, holder.rank(), request, answer);
    // For a guard the id is all that is sent; for a player the whole line-up goes along.
    if (LadderGuard::Is(id))
        answer.mutable_opponentinfo()->set_id(id);
    else
        *answer.mutable_opponentinfo() = Rivals(player).LineUp(id);
    answer.set_ladderrank(holder.rank());
    answer.set_battleid(NewBattleId());
}

ANSWER(EndLadderBattleR, EndLadderBattleA) {
    // The place comes from the fight that was begun, not from the request, and is read before
    // EndFight.
    const int64_t rank = player.fight.what;
    NeedFight(player, Msg::EBattleType_Ladder, rank);
    // Every check stands before EndFight and the payment, so a refused request costs nothing.
    const auto holder = NeedHolder(player, request.opponentplayerid(), rank);
    EndFight(player);
    PayForFight(player);

    auto& standing = ladder(player);
    const bool isWon = request.battleresult() == Msg::EPVPBattleResult_Win;
    // Must be read before Climb changes the place; the record below needs the difference.
    const int32_t before = PlaceFor(standing.ladderrank());
    // A win never moves the player down: if he already stands higher than the one he beat, he
    // stays. A win at 4801 from 5001 takes him up by 200.
    const int32_t after = isWon ? std::min(before, holder.rank()) : before;
    if (isWon) Climb(player, after, answer);

    auto record =
        RecordOf(holder, request.battleid(), request.battleresult(), request.isjumpbattle());
    const int64_t id = IdOf(holder);
    // Looked up after Climb, so a rival's place is the one he has once the player has moved. A
    // guard keeps his, which makes his change zero.
    const int32_t his =
        LadderGuard::Is(id) ? holder.rank() : Standings::OfLadder(player).PlaceOf(id);
    record.mutable_br()->set_opponentplayerid(id);
    record.mutable_br()->set_scorechangeself(before - after);
    // Positive means up: a rival who goes from 100 to 101 gets -1.
    record.mutable_br()->set_scorechangeoppo(holder.rank() - his);
    record.set_opposcore(his);
    KeepRecord(record, standing.mutable_ladderbattlerecordlist());

    GiveOneOfThree(player, Msg::EObject_Reputation, isWon, answer.mutable_awardlist());
    // Only now, as the offer depends on the new place and replaces the list that the holder came
    // from. The answer below copies the new lists.
    Offer(player);

    *answer.mutable_battlerecord() = record;
    answer.set_ladderrank(standing.ladderrank());
    answer.set_ladderrankmax(standing.ladderrankmax());
    answer.set_laddertimes(standing.laddertimes());
    answer.set_laddertickets(arena(player).pvpticket());
    *answer.mutable_oppoplayerlist() = standing.infocurrent();
    *answer.mutable_inforank3() = standing.inforank3();
}

ANSWER(GetLadderAchievementsR, GetLadderAchievementsA) {
    const auto milestone =
        CfgMgr::GetRecordById<Config::ladder_achievement>(request.achievementid());
    auto& standing = ladder(player);
    // The best place counts and not the current one, so a later fall costs no milestone. For a
    // required rank of 100, a best of 80 is enough and 150 isn't; zero means that he never had a
    // place.
    if (!milestone || standing.ladderrankmax() == 0 ||
        standing.ladderrankmax() > milestone->req_rank())
        throw Refusal(Msg::ERR_LogicErr);
    // Noted as taken before anything is given.
    TakeOnce(standing.mutable_ladderachievement(), request.achievementid());
    Purse(player).Give(config::AwardsOf(*milestone), answer.mutable_awardlist());
    answer.set_achievementid(request.achievementid());
}

}  // namespace server
