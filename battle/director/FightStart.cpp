/*
 * Translates the server's answers into the one FightStart that the director takes. The overload of
 * StartOf chosen by the answer's type settles the mode and which field counts as the stage.
 * WithTeam adds formation and pet, and Against puts the opponent on top of that; what an answer
 * doesn't bring keeps the defaults of FightStart.
 */
#include "battle/director/FightStart.h"

#include "player/Refill.h"
#include "proto/Arena.pb.h"
#include "proto/Copies.pb.h"
#include "proto/Guild.pb.h"
#include "proto/Records.pb.h"
#include "proto/Trail.pb.h"

namespace battle {

using player::Share;

namespace {

// Fits any message that has formation() and petid(); the messages need no common base.
template <class Answer>
FightStart WithTeam(Msg::TBattleType mode, int32_t stage, const Answer& answer) {
    return {.mode = mode,
            .stage = stage,
            .formation = Share(answer.formation()),
            .pet = answer.petid()};
}

template <class Answer>
FightStart Against(Msg::TBattleType mode, const Answer& answer) {
    // Stage 0, because the opponent and the battle's id describe such a fight.
    auto start = WithTeam(mode, 0, answer);
    start.battleID = answer.battleid();
    start.opponent = Share(answer.opponentinfo());
    return start;
}

}  // namespace

FightStart StartOf(const Msg::StartEventCopyA& answer) {
    return WithTeam(Msg::EBattleType_Event, answer.eventcopyid(), answer);
}

FightStart StartOf(const Msg::StartChallengeCopyA& answer) {
    return WithTeam(Msg::EBattleType_Challenge, answer.challengecopyid(), answer);
}

FightStart StartOf(const Msg::MythicalCopyBattleBeginA& answer) {
    return WithTeam(Msg::EBattleType_Mythical, answer.id(), answer);
}

// Trial and dragon have formations of their own, which the player state has taken.
FightStart StartOf(const Msg::StartTrailBattleA& answer) {
    // The formation stays empty, which tells StartFight to leave the player's current one as it
    // is.
    return {.mode = Msg::EBattleType_Trail, .stage = answer.stage()};
}

FightStart StartOf(const Msg::StartHuntingBossBattleA&) {
    return {.mode = Msg::EBattleType_HuntingBoss};
}

FightStart StartOf(const Msg::StartPVPBattleA& answer) {
    return Against(Msg::EBattleType_PVP, answer);
}

FightStart StartOf(const Msg::StartLadderBattleA& answer) {
    return Against(Msg::EBattleType_Ladder, answer);
}

FightStart StartOf(const Msg::GuildBossStartA& answer) {
    return WithTeam(Msg::EBattleType_GuildBoss, 0, answer);
}

FightStart StartOf(const Msg::GuildMonsterBattleBeginA& answer) {
    auto start = WithTeam(Msg::EBattleType_GuildMonster, answer.bossid(), answer);
    // The other starts leave this at 0.
    start.foeHealth = answer.curhp();
    return start;
}

}  // namespace battle
