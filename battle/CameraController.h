#pragma once

#include <functional>

#include "engine/core/Math.h"

namespace battle {

class Hero;

enum class CameraMode {
    FixedView = 0,
    FollowBehind = 1,
    Front30View = 2,
    Behind30View = 3,
    EventCopyView = 4,
    ChallengeTowerView = 5,
    PVPView = 6,
    TrialView = 7,
    GuildBossView = 8,
    ElderDragonView = 9,
    MythicalCopyView = 10,
};

// What fight, director, hub and settings ask of the battle's camera. Nothing that decides asks it
// where it stands. A place without one has this, which sees nothing. Each place brings its own, in
// the view of the waves.
class CameraController {
 public:
    virtual ~CameraController() = default;

    // ---- where it stands
    virtual void SetView(CameraMode) {}
    // Puts the rig on a place at once, looking as its view says.
    virtual void PlaceAt(const engine::Vec3& /*place*/, float /*yaw*/) {}
    virtual void PlaceCameraOnFirstEntry() {}
    // Both sides of a fight stand: as near as all of them can be seen. Waves need no call.
    virtual void Frame() {}

    // ---- what it does
    virtual void Shake(float /*seconds*/, float /*strength*/, int /*vibrato*/,
                       float /*randomness*/) {}
    virtual void ShakeForCrit() {}  // the short one that its template brings
    virtual void ZoomTo(float /*fieldOfView*/, float /*seconds*/, std::function<void()> then) {
        then();
    }
    // Shows a boss that has just come, then the whole field, and calls back.
    virtual void CloseUp(Hero& /*boss*/, std::function<void()> then) { then(); }
    virtual bool IsInCloseUp() const { return false; }
    // The player drags the field sideways, in pixels.
    virtual void Turn(float /*drag*/) {}

    // ---- between field and screen: X and Y are pixels from the lower left, Z is the distance,
    // which is below 0 for what lies behind it. Height: of a point of a flat figure that stands
    // there.
    virtual engine::Vec3 ToScreen(const engine::Vec3& /*place*/, float /*height*/ = 0) const {
        return {0, 0, -1};
    }
    virtual engine::Vec3 FromScreen(const engine::Vec3& /*point*/) const { return engine::Vec3(0); }
    // Over the ground; null where nobody looks.
    virtual engine::Vec3 Right() const { return engine::Vec3(0); }

    static CameraController& Nobody() {
        static CameraController nobody;
        return nobody;
    }
};

}  // namespace battle
