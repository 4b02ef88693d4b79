// The tower: floor after floor, each as a fight, or at once for a team that is far stronger.
#include "config/AwardsOf.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/challenge_copy.pb.h"
#include "config/tables/challenge_extra_award.pb.h"
#include "config/tables/monsters.pb.h"
#include "proto/Copies.pb.h"
#include "server/Answers.h"
#include "server/Fights.h"
#include "server/Once.h"
#include "server/Power.h"
#include "server/Purse.h"
#include "server/Quests.h"
#include "server/Unlocks.h"

using config::AwardsOf;
using config::CfgMgr;

namespace server {
namespace {

// Only the current floor can be fought; behind the last one there is none.
auto NeedFloor(const Player& player, int32_t floor) {
    // Both ways through the tower, and the end of a fight, pass through here. The returned record
    // stays that of the floor asked for, also after the player has moved on.
    NeedOpen(player, Msg::EGameFunction_Challenge);
    auto record = CfgMgr::GetRecordById<Config::challenge_copy>(floor);
    if (!record || floor != player.info.challengecopyid()) throw Refusal(Msg::ERR_ChallengeCopyID);
    return record;
}

// The client offers it to teams that are half as strong again, and rounds otherwise.
void NeedFarStronger(const Player& player, const Msg::FormationInfo& team,
                     const Config::challenge_copy::Record& floor) {
    constexpr double KFarStronger = 1.5, KRounding = 1.001;
    // For a reference power of 1000 the team must exceed 1500 after rounding. A power of 1499
    // gives 1500.499 and passes, while 1498 gives 1499.498 and is refused.
    if (PowerOf(player, team) * KRounding <= floor.reference_power() * KFarStronger)
        throw Refusal(Msg::ERR_PrLack);
}

// The team has done the damage that the floor's enemies could take.
void TellFigures(const Player& player, const Config::challenge_copy::Record& floor,
                 const Msg::FormationInfo& team, Msg::ChallengeCopyDirectlyA& answer) {
    double damage = 0;
    // Ids and levels are two lists that belong together by index, so a floor needs a level for
    // each of its enemies.
    for (int i = 0; i < floor.boss_id_size(); ++i) {
        const auto boss = CfgMgr::NeedRecordById<Config::monsters>(floor.boss_id(i));
        // The health grows evenly with the level: a base of 1000 and 50 for each level make 2000
        // at level 20.
        const double health = boss->hp_base() + boss->hp_up() * floor.boss_level(i);
        auto& figures = *answer.add_monsterstatistics();
        figures.set_herotype(Msg::EBattleHeroType_Monster);
        figures.set_staticid(boss->id());
        figures.set_suffer(static_cast<int32_t>(health));
        figures.set_isdead(true);
        damage += health;
    }
    // The sum of all the enemies' health is shared out among the team, so that both sides of the
    // figures agree.
    ShareAmong(player, team, damage, 0, false, answer.mutable_playerstatistics());
}

}  // namespace

ANSWER(StartChallengeCopyR, StartChallengeCopyA) {
    const int32_t floor = request.challengecopyid();
    // Called for its refusals alone. The player's floor doesn't change until the fight is reported
    // as won.
    NeedFloor(player, floor);
    BeginWithTeam(player, Msg::EBattleType_Challenge, floor, request, answer);
    answer.set_challengecopyid(floor);
}

ANSWER(EndChallengeCopyR, EndChallengeCopyA) {
    auto& info = player.info;
    // The report must belong to a fight that was begun on this very floor. NeedFloor then makes
    // sure that it is still the current one.
    NeedFight(player, Msg::EBattleType_Challenge, request.challengecopyid());
    const auto floor = NeedFloor(player, request.challengecopyid());
    // The fight is over before the awards are given, so one fight can't be reported twice.
    EndFight(player);
    if (request.ispass()) {
        Purse(player).Give(AwardsOf(*floor), answer.mutable_awardlist());
        // After the last floor this number has no record, and NeedFloor refuses from then on.
        info.set_challengecopyid(floor->id() + 1);
    } else {
        info.set_challengefailedtimes(info.challengefailedtimes() + 1);
    }
    // Counts for the quest whether the fight was won or lost.
    Quests(player).Did(Deed::TowerFought);
    answer.set_ispass(request.ispass());
    answer.set_challengecopyid(info.challengecopyid());
    answer.set_failedtimes(info.challengefailedtimes());
}

ANSWER(ChallengeCopyDirectlyR, ChallengeCopyDirectlyA) {
    const auto floor = NeedFloor(player, request.challengecopyid());
    NeedFarStronger(player, request.formation(), *floor);
    // Begun and ended at once, so the team goes through the same start as in a real fight. There
    // is no report from the client to wait for.
    BeginWithTeam(player, Msg::EBattleType_Challenge, floor->id(), request, answer);
    EndFight(player);
    Purse(player).Give(AwardsOf(*floor), answer.mutable_awardlist());
    player.info.set_challengecopyid(floor->id() + 1);
    Quests(player).Did(Deed::TowerFought);
    // Uses the record from the start of the method, so it tells of the floor just beaten although
    // the player already stands on the next.
    TellFigures(player, *floor, request.formation(), answer);
    answer.set_result(Msg::EPVPBattleResult_Win);
    answer.set_challengecopyid(player.info.challengecopyid());
}

ANSWER(ReceiveChallengeExtraAwardR, ReceiveChallengeExtraAwardA) {
    const auto milestone = CfgMgr::GetRecordById<Config::challenge_extra_award>(request.awardid());
    // The player's number is that of the floor he has yet to beat. A milestone on floor 20 is
    // therefore reached when he stands on 21.
    if (!milestone || milestone->copy_id() >= player.info.challengecopyid())
        throw Refusal(Msg::ERR_ChallengeCopyID);
    TakeOnce(player.data.mutable_challengeextraawardidreceived(), request.awardid());
    Purse(player).Give(AwardsOf(*milestone), answer.mutable_awardlist());
    answer.set_awardid(request.awardid());
}

}  // namespace server
