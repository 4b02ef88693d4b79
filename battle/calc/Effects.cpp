#include "battle/calc/Effects.h"

#include "battle/FightManager.h"
#include "proto/Enums.pb.h"

namespace battle {
namespace {

struct Act {
    const Effect& effect;
    HeroBase& caster;
    Hero* target;
    EffectUse use;
};

using Kind = void (*)(const Act&);

// Passive ones and those that begin before the cast are read elsewhere.
void Nothing(const Act&) {}

void Damage(const Act& act) {
    if (auto hero = act.caster.AsHero(); hero && act.target)
        hero->fight.calc.ApplyHeroSkillDamage(*hero, *act.target, act.effect.param1, act.use);
}

void SureCrit(const Act& act) {
    if (auto hero = act.caster.AsHero()) hero->casting.isNextEffectSureCrit = true;
}

// By Msg::TEffectType.
constexpr Kind KKinds[] = {
    Nothing,   // NULL
    Damage,    // Damage
    Nothing,   // Heal
    Nothing,   // AddBuff
    Nothing,   // AddPower
    Nothing,   // SubPower
    Nothing,   // KnockOff
    Nothing,   // DamageMulti
    Nothing,   // RemoveBuff
    Nothing,   // MoveToTargetBack
    Nothing,   // PassiveProperty
    Nothing,   // AddBuffTime
    SureCrit,  // SureCrit
    Nothing,   // AttackMultiTarget
    Nothing,   // TeleportWhenBattleStart
    Nothing,   // FirstTargetHPLowest
    Nothing,   // DamageUpToClasses
    Nothing,   // DamageUpToStatus
    Nothing,   // AttackDamageUp
    Nothing,   // Reborn
    Nothing,   // HealHPPct
    Nothing,   // CampSkillExtraTarget
    Nothing,   // CampUltimateExtraTarget
};
static_assert(std::size(KKinds) == Msg::TEffectType_ARRAYSIZE);

}  // namespace

void Execute(const Effect& effect, HeroBase& caster, Hero* target, EffectUse use) {
    if (Msg::TEffectType_IsValid(effect.type)) KKinds[effect.type]({effect, caster, target, use});
}

bool IsEffectCondSatisfy(const Hero&, const Hero*, Msg::TEffectCondType condition, int32_t) {
    return condition == Msg::EEffectCondType_NULL;
}

}  // namespace battle
