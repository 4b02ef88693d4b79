/*
 * Fetches the ranking boards, keeps the latest answers and tracks which of them hold an award to
 * claim. The asking routines send a request and tell only whether an answer came; the handlers at
 * the end store its content in the shared Rankings of PlayerData. A claim runs over both halves:
 * Claim remembers the board and milestone, and SetClaimed uses them once the award has been
 * accepted. The flags for waiting awards are set at login, refreshed with the leaders and cleared
 * after the last milestone of a board.
 */
#include "player/parts/Rankings.h"

#include <algorithm>

#include "player/Ask.h"
#include "player/Change.h"
#include "player/Pushes.h"
#include "player/parts/Bag.h"
#include "player/parts/Unlocks.h"
#include "proto/Guild.pb.h"
#include "proto/PlayerData.pb.h"
#include "proto/Ranking.pb.h"

using engine::RoutineOf;

namespace player {
namespace {

// The answer is turned into a Board by way of its bytes, which works only while the messages agree
// in field numbers and wire types. A change to one of them in the protocol has to be matched in
// the others. Each answer becomes a new object that replaces the board kept before.
template <class Answered>
void Keep(int32_t board, const Answered& answer) {
    auto kept = std::make_shared<Rankings::Board>();
    kept->ParseFromString(answer.SerializeAsString());
    PlayerData::instance().rankings->Boards.Set(board, kept);
}

// Where it stands that an award of this board waits; nowhere for a board without awards.
bool Rankings::*AwardFlag(int32_t board) {
    switch (board) {
        case Msg::ERankingType_Copy:
            return &Rankings::IsCopyRankingAward;
        case Msg::ERankingType_Challenge:
            return &Rankings::IsChallengeRankingAward;
        case Msg::ERankingType_Fighting:
            return &Rankings::IsFightingRankingAward;
        default:
            return nullptr;
    }
}

}  // namespace

void Rankings::Fill(const Msg::GetPlayerDataA& msg) {
    IsCopyRankingAward = msg.iscopyrankingaward();
    IsChallengeRankingAward = msg.ischallengerankingaward();
    IsFightingRankingAward = msg.isfightingrankingaward();
}

// ---------------------------------------------------------------- what is asked

RoutineOf<bool> Rankings::AskForLeaders() {
    auto end = co_await Answer<Msg::GetTotalRankingA>(Msg::GetTotalRankingR());
    co_return static_cast<bool>(end);
}

// True says only that an answer came. The rows have to be read from Boards, or from GuildBoard for
// the guilds. An unknown board sends nothing and gives false.
RoutineOf<bool> Rankings::AskForBoard(int32_t board) {
    switch (board) {
        case Msg::ERankingType_Copy:
            co_return bool(co_await Answer<Msg::GetCopyRankingA>(Msg::GetCopyRankingR()));
        case Msg::ERankingType_Challenge:
            co_return bool(co_await Answer<Msg::GetChallengeRankingA>(Msg::GetChallengeRankingR()));
        case Msg::ERankingType_Fighting:
            co_return bool(co_await Answer<Msg::GetFightingRankingA>(Msg::GetFightingRankingR()));
        case Msg::ERankingType_Guild:
            co_return bool(co_await Answer<Msg::GuildRankA>(Msg::GuildRankR()));
        default:
            co_return false;
    }
}

RoutineOf<bool> Rankings::Claim(int32_t board, int32_t index) {
    Msg::RecieveRankingAwardR wish;
    wish.set_ranktype(static_cast<Msg::TRankingType>(board));
    wish.set_index(index);
    Answer<Msg::RecieveRankingAwardA> answer(wish);
    // This has to come before the two fields are written. Otherwise a second claim would overwrite
    // what the first one waits for, and SetClaimed would mark the wrong milestone.
    if (answer.await_ready()) co_return false;  // not sent: another claim waits
    // Set before the wait, because the handler of the answer calls SetClaimed, which reads both.
    _claimedBoard = board;
    _claimedIndex = index;
    auto end = co_await answer;
    co_return static_cast<bool>(end);
}

// ---------------------------------------------------------------- what they show

Rankings::Board Rankings::LeadersOf(int32_t board) const {
    Board leaders;
    // Generic because the three lists have different row types; each row is copied through its
    // bytes, as in Keep.
    auto take = [&leaders](auto& rows) {
        for (auto& row : rows)
            leaders.add_rankplayerlist()->ParseFromString(row.SerializeAsString());
    };
    // Before the first answer with leaders there is nothing to copy, and the caller gets an empty
    // board.
    if (!Leaders) return leaders;
    if (board == Msg::ERankingType_Copy) take(Leaders->copyrankplayerlist());
    if (board == Msg::ERankingType_Challenge) take(Leaders->challengerankplayerlist());
    if (board == Msg::ERankingType_Fighting) take(Leaders->fightingrankplayerlist());
    return leaders;
}

// That of the guilds has no awards, only a mark that the server sets.
bool Rankings::HasAward(int32_t board) const {
    if (board == Msg::ERankingType_Guild) return Leaders && Leaders->isguildranklistaward();
    const auto flag = AwardFlag(board);
    // The null test has to come first: a board without awards has no member to read.
    return flag && this->*flag;
}

// The mark of the guild board does not count here, only the three flags, and those only once the
// ranking is unlocked.
bool Rankings::CheckRankingAward() const {
    return PlayerData::instance().unlocks->IsGameFunctionEnable(Msg::EGameFunction_Ranking) &&
           (IsCopyRankingAward || IsChallengeRankingAward || IsFightingRankingAward);
}

void Rankings::SetLeaders(const Msg::GetTotalRankingA& msg) {
    Leaders = std::make_shared<Msg::GetTotalRankingA>(msg);
    IsCopyRankingAward = msg.iscopyrankingaward();
    IsChallengeRankingAward = msg.ischallengerankingaward();
    IsFightingRankingAward = msg.isfightingrankingaward();
}

// Marks the remembered milestone on the kept board. If that board was never fetched, nothing
// changes and its flag stays up until the server sends the flags again.
void Rankings::SetClaimed() {
    const auto board = Boards.Get(_claimedBoard);
    if (!board) return;
    auto& milestones = *Change(board).mutable_rankprolist();
    for (auto& milestone : milestones)
        if (milestone.index() == _claimedIndex) milestone.set_isreceiveaward(true);
    // The flag falls only when no milestone is left unclaimed. With three milestones and two of
    // them claimed, it stays up.
    if (!std::ranges::all_of(milestones, &Msg::RankProgressInfo::isreceiveaward)) return;
    if (const auto flag = AwardFlag(_claimedBoard)) this->*flag = false;
}

// ---------------------------------------------------------------- what the server tells

ACCEPTED(GetTotalRankingA) {
    PlayerData::instance().rankings->SetLeaders(msg);
}

ACCEPTED(GetCopyRankingA) {
    Keep(Msg::ERankingType_Copy, msg);
}

ACCEPTED(GetChallengeRankingA) {
    Keep(Msg::ERankingType_Challenge, msg);
}

ACCEPTED(GetFightingRankingA) {
    Keep(Msg::ERankingType_Fighting, msg);
}

// The guild board keeps its own message type and field, so Boards has no entry for it.
ACCEPTED(GuildRankA) {
    PlayerData::instance().rankings->GuildBoard = std::make_shared<Msg::GuildRankA>(msg);
}

ACCEPTED(RecieveRankingAwardA) {
    auto& player = PlayerData::instance();
    player.bag->GainObject(msg.award(), Msg::EObjectSourceType_RankingAward, true);
    player.rankings->SetClaimed();
}

}  // namespace player
