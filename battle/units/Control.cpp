#include "battle/units/Control.h"

#include "battle/FightManager.h"
#include "proto/Enums.pb.h"

namespace battle {

namespace {

// The battle's 0.4 seconds in the air are real ones, as what is seen of them.
engine::Routine Land(Hero& hero) {
    co_await hero.fight.steps.ForReal(2 * Body::KHopSeconds);
    hero.walking.isKnockedUp = false;
}

}  // namespace

void Control::StartKnockUp() {
    _hero.walking.isKnockedUp = true;
    _hero.life.ResetAnimationToIdle(true);
    LetTimeGoOn();
    _hero.body.Hop();
    engine::Routines::Start(&_hero, Land(_hero));
}

void Control::StartControl(Msg::TBuffStatus look) {
    if (look == Msg::EBuffStatus_Dizzy) _hero.life.ResetAnimationToIdle(true);
    _hero.body.ShowAilment(look);
    _hero.walking.BecomeObstacle(true);
    _hero.replay.writePvpReplaySkin(look);
    LetTimeGoOn();
}

void Control::EndControl() {
    _hero.body.ShowAilment(Msg::EBuffStatus_Null);
    _hero.replay.writePvpReplaySkin(Msg::EBuffStatus_Null);
    _hero.body.SetClipSpeed(1);
    _hero.walking.RestoreNavigationAgent();
}

void Control::SetSilencedAnimation() {
    if (!_hero.body.IsInSkill() || _hero.casting.SkillAnimationName() == "HuiKan") return;
    _hero.life.ResetAnimationToIdle(true);
    LetTimeGoOn();
}

// A cast that is broken off must not hold the time.
void Control::LetTimeGoOn() {
    if (_hero.fight.freeze.IsInSkillFreeze())
        _hero.fight.freeze.StartSkillFreezeStuckCheck(0, _hero);
}

}  // namespace battle
