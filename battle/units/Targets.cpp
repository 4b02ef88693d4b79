#include "battle/units/Targets.h"

#include "battle/sides/Side.h"
#include "battle/units/Hero.h"

namespace battle {

void Targets::SetPathTarget(Hero* target) {
    if (!_path) _path = target;
}

bool Targets::IsInRange(const Hero& other) const {
    return glm::distance(_hero.body.Position(), other.body.Position()) - other.rangeAllowance <=
           _hero.figures.attackRadius();
}

bool Targets::IsSelectable(const Hero& hero) {
    return hero.life.IsStanding() && !hero.walking.isBlinking();
}

void Targets::FindTargetPathOrAttack() {}
void Targets::FindTargetInRange(bool) {}
void Targets::MoveTowardAggroTarget() {}

void Targets::ClearAggroOnSelf() {
    for (auto foe : _hero.foes.Units()) foe->targets.DropTargetAndRetarget(_hero);
}

void Targets::DropTargetAndRetarget(const Hero& lostTarget) {
    if (_attack == &lostTarget) _attack = nullptr;
    if (_path == &lostTarget) _path = nullptr;
}

}  // namespace battle
