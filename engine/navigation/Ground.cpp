/*
 * Gathers the corners of the active surfaces from a node downwards and has a WalkMesh made of
 * them. That happens on the first call of Mesh, from OnStart or earlier if somebody asks. While
 * enabled, the ground is listed with Navigation.
 */
#include "engine/navigation/Ground.h"

#include "engine/core/Log.h"
#include "engine/core/Surface.h"
#include "engine/navigation/Navigation.h"

namespace engine {
namespace {

void Collect(const Node& node, std::vector<Vec3>& corners) {
    // An inactive node takes everything below it out too.
    if (!node.IsActive()) return;
    auto own = WorldCorners(node);
    corners.insert(corners.end(), own.begin(), own.end());
    for (auto& child : node.Children()) Collect(*child, corners);
}

// Fights follow one another on the same field: the last mesh is kept for the next one.
std::shared_ptr<const WalkMesh> MeshOf(std::vector<Vec3> corners, float radius) {
    static struct {
        std::vector<Vec3> corners;
        float radius;
        std::shared_ptr<const WalkMesh> mesh;
    } last;
    // Equal input gives the same pointer, by which Agent::FindGround sees that routes can stay. A
    // failed build is kept as null and not repeated.
    if (last.corners != corners || last.radius != radius) {
        last.mesh = WalkMesh::Build(corners, {.radius = radius});
        last.corners = std::move(corners);
        last.radius = radius;
    }
    return last.mesh;
}

}  // namespace

const std::shared_ptr<const WalkMesh>& Ground::Mesh() {
    // Set even if the build fails, so the warning comes once; surfaces that move later change
    // nothing.
    if (std::exchange(_isKnown, true)) return _mesh;
    std::vector<Vec3> corners;
    Collect(Host(), corners);
    _mesh = MeshOf(std::move(corners), walkerRadius);
    if (!_mesh) Log::Warning("{}: there is no ground to walk on", Host().Path());
    return _mesh;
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
