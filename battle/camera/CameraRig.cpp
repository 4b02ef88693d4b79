#include "battle/camera/CameraRig.h"

#include <algorithm>
#include <glm/gtc/quaternion.hpp>

#include "battle/FightManager.h"
#include "battle/camera/Standing.h"
#include "battle/units/HeroInit.h"
#include "engine/core/Clock.h"
#include "engine/draw/Screen.h"
#include "engine/tween/Sequence.h"
#include "framework/UINotificationCenter.h"

namespace battle {

using namespace engine;
using framework::NotificationMsg;
using framework::UINotificationCenter;

COMPONENT(CameraRig) {
    it.Has("moveSpeed", &CameraRig::moveSpeed);
    it.Has("turnSpeed", &CameraRig::turnSpeed);
    it.Has("offset", &CameraRig::offset);
    it.Has("steeper", &CameraRig::steeper);
    it.Has("nearest", &CameraRig::nearest);
    it.Has("margins", &CameraRig::margins);
    it.Has("halfPageMargins", &CameraRig::halfPageMargins);
}

namespace {

constexpr Vec2 KScreen{1080, 1920};  // for which the template's numbers are

// The screen in units of the interface: tall ones keep its width, wide ones its height.
Vec2 ScreenInUnits() {
    const Vec2 share = Screen::Size() / KScreen;
    return Screen::Size() / std::min(share.x, share.y);
}

}  // namespace

void CameraRig::OnCreate() {
    _root = Need<Node>("cameraRoot");
    _node = Need<Node>("cameraNode");
    _place = Need<Node>("cameraPlace");
    _camera = Need<Camera>("mainCamera");
    _fieldOfView = _camera->FieldOfView();
    _critShake = Need<PreparedTween>("mainCamera");
    _fight = &FightManager::instance();
    _fight->cc = this;
    SetView(ViewOfWaves());
    Screen::Resized().Add(this, &CameraRig::OnScreenResized);
    UINotificationCenter::Instance().AddEventHandler(NotificationMsg::HalfScreenToggled, this,
                                                     &CameraRig::OnHalfScreenToggled);
}

void CameraRig::OnDestroy() {
    if (_fight && _fight->cc == this) _fight->cc = &Nobody();
}

// ---- where it stands

void CameraRig::SetView(CameraMode view) {
    _view = view;
    if (_isInCloseUp) return;
    if (!LooksFromBehind()) _root->SetRotation(FromAngles(Vec3(0)));
    if (_isFramed) return Frame();
    TakePose();
}

// On a narrower screen it is as much further away as it takes to see as much across.
void CameraRig::TakePose() {
    const auto& pose = PoseOf(_view);
    _node->SetLocalPosition(pose.position);
    _node->SetLocalAngles(pose.angles);
    _place->SetLocalPosition(offset);
    _place->SetLocalAngles({steeper, 0, 0});
    const float narrower = std::max(ScreenInUnits().y / KScreen.y, 1.f) - 1;
    const Vec3 place = _place->Position(), forward = _place->Forward();
    const float distance = glm::dot(_root->Position() - place, forward);
    _place->SetPosition(place - forward * (distance * narrower));
}

void CameraRig::OnScreenResized() {
    SetView(_view);
}

void CameraRig::PlaceAt(const Vec3& place, float yaw) {
    _isFramed = false;
    _root->SetPosition(place);
    _root->SetRotation(FromAngles({0, LooksFromBehind() ? yaw : 0, 0}));
    TakePose();
}

void CameraRig::PlaceCameraOnFirstEntry() {
    const auto role = _fight->left.GetRoleHero();
    if (role && LooksFromBehind()) return PlaceAt(role->body.Position(), role->body.Yaw());
    Frame();
    _isFramed = false;
}

void CameraRig::Frame() {
    const auto middle = MiddleOf(*_fight);
    if (!middle) return;
    PlaceAt(*middle, _fight->left.lead.Where().yaw);
    _place->SetPosition(PlaceToSeeAll());
    _isFramed = true;
    _framedAt = Clock::GameTime();
}

// A half page covers the lower half: what was in the middle is seen above it. The picture grows
// beyond the upper edge, so that it still reaches down to the lower one.
Lens CameraRig::LensNow() const {
    constexpr float KBars = 40;  // over their heads
    const float height = _hasHalfPage ? 1.5f : 1, farther = _hasHalfPage ? 1.25f : 1;
    const Vec2 screen = ScreenInUnits();
    const Vec4& hidden = _hasHalfPage ? halfPageMargins : margins;
    const float above = hidden.w + KBars + PoseOf(_view).counters;
    const float up = std::tan(glm::radians(_fieldOfView / 2)) * height * farther;
    return {
        .rotation = _place->Rotation(),
        .fieldOfView = glm::degrees(std::atan(up)) * 2,
        .screen = {screen.x, screen.y * height},
        .free = {hidden.x, hidden.y, screen.x - hidden.x - hidden.z, screen.y - hidden.y - above},
        .nearest = nearest};
}

Vec3 CameraRig::PlaceToSeeAll() const {
    return PlaceToSee(AllStanding(*_fight), LensNow());
}

bool CameraRig::LooksFromBehind() const {
    return _view == CameraMode::FollowBehind || _view == CameraMode::Front30View ||
           _view == CameraMode::Behind30View;
}

// ---- each frame, after everybody has moved

void CameraRig::OnLateUpdate() {
    if (_isInCloseUp) return;
    TurnOn();
    if (!_fight->IsFighting()) return SeeAllSettle();
    if (!_fight->WalksInWaves()) return _isFramed ? GoAlongUntilAllHaveMet() : Frame();
    if (std::exchange(_isFramed, false) && _fight->fs == player::FightState::CampaignFightingMobs)
        SetView(ViewOfWaves());
    LooksFromBehind() ? FollowLeader() : GoAlong(1);
}

// Foes who were put too close to each other part in the first moments, still in the dark.
void CameraRig::SeeAllSettle() {
    constexpr double KSettled = 1;
    if (!_isFramed && LooksFromBehind()) return;  // there it stands behind the leader
    if (Clock::GameTime() - _framedAt > KSettled || !MiddleOf(*_fight)) return;
    _place->SetPosition(PlaceToSeeAll());
}

// Slowly, so that nobody is cut off and the place doesn't jump about.
void CameraRig::GoAlong(float haste) {
    const auto middle = MiddleOf(*_fight);
    if (!middle) return;
    const Vec3 before = _place->Position();
    _root->SetPosition(*middle);  // about which the player turns it
    _place->SetPosition(
        glm::mix(before, PlaceToSeeAll(), std::min(Clock::Delta() * moveSpeed * haste, 1.f)));
}

// Then it stands, until somebody leaves the picture or all of them are far away.
void CameraRig::GoAlongUntilAllHaveMet() {
    constexpr float KStart = 3, KStop = 0.6f, KHaste = 2;  // units, shares each second
    const Vec3 place = _place->Position();
    const float way = glm::distance(place, PlaceToSeeAll());
    _goesAlong =
        way > (_goesAlong ? KStop : KStart) || !AreWhole(AllStanding(*_fight), LensNow(), place);
    _haste = glm::mix(_haste, _goesAlong ? 1.f : 0.f, std::min(Clock::Delta() * KHaste, 1.f));
    if (_goesAlong || _haste > 0.01f) GoAlong(_haste);
}

void CameraRig::FollowLeader() {
    const auto leader = _fight->left.refHero();
    if (!leader) return;
    _root->SetPosition(leader->body.ShownPosition());
    if (!_fight->battleStarted())
        _root->SetLocalRotation(glm::slerp(_root->LocalRotation(),
                                           FromAngles({0, leader->body.Yaw(), 0}),
                                           std::min(Clock::Delta() * turnSpeed, 1.f)));
}

// ---- the player's hand

void CameraRig::Turn(float drag) {
    _turn += drag;
}

void CameraRig::TurnOn() {
    constexpr float KDamping = 20;  // each frame
    if (_turn == 0) return;
    const float yaw = _root->LocalAngles().y + _turn * Clock::UnscaledDelta();
    _root->SetLocalAngles({0, yaw, 0});
    _turn = _turn > 0 ? std::max(_turn - KDamping, 0.f) : std::min(_turn + KDamping, 0.f);
}

void CameraRig::OnHalfScreenToggled(const framework::Event& event) {
    constexpr double KSeconds = 0.3;
    const auto toggled = event.As<framework::EventOneBool>();
    if (!toggled) return;
    _hasHalfPage = toggled->one;
    const Lens lens = LensNow();
    const float height = lens.screen.y / ScreenInUnits().y;
    Tween::FieldOfView(_camera, lens.fieldOfView, KSeconds).RealTime();
    Tween::Viewport(_camera, Rect{0, 0, 1, height}, KSeconds).RealTime();
}

// ---- what it does

// One at a time: a second one would tear the picture apart.
void CameraRig::Shake(float seconds, float strength, int vibrato, float randomness) {
    if (!_shake.IsRunning())
        _shake = Tween::Shake(_camera, seconds, strength, vibrato, randomness).RealTime();
}

void CameraRig::ZoomTo(float fieldOfView, float seconds, std::function<void()> then) {
    Tween::FieldOfView(_camera, fieldOfView, seconds).RealTime().OnEnd(this, std::move(then));
}

// The boss alone: the squad would stand in the way. A great one is seen from further away, so that
// his arms are in the picture. Tall screens see more above and below instead: still further away
// the camera would stand in the wood.
void CameraRig::CloseUp(Hero& boss, std::function<void()> then) {
    constexpr double KApproach = 1.4, KPose = 0.9, KEnd = 2.4;
    constexpr float KNearest = 6, KApproached = 3, KRoom = 0.1f;  // to his sides
    const auto& body = boss.body;
    const Vec2 view = std::tan(glm::radians(_fieldOfView / 2)) * ScreenInUnits() / KScreen.y;
    const float halfWidth = body.Init().halfWidth * body.Model().LocalScale().x + KRoom;
    const float distance = std::max(halfWidth / view.x, KNearest);
    _isInCloseUp = true;
    _root->SetPosition(body.Position() + body.Forward() * distance);
    _root->SetRotation(FromAngles({0, body.Yaw() + 180, 0}));
    _node->SetLocalPosition({0, 2.5f, -KApproached});
    _node->SetLocalAngles(Vec3(0));
    _place->SetLocalPosition(Vec3(0));
    _place->SetLocalAngles(Vec3(0));
    _camera->SetFieldOfView(glm::degrees(std::atan(view.y)) * 2);
    _range = _camera->Range();
    _camera->SetRange({0.5f, _range.y});
    _camera->SetMask(~(1u << Side::KSquadLayer));
    Tween::Move(_node, {0, 2, 0}, KApproach).RealTime();
    Sequence(this)
        .Call(KPose,
              [boss = Ref<Hero>(&boss)] {
                  if (boss) boss->body.StartAttack(0);
              })
        .Call(KEnd, [this, then = std::move(then)] { EndCloseUp(then); })
        .RealTime();
}

void CameraRig::EndCloseUp(const std::function<void()>& then) {
    _isInCloseUp = false;
    _camera->SetFieldOfView(_fieldOfView);
    _camera->SetRange(_range);
    _camera->SetMask(Layers::KEverything);
    SetView(ViewOfWaves());
    Frame();
    then();
}

// ---- between field and screen

Vec3 CameraRig::ToScreen(const Vec3& place, float height) const {
    const engine::View view = _camera->GetView();
    return view.ToScreen(place + view.flatUp * height);
}

Vec3 CameraRig::FromScreen(const Vec3& point) const {
    const Ray ray = _camera->RayThrough(Vec2(point));
    const auto& camera = _camera->Host();
    return camera.Position() +
           ray.direction * (point.z / glm::dot(ray.direction, camera.Forward()));
}

Vec3 CameraRig::Right() const {
    return _camera->GetView().right;
}

}  // namespace battle
