/*
 * Shows what befalls a unit: light, flash, hop, ice and stone. ShowLight works out material and
 * outline afresh from _isLit, _isFlashing and _ailment, so each method here that changes one of
 * them calls it afterwards. Without a puppet or an actor, whatever needs it is skipped.
 */
#include "battle/units/Body.h"
#include "battle/units/HeroBase.h"
#include "battle/units/HeroInit.h"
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

Vec2 Body::Reach() const {
    const float usual = _init->halfWidth * _model->LocalScale().x;
    if (!_puppet || _puppet->parts.empty()) return Vec2(usual);
    Vec2 reach(0);
    for (auto& part : _puppet->parts)
        for (auto& corner : part.corners) reach = glm::max(reach, Vec2(-corner.x, corner.x));
    return reach * _puppet->Host().WorldScale().x;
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
        // Asks again every 0.3 seconds: if the unit is freed 1 second after the blow, the flash
        // ends with the check at 1.2.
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
    _puppet->SetOutline(_isFlashing && !IsRigid() ? Color{1, 1, 1, 1} : Puppet::KInk);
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

// Its shadow would fly up with it.
void Body::Hop() {
    constexpr double KHeight = 2;
    if (!_puppet) return;
    _puppet->SetShadow(false);
    // Only the puppet moves, not the unit's place: 0.2 seconds up and 0.2 down, the 0.4 that
    // Control waits for.
    Tween::MoveY(_puppet, KHeight, KHopSeconds)
        .From(0.0)
        .BackAndForth(2)
        .RealTime()
        .OnEnd(&_unit, [this] { _puppet->SetShadow(true); });
}

void Body::ShowAilment(Msg::TBuffStatus status) {
    // Set first, as ShowLight and SetClipSpeed ask IsRigid. The latter gets the remembered speed
    // again, which turns into 0 under ice and stone and comes back when they end.
    _ailment = status;
    if (_puppet)
        _puppet->SetState(status == Msg::EBuffStatus_Frozen  ? Puppet::State::Ice
                          : status == Msg::EBuffStatus_Stone ? Puppet::State::Stone
                                                             : Puppet::State::Well);
    ShowLight();
    SetClipSpeed(_clipSpeed);
    if (!_actor) return;
    if (status == Msg::EBuffStatus_Dizzy)
        _actor->Play("Stunned", 0.1f);
    else if (status == Msg::EBuffStatus_Null && _actor->IsIn("Stunned"))
        _actor->Play("Idle", 0.1f);
}

}  // namespace battle
