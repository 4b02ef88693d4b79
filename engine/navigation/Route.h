#pragma once

#include <memory>

#include "engine/navigation/WalkMesh.h"

class dtPathCorridor;

namespace engine {

// One agent's place on the ground and its way over it.
class Route {
 public:
    Route(std::shared_ptr<const WalkMesh> mesh, const WalkMesh::Spot& spot);
    ~Route();

    const std::shared_ptr<const WalkMesh>& Mesh() const { return _mesh; }
    Vec3 Position() const;
    uint32_t Polygon() const;

    // Takes the way to a place, or to as near as one can get.
    void LeadTo(const Vec3& target);
    void End();
    bool IsOver() const { return !_hasTarget; }

    // Slides along the edges of the ground instead of leaving it.
    void MoveTo(const Vec3& position);
    // The points from here to the end where the way turns, and how far that is; none when it is
    // over.
    const std::vector<Vec3>& Corners() const;
    float Length() const;
    // The end, and how far it is at least: without a look at the corners.
    Vec3 Target() const;
    float LeastLength() const;

 private:
    void Measure() const;
    bool FollowTo(const Vec3& target);

    std::shared_ptr<const WalkMesh> _mesh;
    std::unique_ptr<dtPathCorridor> _corridor;
    bool _hasTarget = false;
    Vec3 _wanted{0};
    mutable bool _isMeasured = false;
    mutable float _length = 0;
    mutable std::vector<Vec3> _corners;
};

}  // namespace engine
