#pragma once

#include <string>

#include "player/Records.h"

namespace Msg {
class FormationInfo;
class GuildBossStartA;
class GuildMonsterBattleBeginA;
class MythicalCopyBattleBeginA;
class PVPOpponentInfo;
class StartChallengeCopyA;
class StartEventCopyA;
class StartHuntingBossBattleA;
class StartLadderBattleA;
class StartPVPBattleA;
class StartTrailBattleA;
enum TBattleType : int;
}  // namespace Msg

namespace battle {

// A fight that the server has let begin, with what its answer brings. Each mode reads what it
// needs.
struct FightStart {
    Msg::TBattleType mode{};
    int32_t stage = 0;  // copy, floor, or the guild's monster
    // None where the mode keeps one of its own: trial and dragon.
    player::Kept<Msg::FormationInfo> formation;
    int32_t pet = 0;

    // ---- against players
    int64_t battleID = 0;
    player::Kept<Msg::PVPOpponentInfo> opponent;
    std::string replay;  // the file of a fight that is over and watched again

    int64_t foeHealth = 0;  // that the guild's monster still has
};

// What the server's answers mean:
//     if (end) CopyManager::instance().StartFight(StartOf(*end));
FightStart StartOf(const Msg::StartEventCopyA& answer);
FightStart StartOf(const Msg::StartChallengeCopyA& answer);
FightStart StartOf(const Msg::MythicalCopyBattleBeginA& answer);
FightStart StartOf(const Msg::StartTrailBattleA& answer);
FightStart StartOf(const Msg::StartPVPBattleA& answer);
FightStart StartOf(const Msg::StartLadderBattleA& answer);
FightStart StartOf(const Msg::GuildBossStartA& answer);
FightStart StartOf(const Msg::StartHuntingBossBattleA& answer);
FightStart StartOf(const Msg::GuildMonsterBattleBeginA& answer);

}  // namespace battle
