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

// What fight, director and settings ask of the battle's camera. Nothing that decides asks it where
// it stands. A place without one has this, which sees nothing.
class CameraController {
 public:
    virtual ~CameraController() = default;

    virtual void SetView(CameraMode) {}
    virtual CameraMode View() const { return {}; }
    // Puts the rig on a place at once, looking as its view says.
    virtual void PlaceAt(const engine::Vec3& /*place*/, float /*yaw*/) {}
    virtual void PlaceCameraOnFirstEntry() {}
    // Both sides stand: as near as all of them can be seen.
    virtual void Frame() {}

    virtual void Shake(float /*seconds*/, float /*strength*/, int /*vibrato*/,
                       float /*randomness*/) {}
    virtual void ShakeForCrit() {}  // the short one that its template brings
    virtual void ZoomTo(float /*fieldOfView*/, float /*seconds*/, std::function<void()> then) {
        then();
    }
    virtual void CloseUp(Hero& /*boss*/, std::function<void()> then) { then(); }

    static CameraController& Nobody() {
        static CameraController nobody;
        return nobody;
    }
};

}  // namespace battle
