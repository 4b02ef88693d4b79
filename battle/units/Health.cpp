/*
 * Applies blows and healing to a unit's health and takes it through falling, feigned death and
 * return. A blow passes shields and sharing in TakeDamage, then TakeActualDamage lowers the
 * health, tells talents and books statistics. At 0 it leads to Die, which tells the death talents
 * before deciding whether the unit really falls, since one of them may call Revive. The dying,
 * dead and feigning flags in life steer all this, so the order in which they are set matters.
 */
#include "battle/units/Health.h"

#include <algorithm>
#include <limits>

#include "battle/FightManager.h"
#include "engine/core/Log.h"
#include "proto/Enums.pb.h"

namespace battle {

using engine::Ref;
using engine::Routine;

namespace {

// The guild's monster also takes what is still in the air: its damage is told two seconds later.
bool IsTooLate(const FightManager& fight) {
    return fight.IsBattleEnd() &&
           fight.fs != player::FightState{Msg::EBattleType_GuildMonster, player::FightPhase::Over};
}

}  // namespace

float Health::CurrentHpPct() const {
    // The maximum is computed anew and may have shrunk below the health, so the share can pass 1:
    // 900 of 800 gives 1.125.
    const float most = _hero.figures.MaxHp();
    return most > 0 ? _health / most : 0;
}

void Health::SetCurrentHp(float health) {
    // Taken as it is: TakeActualDamage keeps it from falling below 0, RestoreHealth from passing
    // the maximum.
    _health = health;
    _hero.hat.SetHpSliderValue(CurrentHpPct());
}

// ---- blows

bool Health::CanBeHurt() const {
    return _hero.life.IsStanding() && !_hero.life.isDying();
}

void Health::TakeDamage(const Blow& blow) {
    if (IsTooLate(_hero.fight) || !CanBeHurt()) return;
    // Shields come before sharing: of 100 with 30 absorbed, 70 are left to share. If shields take
    // it all, the unit neither recoils nor gains energy.
    const Blow passing = blow.With(PassShields(blow));
    if (passing.amount > 0)
        TakeActualDamage(passing.With(_hero.buffs.getDamagePassShareBuff(passing)));
}

float Health::PassShields(const Blow& blow) {
    const float passing = _hero.buffs.getDamagePassShield(blow.amount);
    if (passing < blow.amount) {
        const float absorbed = blow.amount - passing;
        _hero.hat.SetHitInfo(HitInfo::ShieldAbsorbed, absorbed);
        // The absorbed part counts as damage too. What gets through is counted later, in
        // TakeActualDamage.
        Count(blow.With(absorbed));
    }
    return passing;
}

void Health::TakeActualDamage(const Blow& blow) {
    // Callers may come here without TakeDamage, so the check is made again. An amount of 0 passes:
    // it costs no health but still gives energy.
    if (blow.amount < 0 || !CanBeHurt()) return;
    const bool isIceOrStone =
        _hero.buffs.getBuffStatus(Msg::EBuffStatus_Frozen | Msg::EBuffStatus_Stone);
    if (!_hero.IsOwn() && !isIceOrStone) _hero.body.ShowHitFlash();
    if (blow.type != TDamageType::BUFF) _hero.body.Recoil();

    // Lowered before anyone is told, as TellOfLoss reads the new share. With 50 left, a blow of 80
    // leaves 0 and leads to FallTo.
    SetCurrentHp(std::max(_health - blow.amount, 0.f));
    _hero.energy.Add(_hero.fight.BeHitPowerUp());
    _hero.hat.SetHitInfo(blow.Kind(), blow.amount, blow.isGodSkill, blow.isDelayed);

    _health > 0 ? TellOfLoss(blow) : FallTo(blow);
    // Booked from the blow, not from the health, so a talent that has just healed or revived the
    // unit doesn't distort it.
    Count(blow);
    NoteRecord(blow);
    if (blow.isGodSkill) _hero.fight.calc.godSkillDamage += blow.amount;
}

// What it tells may change its health again.
void Health::TellOfLoss(const Blow& blow) {
    // Held at 1, so that talents are told at most 100 percent; 0.459 is told as 45.
    const float share = std::min(CurrentHpPct(), 1.f);
    if (auto attacker = blow.attacker ? blow.attacker->AsHero() : nullptr)
        _hero.talents.TryTriggerTalentEffect(Msg::ETalentTriggerType_SelfHPLower,
                                             static_cast<int32_t>(share * 100), attacker, &_hero);
    // Asked once more, because the talents above may have felled the unit.
    if (_hero.IsOwn() && CanBeHurt())
        _hero.fight.calc.trailBuff.TriggerOnHealthBelowPercent(_hero, share);
}

void Health::FallTo(const Blow& blow) {
    Die(true);
    // The killer gains this also when the unit only feigns death or loses a layer. A blow without
    // an attacker brings nobody anything.
    const int32_t gain = _hero.fight.KillPowerUp();
    const auto killer = blow.attacker ? blow.attacker->AsHero() : nullptr;
    if (!killer || gain == 0) return;
    killer->energy.Add(gain);
    killer->hat.SetHitInfo(HitInfo::EnergyGain, static_cast<float>(gain));
}

// All of it counts, also what was more than the unit had left.
void Health::Count(const Blow& blow) {
    _hero.statistics.damageTaken += blow.amount;
    if (!blow.attacker) return;
    auto& done = blow.attacker->statistics;
    // Whatever isn't a normal attack goes to the skills here, damage from buffs included.
    done.totalDamageDealt += blow.amount;
    (blow.type == TDamageType::NormalAttack ? done.normalAttackDamageDealt
                                            : done.skillDamageDealt) += blow.amount;
}

// Keeps the attacker's highest single blow. Only what passed shields and sharing comes here: 500
// with 200 absorbed stands as 300.
void Health::NoteRecord(const Blow& blow) {
    if (!blow.attacker || blow.type == TDamageType::BUFF) return;
    auto& done = blow.attacker->statistics;
    auto& highest =
        blow.type == TDamageType::NormalAttack ? done.maxNormalAttackDamage : done.maxSkillDamage;
    constexpr auto KMost = std::numeric_limits<int32_t>::max();
    highest = std::max(highest, blow.amount < static_cast<float>(KMost)
                                    ? static_cast<int32_t>(blow.amount)
                                    : KMost);
}

// ---- healing

void Health::RestoreHealth(float healAmount, HeroBase* healer, bool isCrit) {
    if (healAmount <= 0) return engine::Log::Error("奶量不能为负");
    if (!_hero.life.IsStanding()) return;
    const float amount = std::max(healAmount, 1.f);
    const float most = _hero.figures.MaxHp();
    // At 950 of 1000, healing 80 leaves 30 over: the text shows 80, and the healer is credited
    // with 80 in total and 50 effective.
    const float overflow = std::max(_health + amount - most, 0.f);
    SetCurrentHp(std::min(_health + amount, most));
    _hero.hat.SetHitInfo(isCrit ? HitInfo::CritHeal : HitInfo::NonCritHeal, amount);
    if (!healer) return;
    healer->statistics.totalHealingDone += amount;
    healer->statistics.effectiveHealingDone += amount - overflow;
}

// ---- down

// While its death is told it takes no damage, or two that kill each other would never end. A talent
// may have it stand up again.
void Health::Die(bool isTriggerTalent) {
    auto& life = _hero.life;
    if (life.isDead() || life.isDying()) return;
    // Noted now, as the talents or the fall may end the cast. Without it the time held for this
    // skill wouldn't be released below.
    const bool holdsTime = _hero.IsPlayerUnit() && _hero.casting.isCasting();
    life.SetDying(true);
    if (isTriggerTalent) TriggerDeathTalents();
    if (_hero.HeroType == THeroType::HuntingBoss) {
        LoseLayer();
    } else {
        // A talent that called Revive has set the feigning flag, so the unit lies at 0 health but
        // skips Fall, keeping its buffs and its place.
        life.SetDying(false);
        if (!life.isFeigningDeath()) Fall();
    }
    if (holdsTime) _hero.fight.freeze.OnHeroSkillFreezeEnd(_hero);
}

void Health::TriggerDeathTalents() {
    const auto tell = [](Hero& hero, Msg::TTalentTriggerType what) {
        hero.talents.TryTriggerTalentEffect(what, 0, nullptr, nullptr);
    };
    tell(_hero, Msg::ETalentTriggerType_SelfDead);
    for (auto friendly : _hero.own.Units())
        if (friendly != &_hero && !friendly->life.isDead())
            tell(*friendly, Msg::ETalentTriggerType_TeammateDead);
    for (auto foe : _hero.foes.Units())
        if (!foe->life.isDead()) tell(*foe, Msg::ETalentTriggerType_AnyEnemyDead);
    // This comes last, as only now is it clear whether a talent has saved the unit.
    if (_hero.IsOwn() && !_hero.life.isFeigningDeath())
        _hero.fight.calc.trailBuff.TriggerOnDeath(_hero);
}

// The elder dragon only loses a layer. It is whole again when the step ends, and until then nothing
// hurts it.
void Health::LoseLayer() {
    // The dragon may be gone when the step ends, hence the Ref and its test. The dying flag stays
    // set until then, which is why Die doesn't clear it in this case.
    _hero.fight.steps.AtEnd([dragon = Ref<Hero>(&_hero)] {
        if (!dragon) return;
        dragon->fight.director->OnElderDragonLayerKilled(*dragon);
        dragon->life.SetDying(false);
    });
}

void Health::Fall() {
    _hero.life.SetDead(true);
    SetCurrentHp(0);
    if (_hero.IsMonster() || _hero.HeroType == THeroType::TrailBoss) {
        _hero.hat.View().HandleHeroDeath();
        engine::Routines::Start(&_hero, RemoveLater());
    }
    _hero.own.OnUnitDie(_hero);
    _hero.buffs.removeAllBuffs(false);
}

Routine Health::RemoveLater() {
    co_await _hero.fight.steps.For(10);
    // The routine was started on the unit itself, so the unit is destroyed at the end of the step
    // and not from within its own routine.
    _hero.fight.steps.AtEnd([fallen = Ref<Hero>(&_hero)] {
        if (fallen) fallen->own.Destroy(*fallen);
    });
}

// ---- and up again

void Health::Revive(float healthFraction) {
    // Too late once Fall has run; a death talent gets here in time because the unit is still only
    // dying.
    if (_hero.life.isDead()) return;
    _reviveHealthFraction = healthFraction;
    _hero.life.SetFeigningDeath(true);
    // A second call starts the 3 seconds anew, and its fraction replaces the first.
    _revival.Stop();
    _revival = engine::Routines::Start(&_hero, ReviveAfterDelay());
}

Routine Health::ReviveAfterDelay() {
    co_await _hero.fight.steps.For(3);
    ReviveNow();
}

void Health::ReviveNow() {
    // The exchange below clears the fraction, so if the unit was raised early, the waiting routine
    // finds nothing to do. A fraction of 0.3 with a maximum of 2000 gives 600.
    if (!IsRevivePending()) return;
    _hero.fight.flights.CreateParticle("其他粒子/复活", _hero, &_hero);
    _hero.life.SetFeigningDeath(false);
    SetCurrentHp(_hero.figures.MaxHp() * std::exchange(_reviveHealthFraction, 0.f));
    _hero.hat.SetHitInfo(HitInfo::NonCritHeal, _health);
}

void Health::RevertHeroHp() {
    SetCurrentHp(_hero.figures.MaxHp());
    _hero.hat.View().InitInfo();
    _hero.walking.RestoreNavigationAgent();
}

}  // namespace battle
