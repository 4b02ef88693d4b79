#include "battle/units/Body.h"

#include "battle/flow/Steps.h"
#include "battle/units/HeroBase.h"
#include "battle/units/HeroInit.h"
#include "engine/animation/Actor.h"
#include "engine/physics/CapsuleBody.h"
#include "engine/puppet/Puppet.h"

namespace battle {

using namespace engine;

namespace {

constexpr std::string_view KPointNames[] = {"Origin",        "MainWeapon",  "Sternum",
                                            "OffHandWeapon", "HP_Position", "Center_Position"};
static_assert(std::size(KPointNames) == static_cast<size_t>(BindPoint::Count));

}  // namespace

Body::Body(HeroBase& unit, const Ref<Node>& model)
    : initialScale(model->LocalScale()), _unit(unit), _model(model) {
    _init = model->GetOrAdd<HeroInit>();
    _collider = model->GetOrAdd<CapsuleBody>();
    _puppet = model->Below<Puppet>();
    _actor = model->Below<Actor>();
    if (_actor) {
        _actor->SetDriven(true);
        _actor->events.Add(&_unit, [this](const std::string& event) { _unit.OnClipEvent(event); });
    }
    for (size_t i = 0; i < _points.size(); ++i) {
        const auto point = model->Find(KPointNames[i]);
        _points[i] = point ? model->PointToLocal(point->Position()) : Vec3(0);
    }
    _position = model->Position();
    _yaw = model->LocalAngles().y;
}

// The model goes with its unit, and takes what hangs on it along.
Body::~Body() {
    if (_model) _model->Destroy();
}

Vec3 Body::Forward() const {
    return FromAngles({0, _yaw, 0}) * Vec3(0, 0, 1);
}

void Body::PlaceAt(const Vec3& position, float yaw) {
    _position = position;
    _yaw = yaw;
    _model->SetPosition(position);
    _model->SetRotation(FromAngles({0, yaw, 0}));
}

void Body::LookAt(const Vec3& point) {
    const Vec3 way = point - _position;
    if (way.x != 0 || way.z != 0) TurnTo(glm::degrees(std::atan2(way.x, way.z)));
}

Vec3 Body::PointOf(BindPoint point) const {
    const auto& local = _points[static_cast<size_t>(point)];
    return _position + FromAngles({0, _yaw, 0}) * (local * _model->LocalScale());
}

float Body::Radius() const {
    return _collider->radius;
}

bool Body::IsTouched(const Vec3& from, const Vec3& to, float radius) const {
    return _collider->IsTouched({from, to}, radius);
}

void Body::Step() {
    if (_actor) _actor->Advance(Steps::KStep);
}

bool Body::IsIdle() const {
    return _actor && _actor->IsIn("Idle");
}
bool Body::IsAttacking() const {
    return false;
}
bool Body::IsInSkill() const {
    return false;
}
float Body::ClipSpeed() const {
    return _actor ? _actor->Speed() : 1;
}
void Body::SetClipSpeed(float speed) {
    if (_actor) _actor->SetSpeed(speed);
}
float Body::Length(std::string_view state) const {
    return _actor ? _actor->Length(state) : 0;
}

void Body::SetWalkingSpeed(float) {}
void Body::StartAttack(int) {}
void Body::StartSkill(std::string_view) {}
void Body::EndAttack() {}
void Body::EndSkill() {}
void Body::GoIdle(bool) {}
void Body::SetDown(bool) {}
void Body::PlayVictoryAnimation() {}
void Body::StopVictoryAnimation() {}

void Body::SetShown(bool shown) {
    _isShown = shown;
    if (const auto body = _model->Find("body")) body->SetActive(shown);
}
void Body::ShowHitFlash() {}
void Body::EnableOnlyForce(bool) {}
void Body::ShowAilment(Msg::TBuffStatus) {}

const HeroInit& Body::Init() const {
    return *_init;
}

Ref<Node> Body::GetBindPointTransform(BindPoint point) const {
    return _model->Find(KPointNames[static_cast<size_t>(point)]);
}

}  // namespace battle
