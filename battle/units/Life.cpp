/*
 * Takes a unit through falling, lying, rising and travelling between floors, and keeps its body,
 * health bar, walking and replay in step with a few flags. The setters change their flag first
 * because later calls read it: for a unit that isn't standing, the replay refuses animations other
 * than death and RestoreNavigationAgent does nothing. Waits run as routines on the fight's steps,
 * so the state may have changed when they go on.
 */
#include "battle/units/Life.h"

#include "battle/FightManager.h"
#include "battle/flow/Arrival.h"
#include "proto/Enums.pb.h"

namespace battle {

using engine::Routine;
using engine::Routines;

namespace {

constexpr const char *KLeadersFlash = "其他粒子/传送_主角", *KFlash = "其他粒子/传送_随从";

}  // namespace

// ---- down and up again

void Life::SetDead(bool dead) {
    _isDead = dead;
    dead ? Fall() : Return();
}

void Life::SetFeigningDeath(bool feigning) {
    _isFeigningDeath = feigning;
    feigning ? LieDown() : StandUp();
    if (feigning) _hero.walking.BecomeObstacle(true);
}

void Life::Fall() {
    _hero.hat.View().ShowHpAndEnergy(false);
    _hero.body.SetClipSpeed(1);
    // Asked before LieDown, which ends the casting through ResetAnimationToIdle; after it
    // isCasting would be false.
    if (_hero.fight.freeze.IsInSkillFreeze() && _hero.casting.isCasting())
        _hero.fight.freeze.StartSkillFreezeStuckCheck(0, _hero);
    LieDown();
    _hero.body.ShowAilment({});
    _hero.walking.BecomeObstacle(false);
    _isAboutToVanish = true;
    // A routine left from an earlier death would find _isDead true again and hide the body too
    // early. Whoever falls at 0 seconds, rises at 2 and falls again at 2.5 has to vanish at 5.5,
    // not at 3.
    _vanishing.Stop();
    _vanishing = Routines::Start(&_hero, VanishAfterDeath());
}

// On the way to the next floor nobody sees it: it arrives with the others.
void Life::Return() {
    _hero.hat.View().ShowHpAndEnergy(!_isTeleporting);
    _hero.body.SetClipSpeed(1);
    _hero.body.ShowAilment({});
    PlayReviveParticle();
    StandUp();
}

void Life::LieDown() {
    ResetAnimationToIdle(false);
    _hero.body.SetDown(true);
    _hero.replay.RecordPVPReplayAnimation(Msg::EAnimatorType_Die, 1);
}

void Life::StandUp() {
    _hero.body.SetDown(false);
    _hero.replay.RecordPVPReplayAnimation(Msg::EAnimatorType_Idle, 1);
    _hero.walking.RestoreNavigationAgent();
}

Routine Life::VanishAfterDeath() {
    co_await _hero.fight.steps.For(3);
    if (_isDead) _hero.body.SetShown(false);
}

void Life::PlayReviveParticle() {
    // The effect needs a death since the last return. SetTeleportingToNextFloor clears the flag
    // before it starts TeleportIn, so an arrival there shows the flash alone.
    if (!_isAboutToVanish || _isTeleporting) return;
    _isAboutToVanish = false;
    _hero.body.SetShown(true);
    _hero.fight.flights.CreateParticle("其他粒子/复活", _hero, &_hero);
}

void Life::ResetAnimationToIdle(bool resetImmediately) {
    _hero.casting.SetCasting(false);
    _hero.body.GoIdle(resetImmediately);
    if (resetImmediately) _hero.replay.RecordPVPReplayAnimation(Msg::EAnimatorType_Idle, 1);
}

// ---- to the next floor and back

const char* Life::Flash() const {
    if (_hero.HeroType == THeroType::Role) return KLeadersFlash;
    return _hero.HeroType == THeroType::Hero ? KFlash : nullptr;
}

void Life::Vanish(bool isLeaderSpecial) {
    if (!Flash()) return;
    _hero.fight.flights.CreateParticle(isLeaderSpecial ? Flash() : KFlash, _hero, nullptr);
    _hero.body.SetShown(false);
}

void Life::SetTeleportingToNextFloor(bool teleporting) {
    _isTeleporting = teleporting;
    if (teleporting) {
        _hero.hat.View().ShowHpAndEnergy(false);
        Routines::Start(&_hero, TeleportAway());
        return;
    }
    _isAboutToVanish = false;
    std::function<void()> goOn;
    // Left empty for other units, so that their arrival doesn't set the fight going as well.
    if (_hero.HeroType == THeroType::Role)
        goOn = [&fight = _hero.fight] { fight.director->ContinueIdleFightAfterTeleport(); };
    Routines::Start(&_hero, TeleportIn(std::move(goOn)));
}

Routine Life::TeleportAway() {
    Vanish();
    if (_hero.HeroType != THeroType::Role) co_return;
    co_await _hero.fight.steps.For(1.3);
    _hero.fight.journeys.MoveCameraToNextFloor();
}

// The trial's floors leave everybody his wounds.
Routine Life::TeleportIn(std::function<void()> do_after) {
    auto& fight = _hero.fight;
    if (!fight.IsBattleOf(Msg::EBattleType_Trail)) _hero.health.SetCurrentHp(_hero.figures.MaxHp());
    // A unit without a flash is neither shown nor raised here, and it arrives after 1 second
    // instead of 1.3.
    if (Flash()) {
        fight.flights.CreateParticle(Flash(), _hero, nullptr);
        co_await fight.steps.For(0.3);
        _hero.body.SetShown(true);
        SetDead(false);
    }
    co_await fight.steps.For(1);
    TellOfArrival(_hero);
    if (do_after) do_after();
}

}  // namespace battle
