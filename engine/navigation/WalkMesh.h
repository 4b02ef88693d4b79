#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/core/Math.h"

class dtNavMesh;
class dtNavMeshQuery;
class dtQueryFilter;

namespace engine {

// The part of the ground where one can walk, as polygons. Made from triangles; the same ones give
// the same mesh. (The library below it calls a mirrored world its own: it only has to see the
// triangles from above, which is settled where it gets them.)
class WalkMesh {
 public:
    struct Walker {
        float radius = 0.4f, height = 2;
        float climb = 0.4f;  // the highest step
        float slope = 45;    // the steepest ground, in degrees
    };
    // Corners come in threes. Null when nothing of it can be walked on.
    static std::unique_ptr<WalkMesh> Build(const std::vector<Vec3>& corners, const Walker& walker);
    ~WalkMesh();

    struct Spot {
        Vec3 point;
        uint32_t polygon;
    };
    // The nearest spot, near by first and then far around.
    std::optional<Spot> Nearest(const Vec3& point) const;
    // The spot at the end of a straight walk; none when it would leave the ground.
    std::optional<Spot> GoStraight(const Spot& from, const Vec3& to) const;
    // The polygons from one spot to the other, or to as near to it as one can get.
    std::vector<uint32_t> Route(const Spot& from, const Spot& to) const;
    // The points where the way turns, with its start and its end; empty when there is none.
    std::vector<Vec3> Way(const Vec3& from, const Vec3& to) const;

    struct Edge {
        Vec3 point, normal;  // the normal leads back onto the ground
        float distance;
    };
    std::optional<Edge> ClosestEdge(const Vec3& point) const;

    dtNavMeshQuery* Query() const { return _query.get(); }
    const dtQueryFilter* Filter() const { return _filter.get(); }

 private:
    struct Free {
        void operator()(dtNavMesh* mesh) const;
        void operator()(dtNavMeshQuery* query) const;
    };
    WalkMesh();

    std::unique_ptr<dtNavMesh, Free> _mesh;
    std::unique_ptr<dtNavMeshQuery, Free> _query;
    std::unique_ptr<dtQueryFilter> _filter;
};

}  // namespace engine
