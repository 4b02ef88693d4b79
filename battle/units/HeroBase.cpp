/*
 * Ties a unit or pet to its fight and to both sides, and switches its body and replay notes when
 * time stops and resumes for its skill.
 */
#include "battle/units/HeroBase.h"

#include "battle/FightManager.h"

namespace battle {

// Members are built in the header's order: body can already use the fight and sides, but not
// replay or hat.
HeroBase::HeroBase(Side& side, const engine::Ref<engine::Node>& model)
    : fight(side.fight),
      own(side),
      foes(side.where == BattleSide::Left ? side.fight.right : side.fight.left),
      body(*this, model),
      replay(*this),
      hat(*this) {}

HeroBase::~HeroBase() = default;

BattleSide HeroBase::Where() const {
    return own.where;
}

void HeroBase::HeroSkillFreezeStart() {
    body.EnableOnlyForce(true);
    replay.FreezeStarts();
}

void HeroBase::HeroSkillFreezeEnd() {
    body.SetClipSpeed(1);
    body.EnableOnlyForce(false);
    replay.FreezeEnds();
}

}  // namespace battle
