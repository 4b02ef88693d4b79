#pragma once

#include <array>
#include <string_view>

#include "battle/Units.h"
#include "engine/core/Math.h"
#include "engine/core/Node.h"

namespace Msg {
enum TBuffStatus : int;
}
namespace engine {
class Actor;
class CapsuleBody;
class Puppet;
}  // namespace engine

namespace battle {

class HeroInit;

// A unit's figure on the field: the only one that knows the model, its clips and its looks. What
// decides asks for places and clips; how it looks is only told.
class Body {
 public:
    Body(HeroBase& unit, const engine::Ref<engine::Node>& model);
    ~Body();

    // ---- where it is in this step, whatever a frame shows. Units only turn about the upright
    // axis.
    const engine::Vec3& Position() const { return _position; }
    float Yaw() const { return _yaw; }
    engine::Vec3 Forward() const;
    void PlaceAt(const engine::Vec3& position, float yaw);
    void MoveTo(const engine::Vec3& position) { PlaceAt(position, _yaw); }
    void TurnTo(float yaw) { PlaceAt(_position, yaw); }
    void LookAt(const engine::Vec3& point);
    // Frames show it on its way from the last step's place to this one's.
    void BeginSteps();
    void BeginStep() { _lastPosition = _position; }
    void EndSteps(float part);
    static bool IsJump(const engine::Vec3& from, const engine::Vec3& to);  // in one step
    const engine::Vec3& ShownPosition() const { return _model->LocalPosition(); }
    // From its place to where it is seen; Footwork says how far.
    engine::Vec3 aside{0}, leap{0}, inward{0};
    engine::Vec3 Shift() const { return aside + leap + inward; }
    // From its foot to the left and right, as it was last drawn.
    engine::Vec2 Reach() const;
    // Of its fixed parts, standing as it stands.
    engine::Vec3 PointOf(BindPoint point) const;
    float Radius() const;
    // Whether a ball touches it anywhere on its way.
    bool IsTouched(const engine::Vec3& from, const engine::Vec3& to, float radius) const;

    // ---- what it does
    void Step();  // its clips go on by a step and tell the unit what they have reached
    bool IsIdle() const;
    bool IsAttacking() const;
    bool IsAboutToStrike() const { return IsAttacking() && !_hasStruck; }
    bool IsInSkill() const;
    float ClipSpeed() const { return _clipSpeed; }
    void SetClipSpeed(float speed);
    float AttackLength() const { return _attackLength; }  // seconds at speed 1
    void SetWalkingSpeed(float speed);
    void StartAttack(int attackNum);              // 1 to 5 for role units, 0 for all others
    void StartSkill(std::string_view animation);  // "Skill"; role units have one for each armour
    void EndAttack();
    void EndSkill();
    void GoIdle(bool immediately);  // it gives up whatever it wants to do
    void SetDown(bool down);
    void PlayVictoryAnimation();
    void StopVictoryAnimation();

    // ---- how it looks
    void SetShown(bool shown);
    bool IsShown() const { return _isShown; }
    void ShowHitFlash();
    void Halt();    // its own blow has landed
    void Recoil();  // it was struck
    static constexpr float KHopSeconds = 0.2f;
    void Hop();                                 // up and down again
    void EnableOnlyForce(bool enable);          // lit while all else is dark
    void ShowAilment(Msg::TBuffStatus status);  // ice, stone, dazed; null: well again

    const HeroInit& Init() const;
    engine::Node& Model() const { return *_model; }
    // For effects that are put there; the point of the model as it is shown.
    engine::Ref<engine::Node> GetBindPointTransform(BindPoint point) const;
    engine::Vec3 initialScale;

 private:
    void Enter(std::string_view state);
    void OnClipEvent(const std::string& event);
    bool IsRigid() const;
    void EndHitFlash();
    void ShowLight();

    HeroBase& _unit;
    engine::Ref<engine::Node> _model;
    engine::Ref<HeroInit> _init;
    engine::Ref<engine::Puppet> _puppet;
    engine::Ref<engine::Actor> _actor;
    engine::Ref<engine::CapsuleBody> _collider;
    std::array<engine::Vec3, static_cast<size_t>(BindPoint::Count)> _points;
    engine::Vec3 _position{0}, _lastPosition{0};
    float _yaw = 0;
    bool _isShown = true;

    enum class Doing { Idle, Attack, Skill, Other } _doing = Doing::Idle;
    bool _hasStruck = false;     // with the clip that plays now
    bool _isRoleFigure = false;  // it has five attacks and a skill for each armour
    float _clipSpeed = 1, _attackLength = 0;
    Msg::TBuffStatus _ailment{};
    bool _isLit = false, _isFlashing = false;
};

}  // namespace battle
