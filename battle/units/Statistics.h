#pragma once

#include <cstdint>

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

}  // namespace battle
