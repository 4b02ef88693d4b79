/*
 * Keeps a unit's place and facing for the steps of the fight, and joins the unit to its model. The
 * step place lives in _position; EndSteps shows the model between _lastPosition and it, and
 * BeginSteps puts it back before the next steps. Clips are started and ended by setting the
 * actor's parameters, while _doing changes when the actor reports the state it has entered. Clip
 * events travel the other way, from the actor through OnClipEvent to the unit, or to the replay
 * while one plays. Without an actor the clip methods have nothing to drive.
 */
#include "battle/units/Body.h"

#include <algorithm>

#include "battle/FightManager.h"
#include "battle/units/HeroInit.h"
#include "engine/animation/Actor.h"
#include "engine/physics/CapsuleBody.h"
#include "engine/puppet/Puppet.h"
#include "proto/Enums.pb.h"

namespace battle {

using namespace engine;

namespace {

// In the order of BindPoint, whose values index it; the assert below checks the number of names,
// not their order.
constexpr std::string_view KPointNames[] = {"Origin",        "MainWeapon",  "Sternum",
                                            "OffHandWeapon", "HP_Position", "Center_Position"};
static_assert(std::size(KPointNames) == static_cast<size_t>(BindPoint::Count));

constexpr std::string_view KRoleSkills[] = {"Buff", "HuiKan", "TuCi", "ZhenDi"};

bool IsSkill(std::string_view state) {
    return state == "Skill" || std::ranges::find(KRoleSkills, state) != std::end(KRoleSkills);
}

// Of "Base Layer.Idle".
std::string_view NameOf(std::string_view path) {
    return path.substr(path.rfind('.') + 1);
}

}  // namespace

Body::Body(HeroBase& unit, const Ref<Node>& model)
    : initialScale(model->LocalScale()), _unit(unit), _model(model) {
    _init = model->GetOrAdd<HeroInit>();
    _collider = model->GetOrAdd<CapsuleBody>();
    _puppet = model->Below<Puppet>();
    _actor = model->Below<Actor>();
    if (_actor) {
        _actor->SetDriven(true);
        _isRoleFigure = _actor->Length("Attack_1") > 0;
        _attackLength = _actor->Length(_isRoleFigure ? "Attack_1" : "Attack");
        _actor->entered.Add(&_unit, [this](const std::string& state) { Enter(NameOf(state)); });
        _actor->left.Add(&_unit, [this](const std::string& state) {
            if (IsSkill(NameOf(state))) SetClipSpeed(1);
        });
        _actor->events.Add(&_unit, [this](const std::string& event) { OnClipEvent(event); });
    }
    for (size_t i = 0; i < _points.size(); ++i) {
        const auto point = model->Find(KPointNames[i]);
        // Measured once, in the model's own space, so clips don't move these points; one that is
        // missing falls on the model's origin.
        _points[i] = point ? model->PointToLocal(point->Position()) : Vec3(0);
    }
    _position = _lastPosition = model->Position();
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

// Its place may be gone already, and take the model along.
void Body::BeginSteps() {
    if (_model && ShownPosition() != _position) _model->SetPosition(_position);
}

// Whoever was put elsewhere is there at once.
void Body::EndSteps(float part) {
    if (!_model) return;
    // From x 1.0 to 1.4 a part of 0.5 shows 1.2; from 1.0 to 1.6 the way is over KLongestStep, and
    // 1.6 shows at once.
    const bool jumps = IsJump(_lastPosition, _position);
    const Vec3 shown = (jumps ? _position : glm::mix(_lastPosition, _position, part)) + Shift();
    if (ShownPosition() != shown) _model->SetPosition(shown);
}

bool Body::IsJump(const Vec3& from, const Vec3& to) {
    constexpr float KLongestStep = 0.5f;
    return glm::distance(from, to) >= KLongestStep;
}

void Body::LookAt(const Vec3& point) {
    const Vec3 way = point - _position;
    if (way.x != 0 || way.z != 0) TurnTo(glm::degrees(std::atan2(way.x, way.z)));
}

Vec3 Body::PointOf(BindPoint point) const {
    const auto& local = _points[static_cast<size_t>(point)];
    // A point at (0, 1, 0) of a model with scale 2 that stands at (3, 0, 0) lies at (3, 2, 0).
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

// ---- what it does

void Body::Enter(std::string_view state) {
    _hasStruck = false;
    _doing = state == "Idle"               ? Doing::Idle
             : state.starts_with("Attack") ? Doing::Attack
             : IsSkill(state)              ? Doing::Skill
                                           : Doing::Other;
    if (state == "Run") SetClipSpeed(1);
    if (_doing != Doing::Attack) return;
    EndAttack();  // the next one is wished for anew
    // The last character is the number, so Attack_3 is written down as 3; this holds for one digit
    // only.
    _unit.replay.BeginAttack(_isRoleFigure ? state.back() - '0' : 0);
}

// Some clips strike twice, but a start of one is one blow.
void Body::OnClipEvent(const std::string& event) {
    // The first hit finds false and leaves true behind, so a second is dropped until Enter clears
    // it. Other events don't reach the exchange.
    if (event == "hit" && std::exchange(_hasStruck, true)) return;
    if (_unit.fight.fs == player::FightState::Replay)
        return _unit.fight.replay->OnClipEvent(_unit, event);
    _unit.OnClipEvent(event);
}

// A hidden unit is neither idle nor attacking nor in a skill, so what waits for idleness doesn't
// start.
bool Body::IsIdle() const {
    return _isShown && _doing == Doing::Idle;
}
bool Body::IsAttacking() const {
    return _isShown && _doing == Doing::Attack;
}
bool Body::IsInSkill() const {
    return _isShown && _doing == Doing::Skill;
}
// Ice and stone hold it whatever it does.
void Body::SetClipSpeed(float speed) {
    // Remembered even while the actor is held at 0, for ShowAilment to set again afterwards.
    _clipSpeed = speed;
    if (_actor) _actor->SetSpeed(IsRigid() ? 0 : speed);
}
bool Body::IsRigid() const {
    return _ailment == Msg::EBuffStatus_Frozen || _ailment == Msg::EBuffStatus_Stone;
}
void Body::SetWalkingSpeed(float speed) {
    if (_actor) _actor->Set("Speed", speed);
}

void Body::StartAttack(int attackNum) {
    if (!_actor) return;
    if (_isRoleFigure)
        _actor->Set("AttackNum", attackNum);
    else
        _actor->Set("Attack", true);
}

void Body::EndAttack() {
    if (!_actor) return;
    if (_isRoleFigure)
        _actor->Set("AttackNum", 0);
    else
        _actor->Set("Attack", false);
}

void Body::StartSkill(std::string_view animation) {
    if (_actor) _actor->Set(_isRoleFigure ? animation : "Skill", true);
}

void Body::EndSkill() {
    if (!_actor) return;
    if (!_isRoleFigure) return _actor->Set("Skill", false);
    // Which skill was started isn't kept, so the whole list is cleared.
    for (auto skill : KRoleSkills) _actor->Set(skill, false);
}

// The wishes are cleared before Idle plays, or one still set could start its clip again. Die is
// not among them.
void Body::GoIdle(bool immediately) {
    if (!_actor) return;
    EndAttack();
    EndSkill();
    SetWalkingSpeed(0);
    _actor->Set("Victory", false);
    if (immediately) _actor->Play("Idle", 0.1f);
}

void Body::SetDown(bool down) {
    if (_actor) _actor->Set("Die", down);
}

void Body::PlayVictoryAnimation() {
    const auto hero = _unit.AsHero();
    if (!_actor || !hero || hero->IsMonster()) return;
    // Ends a running cast together with its freeze check, so that the cheer doesn't leave the time
    // held.
    hero->casting.GiveUp();
    _actor->Play("Victory", 0.1f);
    _actor->Set("Victory", true);
}

void Body::StopVictoryAnimation() {
    const auto hero = _unit.AsHero();
    if (!_actor || !hero) return;
    if (hero->casting.isCasting()) hero->casting.SetCasting(false);
    if (hero->HeroType == THeroType::Hero || hero->HeroType == THeroType::Role)
        _actor->Set("Victory", false);
}

const HeroInit& Body::Init() const {
    return *_init;
}

Ref<Node> Body::GetBindPointTransform(BindPoint point) const {
    // The living node, which can move with the clips, unlike PointOf; empty if the model has none
    // of that name.
    return _model->Find(KPointNames[static_cast<size_t>(point)]);
}

}  // namespace battle
