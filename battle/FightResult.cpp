/*
 * Maps a duel's result number to an Outcome; whatever is neither win nor loss is a draw.
 */
#include "battle/FightResult.h"

#include "proto/Enums.pb.h"

namespace battle {

Outcome OutcomeOf(int result) {
    return result == Msg::EPVPBattleResult_Win    ? Outcome::Won
           : result == Msg::EPVPBattleResult_Lose ? Outcome::Lost
                                                  : Outcome::Draw;
}

}  // namespace battle
