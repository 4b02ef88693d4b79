#pragma once

#include <string>

#include "engine/core/Surface.h"
#include "engine/draw/Mesh.h"
#include "engine/draw/Visual.h"

namespace engine {

// A mesh in a scene.
class Model : public Visual, public Surface {
 public:
    const MeshRef& GetMesh() const { return _mesh; }
    void SetMesh(MeshRef mesh) { _mesh = std::move(mesh); }
    // "Place/Land", or "Place/Land Place/Frost" with other colours.
    void SetMeshNamed(const std::string& pathAndColors);
    // Lies below everything and hides nothing. Of two grounds the one further ahead covers the
    // other, so no ground is see-through.
    void SetGround(bool isGround) { _isGround = isGround; }
    bool IsGround() const { return _isGround; }

    void Paint(Painting& painting) override;
    std::vector<Vec3> Corners() const override;

 private:
    MeshRef _mesh;
    bool _isGround = false;
};

}  // namespace engine
