/*
 * Saves the replay of an arena duel, reports its result and takes the awards and the battle record
 * from the answer.
 */
#include "battle/director/modes/Arena.h"

#include "player/Ask.h"
#include "proto/Arena.pb.h"

namespace battle {

engine::RoutineOf<bool> Arena::Report() {
    SaveReplay();
    Msg::EndPVPBattleR wish;
    TellServer(wish);
    const auto end = co_await player::Answer<Msg::EndPVPBattleA>(wish);
    // Without an answer nothing is awarded.
    if (!end) co_return false;
    Award(end->awardlist());
    result.duel = std::make_shared<Msg::PVPBattleRecordDetail>(end->battlerecord());
    co_return true;
}

}  // namespace battle
