/*
 * Takes a skill from full energy to its effects. PrepareSkillCast is reached by the unit's own
 * wish or through CastSkill; it picks the target, lets the unit blink if the skill says so, and
 * StartSkillAnimation then plays the clip. At the key frame OnSkillKeyFrame spends the energy and
 * either applies the effects or leaves them to the particles it sends off. _blinkTarget holds the
 * chosen one between those two moments. A cast can also end early through GiveUp or the timeout in
 * Step; both call SetCasting(false), as the normal end does.
 */
#include "battle/units/Casting.h"

#include <algorithm>

#include "battle/FightManager.h"
#include "battle/calc/TargetChoice.h"
#include "battle/units/HeroInit.h"
#include "config/tables/skill.pb.h"
#include "engine/audio/Audio.h"
#include "engine/core/Log.h"
#include "proto/Enums.pb.h"

namespace battle {

Casting::Casting(Hero& hero) : _hero(hero) {}
Casting::~Casting() = default;

void Casting::SetSkill(config::RecordRef<Config::skill_Record> record) {
    _record = std::move(record);
    _blinksBeforeCast =
        _record && std::ranges::find(_record->effect_type(), Msg::EEffectType_MoveToTargetBack) !=
                       _record->effect_type().end();
}

void Casting::PreloadSkillParticle() {
    // True if the cast particle is only a show: nothing flies that could bring the effects, so the
    // key frame must apply them.
    _executesEffectsAtKeyFrame =
        _hero.fight.flights.IsSimpleShow(_hero.body.Init().skillCastParticleName);
}

void Casting::ReloadSkill() {
    SetSkill(_hero.baseData->RecordSkill());
    PreloadSkillParticle();
    _hero.ScanTalentsAndStartPassives();
}

void Casting::SetCasting(bool casting) {
    _isCasting = casting;
    _timer = 0;
}

void Casting::Step() {
    constexpr float KTimeout = 5;
    if (!_isCasting) return;
    _timer += Steps::KStep;
    if (_timer < KTimeout) return;
    // Frees a unit whose clip never reached its key frame, since _isCasting keeps it from
    // attacking. The energy isn't spent here.
    engine::Log::Warning("the skill of {} never landed", _hero.body.Model().Name());
    _hero.body.EndSkill();
    SetCasting(false);
}

// ---- the wish

bool Casting::CanAct() const {
    return _hero.life.IsStanding() && !_hero.buffs.IsSilenced() && !_hero.buffs.IsHeld();
}

bool Casting::IsReady() const {
    return _record && _hero.energy.IsFull() && CanAct();
}

// The player may keep the skills of his own units to himself.
bool Casting::WantsToCast() const {
    // Only a player unit on his own side depends on the setting; all others cast as soon as they
    // are ready.
    return IsReady() &&
           (!_hero.IsPlayerUnit() || !_hero.IsOwn() || _hero.fight.HeroesAutoCastSkills());
}

bool Casting::CastSkill() {
    const auto target = _hero.targets.normalAttackTarget();
    // A tap may break into an attack, while the unit's own wish waits for Idle in
    // AttackSingleTarget.
    if (_isCasting || !IsReady() || !_hero.IsPlayerUnit() || !target || target->life.isDead() ||
        !(_hero.body.IsIdle() || _hero.body.IsAttacking()))
        return false;
    PrepareSkillCast();
    return true;
}

// Reads _record without a check, so callers must have asked IsReady or WantsToCast first.
void Casting::PrepareSkillCast() {
    if (!_hero.life.IsStanding()) return;
    if (_hero.IsPlayerUnit()) _hero.fight.freeze.OnHeroSkillFreezeStart(_hero);

    const Reach reach = ReachOf(*_record);
    const Heroes targets = _blinksBeforeCast ? GetSkillEffectTargets(_hero, reach)
                                             : GetSkillParticleTargets(_hero, reach);
    Hero* const first = targets.empty() ? nullptr : targets.front();
    _blinkTarget = _blinksBeforeCast ? first : nullptr;
    _hero.replay.BeginSkill(_blinkTarget.Get());
    if (_blinkTarget) {
        // Among waves it stays where it is, and strikes whom it fights.
        if (_hero.fight.WalksInWaves())
            _blinkTarget = _hero.targets.normalAttackTarget() ? _hero.targets.normalAttackTarget()
                                                              : GetNearestEnemy(_hero);
        // The clip waits in the callback until the blink is over; nothing below runs for a unit
        // that blinks.
        return _hero.walking.BlinkBehindTarget(first, [this] { StartSkillAnimation(); });
    }
    if (first && !_blinksBeforeCast) _hero.body.LookAt(first->body.Position());
    StartSkillAnimation();
}

// ---- its clip

// The role unit has one for each kind of armour.
std::string_view Casting::SkillAnimationName() const {
    if (!_hero.IsRole()) return "Skill";
    // These names are also in KRoleSkills of Body, by which IsSkill knows the state; a new one has
    // to be added there too.
    switch (_hero.baseData->ArmorID()) {
        case 1:
            return "TuCi";
        case 2:
            return "ZhenDi";
        case 5:
            return "HuiKan";
        default:
            return "Buff";
    }
}

void Casting::StartSkillAnimation() {
    // Much may have happened while it blinked.
    if (!CanAct()) return _hero.fight.freeze.StartSkillFreezeStuckCheck(0, _hero);
    SetCasting(true);
    const auto& sound = _hero.body.Init().skillActionSound;
    if (!sound.empty()) engine::Audio::Play(sound);
    if (_hero.body.IsIdle() || _hero.body.IsAttacking()) {
        _hero.body.StartSkill(SkillAnimationName());
        if (_hero.IsPlayerUnit())
            _hero.fight.flights.CreateParticle("其他粒子/主角技能触发蓄力", _hero, nullptr);
    }
    _hero.body.SetClipSpeed(1);
}

void Casting::GiveUp() {
    if (!_isCasting) return;
    _hero.body.EndSkill();
    SetCasting(false);
    _hero.fight.freeze.StartSkillFreezeStuckCheck(0, _hero);
}

void Casting::EndCastAnimation() {
    _hero.body.EndSkill();
    SetCasting(false);
    // A held unit stays an obstacle; EndControl gives it its agent back.
    if (!_hero.buffs.IsHeld()) _hero.walking.RestoreNavigationAgent();
}

void Casting::OnSkillChargeFrame() {
    for (auto& particle : _hero.body.Init().skillChargeParticleNames)
        _hero.fight.flights.CreateParticle(particle, _hero, nullptr, TParticleType::SkillCharge);
}

// ---- it lands

void Casting::OnSkillKeyFrame() {
    // Silenced, held or fallen on the way: the cast ends without effect, and the energy stays.
    if (!CanAct()) return EndCastAnimation();
    _hero.energy.SetCurPower(0);

    Hero* const foe = _hero.targets.normalAttackTarget();
    Heroes targets = _blinkTarget ? Heroes{_blinkTarget.Get()}
                                  : GetSkillParticleTargets(_hero, ReachOf(*_record));
    // The replay points at the foe when nobody was found, but targets itself stays empty, as the
    // choices below depend on it.
    const Heroes shown = targets.empty() && foe ? Heroes{foe} : targets;
    CreateSkillParticles(targets);
    Heroes hurtAtOnce;
    if (_executesEffectsAtKeyFrame)
        targets = hurtAtOnce = HitAtOnce();
    else if (targets.empty())  // what flies at nobody never lands
        _hero.fight.freeze.OnHeroSkillFreezeEnd(_hero);
    _hero.replay.SkillHits(_hero.body.Init().skillCastParticleName, shown, hurtAtOnce);
    // Not earlier, since HitAtOnce still strikes it.
    _blinkTarget = nullptr;

    for (auto target : targets)
        _hero.talents.TryTriggerTalentEffect(Msg::ETalentTriggerType_SelfSkill, 0, &_hero, target);
    if (_hero.IsOwn())
        _hero.fight.calc.trailBuff.TriggerOnSkillCast(_hero, _hero.targets.normalAttackTarget());
    EndCastAnimation();
}

void Casting::CreateSkillParticles(const Heroes& targets) {
    const auto& name = _hero.body.Init().skillCastParticleName;
    if (name.empty()) return;
    const auto create = [&](Hero* target) {
        _hero.fight.flights.CreateParticle(name, _hero, target, TParticleType::HeroSkill,
                                           _record->id());
    };
    // With nobody to aim at one particle is still made; three targets get three.
    if (targets.empty()) create(nullptr);
    for (auto target : targets) create(target);
}

Heroes Casting::HitAtOnce() {
    // Chosen by the effects, not by the particle, so they may differ from those the particles went
    // to.
    const Heroes targets =
        _blinkTarget ? Heroes{_blinkTarget.Get()} : GetSkillEffectTargets(_hero, ReachOf(*_record));
    _hero.fight.calc.ExecuteHeroSkillEffects(*_record, _hero, targets);
    const auto& name = _hero.body.Init().skillCastParticleName;
    if (!name.empty())
        for (auto target : targets) _hero.fight.flights.CreateHitParticle(name, _hero, *target);
    return targets;
}

}  // namespace battle
