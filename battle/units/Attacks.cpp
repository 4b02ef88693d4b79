/*
 * Carries a normal attack from the wish to strike to the blow itself. AttackSingleTarget starts a
 * clip or a cast and turns the unit; the hit frame of the clip then launches particles or deals
 * melee damage, so nothing is hurt at the start. Step runs the timer that holds back the next
 * attack of a unit whose clips play at normal speed. Hit or miss is drawn once per target, through
 * DrawHit, before damage is applied or handed to something that flies.
 */
#include "battle/units/Attacks.h"

#include <cmath>

#include "battle/FightManager.h"
#include "battle/units/HeroInit.h"
#include "engine/audio/Audio.h"
#include "proto/Enums.pb.h"

namespace battle {

void Attacks::Step() {
    if (!_isAttackTimerRunning) return;
    _attackTimer += Steps::KStep;
    // The interval is read anew in each step, so a buff gained during the wait counts at once.
    if (_attackTimer < _hero.figures.normalAttackIntervalWithBuffs()) return;
    _attackTimer = 0;
    _isAttackTimerRunning = false;
}

void Attacks::AttackSingleTarget() {
    const auto target = _hero.targets.normalAttackTarget();
    if (!target || !_hero.life.IsStanding() || _hero.walking.isBlinking() ||
        _hero.casting.isCasting())
        return;
    // Forgetting the target makes later calls stop at the check above until another one is set.
    if (!_hero.targets.IsInRange(*target)) {
        _hero.targets.SetNormalAttackTarget(nullptr);
        _hero.walking.RestoreNavigationAgent();
        return;
    }
    // Mobs of the campaign never cast, and strike out of any movement.
    if (_hero.HeroType == THeroType::CopyMonster)
        StartNormalAttackAnimation();
    else if (_hero.body.IsIdle())
        _hero.casting.WantsToCast() ? _hero.casting.PrepareSkillCast()
                                    : StartNormalAttackAnimation();
    TurnToward(*target);
}

// Quick attacks follow one another as their clips end, slow ones wait for the interval.
void Attacks::StartNormalAttackAnimation() {
    if (!_hero.body.IsShown()) return;
    const float speed = _hero.figures.normalAttackAnimationSpeed();
    if (speed > 1) {
        _hero.body.SetClipSpeed(speed);
        runAttackAnimator();
    } else if (!_isAttackTimerRunning) {
        _hero.body.SetClipSpeed(1);
        runAttackAnimator();
        // Started with the clip, so the interval runs from start to start, not from the end of a
        // blow.
        _isAttackTimerRunning = true;
    }
}

void Attacks::runAttackAnimator() {
    constexpr int KRoleAttacks = 5;
    _hero.body.StartAttack(_hero.IsRole() ? 1 + _hero.fight.dice.Below(KRoleAttacks) : 0);
}

// The further it has to turn, the faster it does.
void Attacks::TurnToward(const Hero& target) {
    const auto way = target.body.Position() - _hero.body.Position();
    if (way.x == 0 && way.z == 0) return;
    const float yaw = glm::degrees(std::atan2(way.x, way.z));
    // The remainder takes the short way round: from yaw 10 to 350 it gives -20, not 340. The share
    // is then 2 * KStep, and the cap at 1 keeps the unit from turning past its target.
    const float turn = std::remainder(yaw - _hero.body.Yaw(), 360.f);
    const float share = std::min(Steps::KStep * std::abs(turn) / 10, 1.f);
    _hero.body.TurnTo(_hero.body.Yaw() + turn * share);
}

void Attacks::OnNormalAttackWindUpFrame() {
    const auto particle = _hero.figures.normalAttackWindUpParticleName();
    if (particle != "0") _hero.fight.flights.CreateParticle(particle, _hero, nullptr);
    const auto& sound = _hero.body.Init().normalAttackWindUpSound;
    if (!sound.empty()) engine::Audio::Play(sound);
}

void Attacks::OnNormalAttackHitFrame() {
    // A blow that is dropped here brings no energy and triggers no talent either.
    if (!_hero.life.IsStanding() || _hero.casting.isCasting() || _hero.body.IsInSkill() ||
        _hero.fight.fs == player::FightState::CampaignBossCloseUp)
        return;
    const auto target = _hero.targets.normalAttackTarget();
    const auto particle = _hero.figures.normalAttackParticleName();
    if (particle != "0")
        Shoot(particle, target);
    else if (target)
        DealMeleeNormalAttackDamage(*target);
    _hero.replay.EndAttack();
    _hero.talents.TryTriggerTalentEffect(Msg::ETalentTriggerType_SelfAttack, 0, &_hero, target);

    const auto& sound = _hero.body.Init().normalAttackHitSound;
    if (_hero.IsOwn() && !sound.empty()) engine::Audio::Play(sound);
    _hero.energy.Add(_hero.fight.AttackPowerUp());
    if (_hero.life.IsStanding()) _hero.body.EndAttack();
}

// At its target, and at others if a talent says so.
void Attacks::Shoot(const std::string& particle, Hero* target) {
    LaunchNormalAttackParticle(particle, target);
    if (!target) return;
    // A list of its own, from which each one drawn is erased, so nobody is drawn twice: of 4
    // others the first draw is below 4, the next below 3.
    auto others = _hero.foes.GetValidNormalAttackTargets(target);
    for (int left = _hero.talents.ExtraNormalAttackTargetCount; left > 0 && !others.empty();
         --left) {
        const auto other = others.begin() + _hero.fight.dice.Below(static_cast<int>(others.size()));
        LaunchNormalAttackParticle(particle, *other);
        others.erase(other);
    }
}

void Attacks::LaunchNormalAttackParticle(const std::string& name, Hero* target) {
    if (target) _hero.replay.AddAttackTarget(*target);
    const auto particle =
        _hero.fight.flights.CreateParticle(name, _hero, target, TParticleType::NormalAttack);
    if (!target) return;
    // Drawn at launch even if the blow lands later: a simple show deals its damage now, anything
    // that flies carries the result in willHit.
    const bool isHit = DrawHit(*target);
    if (_hero.fight.flights.IsSimpleShow(name))
        _hero.fight.calc.ApplyNormalAttackDamage(_hero, *target, isHit);
    else if (particle)
        particle->willHit = isHit;
}

void Attacks::DealMeleeNormalAttackDamage(Hero& target) {
    _hero.replay.AddAttackTarget(target);
    const bool isHit = DrawHit(target);
    if (isHit) _hero.body.Halt();
    _hero.fight.calc.ApplyNormalAttackDamage(_hero, target, isHit);
}

// With hit 0.95 and dodge 0.1 a draw up to 0.85 meets its target. Each call draws anew, so a blow
// must ask only once.
bool Attacks::DrawHit(const Hero& target) {
    return _hero.fight.dice.Unit() <=
           _hero.figures.hitWithBuffs() - target.figures.dodgeWithBuffs();
}

}  // namespace battle
