#pragma once

#include <cstdint>
#include <vector>

#include "battle/director/StatisticsUnit.h"
#include "player/Records.h"
#include "proto/Records.pb.h"

namespace Msg {
enum TBattleType : int;
class PVPBattleRecordDetail;
}  // namespace Msg

namespace battle {

enum class Outcome { Won, Lost, Draw };

Outcome OutcomeOf(int result);  // Msg::TPVPBattleResult

// All that result screens read of a fight, which may be gone by then. What a mode doesn't know
// stays as it is here.
struct FightResult {
    Msg::TBattleType mode{};
    Outcome outcome = Outcome::Lost;
    // The server decided at once, and the squad has never left the campaign.
    bool isDecidedByServer = false;
    int32_t copy = 0;                     // the stage, copy or floor that was fought
    std::vector<Msg::LootObject> awards;  // in the answer's order
    std::vector<StatisticsUnit> own, foes;

    int64_t godSkillDamage = 0;  // the campaign's boss
    int32_t multiple = 1;        // event copy: how often its awards were paid
    int32_t stars = 0;           // mythical copy
    int64_t damage = 0;          // of the whole squad: dragon, guild monster

    // ---- dragon
    int32_t dragonLevel = 1;  // one more for each layer beaten
    float dragonHealth = 1;   // what is left of the last layer, 0 to 1
    bool isNewRecord = false;

    // ---- arena, ladder
    player::Kept<Msg::PVPBattleRecordDetail> duel;
    int32_t maxRankChange = 0;  // places won on the best rank so far
    int32_t getRmb = 0;         // diamonds for them
};

}  // namespace battle
