/*
 * Drives a unit's parts through a step and sorts units by type. HeroFixedUpdate advances casting
 * and attacks, then has the unit choose a target, walk and strike if nothing prevents it;
 * HeroUpdate handles buffs, following the agent and the notes. Marks in the clips go to casting or
 * attacks, whichever is running.
 */
#include "battle/units/Hero.h"

#include "battle/FightManager.h"
#include "framework/UINotificationCenter.h"

namespace battle {

Hero::Hero(Side& side, const engine::Ref<engine::Node>& model, THeroType type, TBodySize size)
    : HeroBase(side, model), HeroType(type), BodySize(size) {
    framework::UINotificationCenter::Instance().AddEventHandler(
        framework::NotificationMsg::HeroTalentChange, this, &Hero::OnHeroTalentChange);
}

Hero::~Hero() = default;

bool Hero::IsRole() const {
    return HeroType == THeroType::Role || HeroType == THeroType::PVPRole;
}

bool Hero::IsHero() const {
    return HeroType == THeroType::Hero || HeroType == THeroType::PVPHero ||
           HeroType == THeroType::TrailBoss;
}

bool Hero::IsMonster() const {
    // Defined by what is left over, so a new type counts as a monster until it is named above.
    return !IsRole() && !IsHero();
}

bool Hero::IsPlayerUnit() const {
    // A TrailBoss passes IsHero but isn't listed here, so time doesn't stop for it.
    return IsRole() || HeroType == THeroType::Hero || HeroType == THeroType::PVPHero;
}

void Hero::HeroFixedUpdate() {
    // Both step before the check below, so they also run while the unit is down, held or blinking.
    casting.Step();
    attacks.Step();
    if (!fight.IsFighting() || !life.IsStanding() || buffs.IsHeld() || walking.isBlinking()) return;
    if (fight.WalksInWaves()) {
        targets.FindTargetInRange(true);
        walking.FollowSquad();
    } else {
        targets.FindTargetPathOrAttack();
    }
    targets.MoveTowardAggroTarget();
    walking.SmoothPathSpeed();
    attacks.AttackSingleTarget();
}

void Hero::HeroUpdate() {
    buffs.update();
    if (fight.IsFighting() && life.IsStanding()) walking.FollowAgentClosely();
    replay.NoteWay();
    if (fight.battleStarted()) statistics.effectiveFightTimer += fight.steps.Time();
}

// Attacks and skills share the marks of their clips.
void Hero::OnClipEvent(std::string_view event) {
    const bool isSkill = casting.isCasting();
    if (event == "wind")
        isSkill ? casting.OnSkillChargeFrame() : attacks.OnNormalAttackWindUpFrame();
    // Marks with other names are ignored.
    if (event == "hit") isSkill ? casting.OnSkillKeyFrame() : attacks.OnNormalAttackHitFrame();
}

}  // namespace battle
