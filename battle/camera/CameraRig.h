#pragma once

#include "battle/Units.h"
#include "battle/camera/Framing.h"
#include "battle/camera/Views.h"
#include "engine/core/Component.h"
#include "engine/draw/Camera.h"
#include "engine/tween/PreparedTween.h"
#include "engine/tween/Tween.h"

namespace framework {
struct Event;
}

namespace battle {

// The camera of a place where battles are fought: template "Camera/CameraController". Its root
// stands between both sides, or follows the leader; below it hangs the view, and below that
// the camera, which is moved until everybody is in the picture: slowly in waves, and in other
// fights until both sides have met.
//
//     cameraRoot      where one looks, and from which side
//       cameraNode    the view of the mode
//         cameraPlace   how far away, and how steeply down
//           mainCamera  shakes
class CameraRig final : public engine::Component, public CameraController {
 public:
    // ---- settings of the template
    float moveSpeed = 5, turnSpeed = 3;  // shares of the way each second
    engine::Vec3 offset{0};              // of the camera from its view, behind the leader
    float steeper = 16;                  // than its view, in degrees
    float nearest = 14;                  // to what lies in the middle of a fight
    engine::Vec4 margins{0};             // without figures: left, bottom, right, top
    engine::Vec4 halfPageMargins{0};     // the same while a half page is open

    void SetView(CameraMode view) override;
    void PlaceAt(const engine::Vec3& place, float yaw) override;
    void PlaceCameraOnFirstEntry() override;
    void Frame() override;

    void Shake(float seconds, float strength, int vibrato, float randomness) override;
    void ShakeForCrit() override { _critShake->Play(); }
    void ZoomTo(float fieldOfView, float seconds, std::function<void()> then) override;
    void CloseUp(Hero& boss, std::function<void()> then) override;
    bool IsInCloseUp() const override { return _isInCloseUp; }
    void Turn(float drag) override;

    engine::Vec3 ToScreen(const engine::Vec3& place, float height = 0) const override;
    engine::Vec3 FromScreen(const engine::Vec3& point) const override;
    engine::Vec3 Right() const override;

    void OnCreate() override;
    void OnLateUpdate() override;
    void OnDestroy() override;

 private:
    void TakePose();
    void OnScreenResized();
    void OnHalfScreenToggled(const framework::Event& event);
    Lens LensNow() const;
    engine::Vec3 PlaceToSeeAll() const;
    bool LooksFromBehind() const;
    void SeeAllSettle();
    void GoAlong(float haste);
    void GoAlongUntilAllHaveMet();
    void FollowLeader();
    void TurnOn();
    void EndCloseUp(const std::function<void()>& then);

    engine::Ref<FightManager> _fight;
    engine::Ref<engine::Node> _root, _node, _place;
    engine::Ref<engine::Camera> _camera;
    engine::Ref<engine::PreparedTween> _critShake;
    engine::Tween _shake;
    CameraMode _view = CameraMode::FixedView;
    bool _isFramed = false, _isInCloseUp = false, _goesAlong = false, _hasHalfPage = false;
    double _framedAt = 0;
    float _haste = 0;        // with which it does, as it starts and stops gently
    float _fieldOfView = 0;  // as its template says
    engine::Vec2 _range{0};  // so, too: the close-up needs another
    float _turn = 0;         // degrees a second, from a drag that runs out
};

}  // namespace battle
