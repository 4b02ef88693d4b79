#include "battle/camera/Views.h"

#include <iterator>

#include "config/XPlayerPrefs.h"

namespace battle {

namespace {

constexpr Pose KPoses[] = {
    {{-2.4f, 9, -15.5f}, {26, 10, 0}},            // fixed
    {{0, 9, -16.3f}, {20, 0, 0}},                 // from behind
    {{-6.2f, 6.28f, 10.83f}, {26.32f, -210, 0}},  // half from the front
    {{-6.12f, 7.33f, -10.21f}, {26.32f, 30, 0}},  // half from behind
    {{4, 9.5f, 14}, {26, -164, 0}},               // event copy
    {{15, 9, -4}, {26, 286, 0}},                  // tower
    {{15.2f, 9, -2.5f}, {26, -80, 0}},            // between players
    {{4.5f, 11.8f, 15}, {27.5f, -164, 0}},        // trial
    {{2.4f, 13, 18.4f}, {24, -170, 0}, 100},      // guild boss
    {{7.5f, 7, -11}, {20, -34, 0}, 100},          // dragon
    {{-2.4f, 9, -15.5f}, {26, 10, 0}},            // mythical copy
};
static_assert(std::size(KPoses) == static_cast<size_t>(CameraMode::MythicalCopyView) + 1);

}  // namespace

const Pose& PoseOf(CameraMode view) {
    return KPoses[static_cast<size_t>(view)];
}

CameraMode ViewOfWaves() {
    return config::XPlayerPrefs::instance().GetIdleCameraMode() ? CameraMode::FollowBehind
                                                                : CameraMode::FixedView;
}

}  // namespace battle
