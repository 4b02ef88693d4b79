#include "battle/units/Targets.h"

#include <array>
#include <limits>
#include <utility>

#include "battle/FightManager.h"

namespace battle {

bool Targets::IsInRange(const Hero& other) const {
    return glm::distance(_hero.body.Position(), other.body.Position()) - other.rangeAllowance <=
           _hero.figures.attackRadius();
}

bool Targets::IsSelectable(const Hero& hero) {
    return hero.life.IsStanding() && !hero.walking.isBlinking();
}

// ---- whom to walk to

// Both sides keep their lines until they meet.
Hero* Targets::Choose() const {
    if (hasMadeContact) return GetTargetByDistance();
    return _hero.talents.PrefersLowHealthTargets ? GetTargetLeastHp() : GetTargetByFormation();
}

// In its own lane first, then in the others: the front line of all lanes, then whoever is behind.
Hero* Targets::GetTargetByFormation() const {
    constexpr std::array<std::array<int32_t, 3>, 3> KLanes{{{3, 2, 1}, {1, 2, 3}, {2, 1, 3}}};
    constexpr int32_t KFront = 1, KAll = 0;
    for (int32_t line : {KFront, KAll})
        for (int32_t lane : KLanes[static_cast<size_t>(_hero.CurLocation % 3)])
            if (auto target = getTargetByRow(lane, line)) return target;
    return nullptr;
}

Hero* Targets::getTargetByRow(int32_t row, int32_t line) const {
    const int32_t first = line < 1 ? 1 : line, last = line < 1 ? 3 : line;
    for (int32_t at = first; at <= last; ++at)
        if (auto target = _hero.foes.At(row + 3 * (at - 1)); target && IsSelectable(*target))
            return target;
    return nullptr;
}

Hero* Targets::GetTargetByDistance(const Hero* exceptHero) const {
    Hero* nearest = nullptr;
    float least = 1000;
    for (auto foe : _hero.foes.Units()) {
        if (!IsSelectable(*foe) || foe == exceptHero) continue;
        const float distance = glm::distance(_hero.body.Position(), foe->body.Position());
        if (distance >= least) continue;
        least = distance;
        nearest = foe;
    }
    return nearest;
}

// Also one that blinks: it comes back.
Hero* Targets::GetTargetLeastHp() const {
    Hero* weakest = nullptr;
    for (auto foe : _hero.foes.Units())
        if (foe->life.IsStanding() &&
            (!weakest || foe->health.CurrentHp() < weakest->health.CurrentHp()))
            weakest = foe;
    return weakest;
}

// ---- each step

void Targets::FindTargetPathOrAttack() {
    if (_attack) return;
    if (!_path) {
        if (auto target = Choose(); target && _hero.walking.IsFree()) SetPathTarget(target);
        return;
    }
    if (!IsInRange(*_path)) return AvoidCrowd();
    if (!std::exchange(hasMadeContact, true)) _hero.walking.TakeBodyRadius();
    Face(*_path);
}

// Friends may stand all around a foe: whoever comes no nearer for a while looks for another one.
void Targets::AvoidCrowd() {
    constexpr float KNearer = 0.1f;
    constexpr int KPatience = 100;  // steps
    const float distance = glm::distance(_hero.body.Position(), _path->body.Position());
    if (distance < _nearest - KNearer) {
        _nearest = distance;
        _stepsBlocked = 0;
    }
    if (++_stepsBlocked < KPatience) return;
    _stepsBlocked = 0;
    const auto other = GetTargetByDistance(_path.Get());
    if (!other) return;
    _path = nullptr;
    SetPathTarget(other);
}

void Targets::FindTargetInRange(bool allowPathTarget) {
    if (_attack || !_hero.walking.IsFree()) return;
    const bool mayWalk = allowPathTarget && !_path && !_hero.walking.IsReturning();
    for (auto foe : _hero.foes.Units()) {
        if (!IsSelectable(*foe)) continue;
        if (IsInRange(*foe)) return Face(*foe);
        if (mayWalk) return SetPathTarget(foe);
    }
}

void Targets::Face(Hero& target) {
    _attack = &target;
    _path = nullptr;
    _hero.walking.StopMoving();
    if (!_hero.fight.battleStarted()) _hero.fight.SetBattleStarted(true);
}

void Targets::SetPathTarget(Hero* target) {
    if (_path) return;
    _path = target;
    _nearest = std::numeric_limits<float>::max();
    MoveTowardAggroTarget();
}

// To its very place: a friend who stands just before it would seem to stand on the goal, and nobody
// walks around those.
void Targets::MoveTowardAggroTarget() {
    if (_path && _hero.walking.IsFree()) _hero.walking.WalkTo(_path->body.Position());
}

// ---- when somebody leaves

void Targets::ClearAggroOnSelf() {
    for (auto foe : _hero.foes.Units()) foe->targets.DropTargetAndRetarget(_hero);
}

void Targets::DropTargetAndRetarget(const Hero& lostTarget) {
    if (_attack == &lostTarget) {
        _attack = nullptr;
        // Time stands still for its skill, which may hit others.
        if (_hero.fight.freeze.IsInSkillFreeze() && _hero.casting.isCasting()) return;
        _path = nullptr;
        if (_hero.life.IsStanding()) GoIdleAndLook();
    } else if (_path == &lostTarget) {
        _path = nullptr;
    }
}

void Targets::GoIdleAndLook() {
    FindTargetInRange(false);
    if (_attack) return;
    _hero.life.ResetAnimationToIdle(false);
    _hero.walking.RestoreNavigationAgent();
}

}  // namespace battle
