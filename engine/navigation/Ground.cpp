#include "engine/navigation/Ground.h"

#include "engine/core/Log.h"
#include "engine/core/Surface.h"
#include "engine/navigation/Navigation.h"

namespace engine {
namespace {

void Collect(const Node& node, std::vector<Vec3>& corners) {
    if (!node.IsActive()) return;
    auto own = WorldCorners(node);
    corners.insert(corners.end(), own.begin(), own.end());
    for (auto& child : node.Children()) Collect(*child, corners);
}

}  // namespace

const std::shared_ptr<const WalkMesh>& Ground::Mesh() {
    if (std::exchange(_isKnown, true)) return _mesh;
    std::vector<Vec3> corners;
    Collect(Host(), corners);
    _mesh = WalkMesh::Build(corners, {.radius = walkerRadius});
    if (!_mesh) Log::Warning("{}: there is no ground to walk on", Host().Path());
    return _mesh;
}

void Ground::Refresh() {
    _isKnown = false;
}

void Ground::OnEnable() {
    Navigation::Current().Add(this);
}

void Ground::OnDisable() {
    Navigation::Current().Remove(this);
}

COMPONENT(Ground) {
    it.Has("walkerRadius", &Ground::walkerRadius);
}

}  // namespace engine
