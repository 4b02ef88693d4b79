// The arena: fights against rivals, who are always about as strong as the player.
#include "server/answers/Arena.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "config/tables/pvp_rank_award.pb.h"
#include "engine/core/Clock.h"
#include "engine/core/Lists.h"
#include "engine/core/Random.h"
#include "proto/Ranking.pb.h"
#include "server/Answers.h"
#include "server/Chores.h"
#include "server/Fights.h"
#include "server/LineUp.h"
#include "server/People.h"
#include "server/Prizes.h"
#include "server/Purse.h"
#include "server/Quests.h"
#include "server/Rivals.h"
#include "server/Standings.h"
#include "server/Unlocks.h"
#include "server/Weeks.h"

using config::LuaFunc;

namespace server {
namespace {

// Runs the arena on one kept record for each player, which holds his score, rank, tickets, count
// of fights, rivals and the end of the season. A fight passes NeedRival and BeginWithTeam and ends
// in Finish, either over two requests or within one. Finish takes the ticket, lets Settle change
// the standing, gives the prize, counts quests and draws new rivals. Attacks by rivals go through
// Settle alone, so they cost no ticket and give no prize.
constexpr int KRivals = 5;

bool IsFree(const Msg::GetPVPBattleInfoA& standing) {
    return standing.pvptimes() < LuaFunc::instance().KPVPBattleFreeTimes;
}

// Choose gets the old list as well, so its result is held apart until Assign overwrites that list.
void ChooseRivals(Player& player) {
    auto& shown = *arena(player).mutable_oppoplayerlist();
    const auto rivals = Rivals(player).Choose(KRivals, shown);
    shown.Assign(rivals.begin(), rivals.end());
}

// The result points into the shown list, which ChooseRivals replaces. Callers therefore keep a
// copy of the rival before they go on to Finish.
const Msg::PVPOpponentPlayer& NeedRival(Player& player, int64_t id) {
    NeedOpen(player, Msg::EGameFunction_Arena);
    auto& standing = arena(player);
    NeedTicket(player, IsFree(standing));
    for (auto& rival : standing.oppoplayerlist())
        if (rival.playerid() == id) return rival;
    throw Refusal(Msg::ERR_PlayerData);
}

// A result that is neither a win nor a loss leaves the score alone.
int32_t ScoreFor(Msg::TPVPBattleResult result) {
    return result == Msg::EPVPBattleResult_Win ? 12 : result == Msg::EPVPBattleResult_Lose ? -8 : 0;
}

// What a fight does to the player's standing, whoever began it.
Msg::PVPBattleRecordDetail Settle(Msg::GetPVPBattleInfoA& standing,
                                  Msg::PVPBattleRecordDetail record, int32_t rivalsScore) {
    const auto result = record.br().battleresult();
    // The score never falls below 0: with 5 points a loss gives max(-8, -5) = -5. The rival's side
    // of the record then shows +5, not +8.
    const int32_t change = std::max(ScoreFor(result), -standing.score());
    standing.set_score(standing.score() + change);
    standing.set_rank(ArenaPlaceFor(standing.score()));
    // A smaller rank is a better one, and 0 means that none has been reached yet, so it has to be
    // tested apart.
    if (standing.highestrank() == 0 || standing.rank() < standing.highestrank())
        standing.set_highestrank(standing.rank());
    record.mutable_br()->set_scorechangeself(change);
    record.mutable_br()->set_scorechangeoppo(-change);
    record.set_opposcore(rivalsScore - change);
    KeepRecord(record, standing.mutable_battlerecordlist());
    return record;
}

// Both ends of a fight tell the same.
template <class Answer>
void Finish(Player& player, Msg::PVPOpponentPlayer rival, int64_t battleID,
            Msg::TPVPBattleResult result, bool isSkipped, Answer& answer) {
    auto& standing = arena(player);
    // Asked before pvptimes goes up, so that the fight is judged by the same count as in
    // NeedRival. With three free fights, counts 0, 1 and 2 cost nothing and the fourth fight takes
    // a ticket.
    if (!IsFree(standing)) Purse(player).Take(Msg::EObject_PVPTicket, 1);
    standing.set_pvptimes(standing.pvptimes() + 1);
    const auto record =
        Settle(standing, RecordOf(rival, battleID, result, isSkipped), rival.score());

    const bool isWon = result == Msg::EPVPBattleResult_Win;
    GiveOneOfThree(player, Msg::EObject_NormalChip, isWon, answer.mutable_awardlist());
    Quests quests(player);
    quests.Did(Deed::ArenaFought);
    if (isWon) quests.Did(Deed::ArenaWon);
    // This passes on the new score itself, not the change, so it has to come after Settle.
    quests.Did(Deed::ArenaRated, {.count = standing.score()});
    auto& scores = LuaFunc::instance().KArenaActivityScore;
    quests.Did(Deed::ArenaPointsWon, {.count = engine::ShownAt(scores, result - 1)});
    // Must come before the list is copied into the answer, or the client would go on showing the
    // old rivals.
    ChooseRivals(player);

    *answer.mutable_battlerecord() = record;
    answer.set_score(standing.score());
    answer.set_rank(standing.rank());
    answer.set_highestrank(standing.highestrank());
    answer.set_pvpticket(standing.pvpticket());
    answer.set_pvptimes(standing.pvptimes());
    *answer.mutable_oppoplayerlist() = standing.oppoplayerlist();
}

}  // namespace

constexpr int64_t KBetweenAttacks = 4 * 3600;

// Now and then a rival tries the team that the player has left in the arena, but not between two
// seasons.
BEAT(SomebodyAttacks, KBetweenAttacks) {
    auto& standing = arena(player);
    const int64_t now = engine::Clock::UtcSeconds();
    // An end of 0, before the first season has been set, stops the attacks here as well.
    if (now >= standing.seasonendtimestamp()) return;
    // One attack for each span that has passed, oldest first. With three spans the records are
    // dated eight hours ago, four hours ago and now. The rank is asked again each round because
    // Settle may have changed it.
    for (; spans > 0 && standing.rank() > 0; --spans) {
        const auto rival = Rivals(player).Choose(1, {})[0];
        const bool isWon = engine::Random::Below(2) == 0;  // they are about equal
        auto record =
            RecordOf(rival, NewBattleId(),
                     isWon ? Msg::EPVPBattleResult_Win : Msg::EPVPBattleResult_Lose, false);
        record.mutable_br()->set_ischallenger(false);
        record.mutable_br()->set_timestamp(
            static_cast<int32_t>(now - (spans - 1) * KBetweenAttacks));
        Msg::NotifyPVPBattleRecord push;
        *push.mutable_battlerecord() = Settle(standing, record, rival.score());
        push.set_playerid(player.info.id());
        push.set_score(standing.score());
        push.set_rank(standing.rank());
        push.set_highestrank(standing.highestrank());
        player.Push(push);
    }
}

CHORE(EndTheSeason) {
    const int64_t now = engine::Clock::UtcSeconds();
    auto& standing = arena(player);
    if (now < standing.seasonendtimestamp()) return false;
    // An end of 0 means that no season has run yet, so there is nothing to award and only the
    // first end is set.
    if (standing.seasonendtimestamp())
        SendPrize<Config::pvp_rank_award>(player, standing.rank(), "DYNC_Season", "season_award");
    // Counted from the beginning of today and not from the old end: whoever was away for several
    // seasons gets one prize, and the new end lies ahead again. Score and rank carry over.
    standing.set_seasonendtimestamp(static_cast<int32_t>(BeginOfDay(now) + KWeek));
    return true;
}

// They grow with the player.
CHORE(LetRivalsGrow) {
    // The first rival's level stands for the whole list. As long as it matches what PersonOf gives
    // now, nothing is rewritten or pushed.
    auto& standing = arena(player);
    auto& rivals = *standing.mutable_oppoplayerlist();
    if (rivals.empty() || !IsOpen(player, Msg::EGameFunction_Arena) ||
        rivals[0].level() == PersonOf(player, rivals[0].playerid()).level)
        return false;
    for (auto& rival : rivals) PersonOf(player, rival.playerid()).WriteTo(rival);
    player.Push(standing);
    return true;
}

ANSWER(GetPVPBattleInfoR, GetPVPBattleInfoA) {
    auto& standing = arena(player);
    if (standing.oppoplayerlist().empty()) {  // his first visit
        // The first score has to stand before the rivals are drawn. A score that is already there,
        // say from an earlier list, is kept.
        if (standing.score() == 0) standing.set_score(KFirstArenaScore);
        ChooseRivals(player);
    }
    answer = standing;
}

ANSWER(GetPVPRankingR, GetPVPRankingA) {
    constexpr int KBest = 50;
    auto& standing = arena(player);
    const auto others = Standings::OfArena(player);
    for (int32_t rank = 1; rank <= KBest; ++rank) {
        auto& row = *answer.add_rankplayerlist();
        // The player takes the row of his own rank in place of whoever Standings has there. If his
        // rank is beyond 50 he is in no row, and only selfrank and selfscore tell where he stands.
        const bool isHimself = rank == standing.rank();
        (isHimself ? Self(player, KArenaTeam) : PersonOf(player, others.At(rank))).WriteTo(row);
        row.set_rank(rank);
        row.set_score(isHimself ? standing.score() : ArenaScoreAt(rank));
    }
    answer.set_selfrank(standing.rank());
    answer.set_selfscore(standing.score());
}

// The button names no price, so there is none.
ANSWER(RefreshPVPBattleOppoR, RefreshPVPBattleOppoA) {
    auto& standing = arena(player);
    standing.set_refreshtimes(standing.refreshtimes() + 1);
    ChooseRivals(player);
    *answer.mutable_oppoplayerlist() = standing.oppoplayerlist();
}

ANSWER(BuyPVPTicketR, BuyPVPTicketA) {
    // Multiplied in 64 bits, so that a huge count can't wrap round to a small price. Counts below
    // 1 are refused before the purse is touched.
    const int64_t price = int64_t{request.ticketnum()} * LuaFunc::instance().KPVPTicketVrmb;
    if (request.ticketnum() < 1) throw Refusal(Msg::ERR_LogicErr);
    Purse(player).Take(Msg::EObject_VRmb, price);
    arena(player).set_pvpticket(arena(player).pvpticket() + request.ticketnum());
    answer.set_ticketnum(request.ticketnum());
    answer.set_consumevrmb(static_cast<int32_t>(price));
}

ANSWER(StartPVPBattleR, StartPVPBattleA) {
    // Here the ticket is only asked for; Finish takes it when the fight is over.
    const auto rival = NeedRival(player, request.opponentplayerid());
    BeginWithTeam(player, Msg::EBattleType_PVP, rival.playerid(), request, answer);
    *answer.mutable_opponentinfo() = Rivals(player).LineUp(rival.playerid());
    answer.set_battleid(NewBattleId());
}

ANSWER(EndPVPBattleR, EndPVPBattleA) {
    // A result counts only for a fight that was begun against this same rival. NeedRival comes
    // before EndFight, so a refusal there leaves the fight as it was.
    NeedFight(player, Msg::EBattleType_PVP, request.opponentplayerid());
    const auto rival = NeedRival(player, request.opponentplayerid());
    EndFight(player);
    Finish(player, rival, request.battleid(), request.battleresult(), false, answer);
}

// Without a fight the stronger one wins.
ANSWER(PVPBattleDirectlyR, PVPBattleDirectlyA) {
    const auto rival = NeedRival(player, request.opponentplayerid());
    BeginWithTeam(player, Msg::EBattleType_PVP, rival.playerid(), request, answer);
    EndFight(player);
    const Rivals rivals(player);
    const bool isWon = rivals.IsWeaker(rival.playerid());
    // With a health of 1000, a win gives the player's team the pair 1000 and 500, and the rival's
    // team 500 and 1000. After a loss all four numbers are 1000. The pair is swapped between the
    // sides so that both tables agree.
    const double health = rivals.Health(), rest = isWon ? health / 2 : health;
    ShareAmong(player, request.formation(), health, rest, !isWon, answer.mutable_statisticsleft());
    ShareAmong(player, rivals.Team(), rest, health, isWon, answer.mutable_statisticsright());
    const auto result = isWon ? Msg::EPVPBattleResult_Win : Msg::EPVPBattleResult_Lose;
    Finish(player, rival, NewBattleId(), result, true, answer);
    answer.set_opponentplayerid(rival.playerid());
}

}  // namespace server
