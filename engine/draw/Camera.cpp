/*
 * Turns a camera's node and settings into a view, and lets the visuals paint themselves for it.
 * The view's matrix serves both ways: forwards for drawing, inverted for rays from the screen.
 * Running cameras are listed in Cameras, which sorts them and paints them in turn. Each camera
 * keeps its last two paintings, so that they can be compared.
 */
#include "engine/draw/Camera.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <glm/matrix.hpp>

#include "engine/draw/Cameras.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Visuals.h"

namespace engine {

View Camera::GetView() const {
    View view;
    view.endsAtEdges = true;
    Quat rotation = Host().Rotation();
    view.position = Host().Position();
    view.right = rotation * Vec3(1, 0, 0);
    view.up = rotation * Vec3(0, 1, 0);
    view.forward = rotation * Vec3(0, 0, 1);

    Vec2 size = _target ? Vec2(_target->width, _target->height) : Screen::Size();
    view.screen = {_viewport.x * size.x, _viewport.y * size.y, _viewport.width * size.x,
                   _viewport.height * size.y};

    // Matrices are indexed by column, so right, up and forward end up as rows. That undoes the
    // camera's rotation, and the last column undoes its position.
    Mat4 toView(1);
    for (int axis = 0; axis < 3; ++axis) {
        toView[axis] = {view.right[axis], view.up[axis], view.forward[axis], 0};
    }
    toView[3] = {-glm::dot(view.right, view.position), -glm::dot(view.up, view.position),
                 -glm::dot(view.forward, view.position), 1};
    // A height of at least 1 avoids a division by zero while the screen has no size.
    view.toClip = Projection(view.screen.width / std::max(view.screen.height, 1.0f)) * toView;

    constexpr float KLeastHeight = 0.5f;  // seen from above they would lie on the ground
    // Both directions shrink alike, so shapes keep their proportions. Tilted down by 30 degrees,
    // up.y is about 0.87; straight down it is 0 and becomes 0.5.
    float height = std::max(view.up.y, KLeastHeight);
    view.flatRight = view.right * height;
    view.flatUp = view.up * height;
    return view;
}

// Depth grows away from the camera, from -1 to 1 between the ends of the range.
Mat4 Camera::Projection(float aspect) const {
    // The far end stays behind the near one, as the depth terms divide by their difference.
    auto [nearest, furthest] = std::pair(_range.x, std::max(_range.y, _range.x + 0.01f));
    Mat4 projection(0);
    if (_flatHeight > 0) {
        // With a height of 10, a point 5 above the middle lands on 2 / 10 * 5 = 1, the upper edge.
        projection[1][1] = 2 / _flatHeight;
        projection[0][0] = projection[1][1] / aspect;
        projection[2][2] = 2 / (furthest - nearest);
        projection[3][2] = -(furthest + nearest) / (furthest - nearest);
        projection[3][3] = 1;
        return projection;
    }
    constexpr float KHalfToRadians = 3.14159265f / 360;
    // Half the angle counts: 60 degrees give 1 / tan(30 degrees), about 1.73. The clamp keeps
    // clear of 0 and 180, where this breaks down.
    projection[1][1] = 1 / std::tan(std::clamp(_fieldOfView, 1.0f, 179.0f) * KHalfToRadians);
    projection[0][0] = projection[1][1] / aspect;
    projection[2][2] = (furthest + nearest) / (furthest - nearest);
    projection[3][2] = -2 * furthest * nearest / (furthest - nearest);
    // Puts the distance into w, by which the result is divided: the nearest depth becomes -nearest
    // / nearest = -1, the furthest 1.
    projection[2][3] = 1;
    return projection;
}

Ray Camera::RayThrough(Vec2 point) const {
    View view = GetView();
    // The middle of the camera's part becomes (0, 0), its corners -1 or 1.
    Vec2 clip = (point - Vec2(view.screen.x, view.screen.y)) / view.screen.Size() * 2.0f - 1.0f;
    Mat4 toWorld = glm::inverse(view.toClip);
    auto at = [&](float depth) {
        Vec4 world = toWorld * Vec4(clip, depth, 1);
        return Vec3(world) / world.w;
    };
    // The ray starts on the near plane, not at the camera, which makes it right without
    // perspective too.
    Vec3 origin = at(-1);
    return {origin, glm::normalize(at(1) - origin)};
}

const Painting& Camera::Paint() {
    // The previous result must be put aside before Begin: KeepOrderOf and IsStill compare with it.
    std::swap(_painting, _lastPainting);
    _painting.Begin(GetView(), Atmosphere::Current());
    for (Visual* visual : Engine::Current().Use<Visuals>().All())
        if (!visual->IsInForm() && _mask >> visual->Host().Layer() & 1) visual->Paint(_painting);
    _painting.KeepOrderOf(_lastPainting);
    _painting.Finish();
    return _painting;
}

void Camera::OnEnable() {
    Engine::Current().Use<Cameras>().Add(this);
}
void Camera::OnDisable() {
    Engine::Current().Use<Cameras>().Remove(this);
}

std::vector<Camera*>& Cameras::InOrder() {
    // Sorts the list itself; cameras with equal order stay as they were. Callers loop over this
    // same list, so no camera may be enabled or disabled meanwhile.
    std::stable_sort(_all.begin(), _all.end(), [](const Camera* a, const Camera* b) {
        if (!a->Target() != !b->Target()) return a->Target() != nullptr;
        return a->Order() < b->Order();
    });
    return _all;
}

std::vector<const Camera*> Cameras::OfScreen() {
    std::vector<const Camera*> found;
    for (auto camera : InOrder())
        if (!camera->Target()) found.push_back(camera);
    return found;
}

std::vector<Camera*> Cameras::Paint(bool isScreenCovered) {
    std::vector<Camera*> painted;
    for (auto camera : InOrder()) {
        // A camera that is left out keeps its earlier painting.
        if (isScreenCovered && !camera->Target()) continue;
        camera->Paint();
        painted.push_back(camera);
    }
    return painted;
}

COMPONENT(Camera) {
    it.Has("fieldOfView", &Camera::SetFieldOfView);
    it.Has("flatHeight", &Camera::SetFlatHeight);
    it.Has("range", &Camera::SetRange);
    it.Has("background", &Camera::SetBackground);
    it.Has("order", &Camera::SetOrder);
}

}  // namespace engine
