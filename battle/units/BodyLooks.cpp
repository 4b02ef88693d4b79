#include "battle/units/Body.h"
#include "battle/units/HeroBase.h"
#include "engine/animation/Actor.h"
#include "engine/core/Routine.h"
#include "engine/puppet/Puppet.h"
#include "engine/tween/Tween.h"
#include "proto/Enums.pb.h"

namespace battle {

using namespace engine;

void Body::SetShown(bool shown) {
    _isShown = shown;
    if (const auto body = _model->Find("body")) body->SetActive(shown);
}

void Body::ShowHitFlash() {
    if (std::exchange(_isFlashing, true)) return;
    ShowLight();
    EndHitFlash();
}

// Under ice and stone it stays until the unit is free.
void Body::EndHitFlash() {
    constexpr double KSeconds = 0.3;
    Routines::AfterReal(&_unit, KSeconds, [this] {
        if (IsRigid()) return EndHitFlash();
        _isFlashing = false;
        ShowLight();
    });
}

void Body::EnableOnlyForce(bool enable) {
    _isLit = enable;
    ShowLight();
}

void Body::ShowLight() {
    if (!_puppet) return;
    _puppet->OwnMaterial().Switch("_Lit", _isLit || _isFlashing);
    _puppet->SetOutline(_isFlashing ? Color{1, 1, 1, 1} : Puppet::KInk);
}

// Both sides of a blow stand still for a moment, so that one feels its weight.
void Body::Halt() {
    constexpr float KSeconds = 0.06f;
    if (_actor) _actor->Halt(KSeconds);
}

void Body::Recoil() {
    if (!_actor) return;
    Halt();
    _actor->Recoil();
}

void Body::Hop() {
    constexpr double KHeight = 2;
    if (const auto body = _model->Find("body"))
        Tween::MoveY(body, KHeight, KHopSeconds).From(0.0).BackAndForth(2).RealTime();
}

void Body::ShowAilment(Msg::TBuffStatus status) {
    _ailment = status;
    if (_puppet)
        _puppet->SetState(status == Msg::EBuffStatus_Frozen  ? Puppet::State::Ice
                          : status == Msg::EBuffStatus_Stone ? Puppet::State::Stone
                                                             : Puppet::State::Well);
    SetClipSpeed(_clipSpeed);
    if (!_actor) return;
    if (status == Msg::EBuffStatus_Dizzy)
        _actor->Play("Stunned", 0.1f);
    else if (status == Msg::EBuffStatus_Null && _actor->IsIn("Stunned"))
        _actor->Play("Idle", 0.1f);
}

}  // namespace battle
