/*
 * Binds names in a component's data to the fields of HeroInit: sounds, particles, sizes and range
 * allowances. The allowances end up in Figures::attackRadius. The charge particles go through a
 * setter, as their value is a list in one string.
 */
#include "battle/units/HeroInit.h"

#include <sstream>

namespace battle {

COMPONENT(HeroInit) {
    it.Has("normalAttackWindUpSound", &HeroInit::normalAttackWindUpSound);
    it.Has("normalAttackHitSound", &HeroInit::normalAttackHitSound);
    it.Has("skillActionSound", &HeroInit::skillActionSound);
    it.Has("skillChargeParticles", &HeroInit::SetSkillChargeParticles);
    it.Has("skillCastParticle", &HeroInit::skillCastParticleName);
    it.Has("halfWidth", &HeroInit::halfWidth);
    it.Has("mobSizeFactor", &HeroInit::mobSizeFactor);
    it.Has("eliteSizeFactor", &HeroInit::eliteSizeFactor);
    it.Has("bossSizeFactor", &HeroInit::bossSizeFactor);
    it.Has("mobRangeAllowance", &HeroInit::mobRangeAllowance);
    it.Has("eliteRangeAllowance", &HeroInit::eliteRangeAllowance);
    it.Has("bossRangeAllowance", &HeroInit::bossRangeAllowance);
}

void HeroInit::SetSkillChargeParticles(const std::string& names) {
    // Cleared first, so a second call replaces the list. Names are split at whitespace and can't
    // contain any: "a b" gives two.
    skillChargeParticleNames.clear();
    std::istringstream all(names);
    for (std::string name; all >> name;) skillChargeParticleNames.push_back(name);
}

}  // namespace battle
