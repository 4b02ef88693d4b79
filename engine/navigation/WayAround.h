#pragma once

#include <vector>

#include "engine/navigation/WalkMesh.h"

namespace engine {

// Finds the way past those who stand on the ground: straight from one to the next of the points
// around them and of the corners of the ground.
class WayAround {
 public:
    struct Ring {  // nobody gets nearer to the center
        Vec3 center;
        float radius;
    };
    WayAround(const WalkMesh& mesh, const WalkMesh::Spot& from, std::vector<Vec3> corners,
              std::vector<Ring> rings);

    // Whether somebody stands in the way at all.
    bool IsNeeded() const { return !_inTheWay.empty(); }
    // The points to go to, in order. If the last corner can't be reached they end as near to it as
    // possible; none at all means that this is here.
    std::vector<Vec3> Find();

 private:
    struct Point {
        Vec3 place;
        uint32_t polygon = 0;
        float length = 0;  // of the way to here
        int before = -1;
        bool isReached = false, isDone = false;
    };
    bool TakeRingsOn(const Vec3& from, const std::vector<Vec3>& way);
    void PlacePoints();
    void Search();
    int NextToLookAt() const;
    void GoOnFrom(int index);
    std::vector<Vec3> WayTo(int index) const;

    const WalkMesh& _mesh;
    WalkMesh::Spot _from;
    std::vector<Vec3> _corners;
    std::vector<Ring> _rings, _inTheWay;
    std::vector<Point> _points;  // the start first, the goal last
};

}  // namespace engine
