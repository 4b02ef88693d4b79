#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace battle {

// What a unit's model brings along, beside its figure. Set in the templates Hero/... and Pet/...
class HeroInit final : public engine::Component {
 public:
    // ---- sounds, empty for none
    std::string normalAttackWindUpSound, normalAttackHitSound, skillActionSound;
    // ---- effects of its skill
    void SetSkillChargeParticles(const std::string& names);  // with blanks between them
    std::vector<std::string> skillChargeParticleNames;
    std::string skillCastParticleName;

    float halfWidth = 1.2f;  // of its picture, from its foot to the side

    // ---- as a monster of each size: how large it is, and how much further it can be reached
    float mobSizeFactor = 1, eliteSizeFactor = 1.5f, bossSizeFactor = 2;
    float mobRangeAllowance = 0, eliteRangeAllowance = 0.5f, bossRangeAllowance = 1;
};

}  // namespace battle
