// The part of Node that knows where it is.
#include <glm/gtc/quaternion.hpp>
#include <glm/matrix.hpp>

#include "engine/core/Node.h"

namespace engine {

void Node::SetLocalPosition(const Vec3& position) {
    if (_position == position) return;
    _position = position;
    MarkMoved();
}

void Node::SetLocalRotation(const Quat& rotation) {
    if (_rotation == rotation) return;
    _rotation = rotation;
    MarkMoved();
}

void Node::SetLocalScale(const Vec3& scale) {
    if (_scale == scale) return;
    _scale = scale;
    MarkMoved();
}

// A place is known only if all above it are, so an unknown one has nothing known below it.
void Node::MarkMoved() {
    ++_placeVersion;
    if (!_placeIsKnown) return;
    _placeIsKnown = false;
    for (auto& child : _children) child->MarkMoved();
}

uint32_t Node::PlaceVersion() const {
    ToWorld();
    return _placeVersion;
}

const Mat4& Node::ToWorld() const {
    if (_placeIsKnown) return _toWorld;
    Mat4 local = glm::mat4_cast(_rotation);
    for (int i = 0; i < 3; ++i) local[i] *= _scale[i];
    local[3] = Vec4(_position, 1);
    _toWorld = _parent ? _parent->ToWorld() * local : local;
    _placeIsKnown = true;
    return _toWorld;
}

Vec3 Node::Position() const {
    return Vec3(ToWorld()[3]);
}
Quat Node::Rotation() const {
    return _parent ? _parent->Rotation() * _rotation : _rotation;
}
Vec3 Node::WorldScale() const {
    return _parent ? _parent->WorldScale() * _scale : _scale;
}

void Node::SetPosition(const Vec3& position) {
    SetLocalPosition(_parent ? _parent->PointToLocal(position) : position);
}

void Node::SetRotation(const Quat& rotation) {
    SetLocalRotation(_parent ? glm::inverse(_parent->Rotation()) * rotation : rotation);
}

Vec3 Node::PointToWorld(const Vec3& local) const {
    return Vec3(ToWorld() * Vec4(local, 1));
}

Vec3 Node::PointToLocal(const Vec3& world) const {
    if (_isRoot && ToWorld() == Mat4(1)) return world;
    // Something squeezed to nothing has no inside: every point is its middle.
    if (glm::determinant(ToWorld()) == 0) return Vec3(0);
    return Vec3(glm::inverse(ToWorld()) * Vec4(world, 1));
}

}  // namespace engine
