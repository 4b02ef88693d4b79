#include "battle/flow/SkillFreeze.h"

#include "battle/FightManager.h"

namespace battle {

void SkillFreeze::OnHeroSkillFreezeStart(HeroBase&) {}
void SkillFreeze::OnHeroSkillFreezeEnd(HeroBase&) {}
void SkillFreeze::StartSkillFreezeStuckCheck(float, HeroBase&) {}

void SkillFreeze::ClearSkillFreezeData() {
    _castingUnits.clear();
    _fight.pace.SetTimeScale();
}

}  // namespace battle
