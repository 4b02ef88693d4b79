#pragma once

#include <cstdint>
#include <string>

namespace battle {

// What a unit has done in this fight, for its end.
struct Statistics {
    float totalDamageDealt = 0, normalAttackDamageDealt = 0, skillDamageDealt = 0;
    float totalHealingDone = 0, effectiveHealingDone = 0;
    float damageTaken = 0;
    float effectiveFightTimer = 0;  // battle seconds since the fight's first contact
    int32_t maxNormalAttackDamage = 0, maxSkillDamage = 0;

    float Dps() const {
        return effectiveFightTimer > 0 ? totalDamageDealt / effectiveFightTimer : 0;
    }
    // The two highest blows stay: whoever sets up a fight clears them.
    void ResetDamageStatistics() {
        *this = {.maxNormalAttackDamage = maxNormalAttackDamage, .maxSkillDamage = maxSkillDamage};
    }
};

// The same with who it was, when the unit is gone.
struct StatisticsRow {
    std::string image;
    int32_t level = 0, star = 0;
    Statistics done;
};

}  // namespace battle
