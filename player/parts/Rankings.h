#pragma once

#include "engine/core/Routine.h"
#include "player/Records.h"

namespace player {

// The boards on which players are ranked, by Msg::TRankingType, and the awards for what somebody
// has reached there first.
class Rankings {
 public:
    // The three boards of players differ only in what they call a score: all are kept as the one of
    // power, and so are their rows.
    using Board = Msg::GetFightingRankingA;
    Records<int32_t, Board> Boards;       // as the server told them last
    Kept<Msg::GetTotalRankingA> Leaders;  // of all boards
    Kept<Msg::GuildRankA> GuildBoard;
    bool IsCopyRankingAward = false, IsChallengeRankingAward = false,
         IsFightingRankingAward = false;  // an award waits

    void Fill(const Msg::GetPlayerDataA& msg);  // at each login

    // False when no answer came.
    engine::RoutineOf<bool> AskForLeaders();
    engine::RoutineOf<bool> AskForBoard(int32_t board);
    // Takes the award of a milestone, as the table rank_node counts them on their board.
    engine::RoutineOf<bool> Claim(int32_t board, int32_t index);

    // The first of a board of players, as the hall shows them.
    Board LeadersOf(int32_t board) const;
    bool HasAward(int32_t board) const;
    bool CheckRankingAward() const;

    void SetLeaders(const Msg::GetTotalRankingA& msg);
    void SetClaimed();  // what was asked for last

 private:
    int32_t _claimedBoard = 0, _claimedIndex = 0;
};

}  // namespace player
