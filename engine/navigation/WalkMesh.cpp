/*
 * Answers questions about the walkable surface through Detour. Build turns corners into mesh data
 * and sets up a query on it, or returns null. Way and ClosestEdge first put their points on the
 * mesh with Nearest, which yields a Spot, a point with its polygon. Route finds the polygons
 * between two spots, and Way the points where one turns on them.
 */
#include "engine/navigation/WalkMesh.h"

#include <recastnavigation/DetourAlloc.h>
#include <recastnavigation/DetourNavMesh.h>
#include <recastnavigation/DetourNavMeshQuery.h>

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/gtc/type_ptr.hpp>

#include "engine/navigation/WalkMeshBuilder.h"

namespace engine {
namespace {

constexpr int KLongestRoute = 512;  // in polygons

}  // namespace

WalkMesh::WalkMesh()
    : _mesh(dtAllocNavMesh()), _query(dtAllocNavMeshQuery()), _filter(new dtQueryFilter) {}

WalkMesh::~WalkMesh() = default;

// It comes from dtAllocNavMesh, so it has to go back to Detour and not to delete.
void WalkMesh::Free::operator()(dtNavMesh* mesh) const {
    dtFreeNavMesh(mesh);
}

void WalkMesh::Free::operator()(dtNavMeshQuery* query) const {
    dtFreeNavMeshQuery(query);
}

std::unique_ptr<WalkMesh> WalkMesh::Build(const std::vector<Vec3>& corners, const Walker& walker) {
    WalkData data = BuildWalkData(corners, walker);
    if (!data.bytes) return nullptr;
    std::unique_ptr<WalkMesh> made(new WalkMesh);
    // With DT_TILE_FREE_DATA the mesh owns the bytes once init succeeds; if it fails they are
    // still to be freed here.
    if (dtStatusFailed(made->_mesh->init(data.bytes, data.size, DT_TILE_FREE_DATA))) {
        dtFree(data.bytes);
        return nullptr;
    }
    // Room for 2048 search nodes. If this fails, made frees the mesh and its bytes on the way out.
    if (dtStatusFailed(made->_query->init(made->_mesh.get(), 4 * KLongestRoute))) return nullptr;
    return made;
}

std::optional<WalkMesh::Spot> WalkMesh::Nearest(const Vec3& point) const {
    // Half sizes of the box that is searched, small first: a point 5 beside the ground is found by
    // the second. Polygon 0 means none.
    for (Vec3 reach : {Vec3(1, 2, 1), Vec3(8, 20, 8), Vec3(1000)}) {
        Spot spot{};
        _query->findNearestPoly(glm::value_ptr(point), glm::value_ptr(reach), _filter.get(),
                                &spot.polygon, glm::value_ptr(spot.point));
        if (spot.polygon) return spot;
    }
    return {};
}

std::optional<WalkMesh::Spot> WalkMesh::GoStraight(const Spot& from, const Vec3& to) const {
    constexpr int KMost = 64;
    uint32_t polygons[KMost];
    float part = 0, normal[3];
    int count = 0;
    _query->raycast(from.polygon, glm::value_ptr(from.point), glm::value_ptr(to), _filter.get(),
                    &part, normal, polygons, &count, KMost);
    // raycast gives a part above 1 if it meets no edge, else how far along it was stopped.
    if (part <= 1 || count == 0) return {};
    // Keeps the height of the given point, not that of the ground.
    return Spot{to, polygons[count - 1]};
}

std::vector<uint32_t> WalkMesh::Route(const Spot& from, const Spot& to) const {
    std::vector<uint32_t> polygons(KLongestRoute);
    int count = 0;
    // If the end can't be reached, the polygons lead to the one nearest to it, so callers compare
    // the last with the one they wanted.
    _query->findPath(from.polygon, to.polygon, glm::value_ptr(from.point), glm::value_ptr(to.point),
                     _filter.get(), polygons.data(), &count, KLongestRoute);
    polygons.resize(static_cast<size_t>(count));
    return polygons;
}

std::vector<Vec3> WalkMesh::Way(const Vec3& from, const Vec3& to) const {
    auto start = Nearest(from), end = Nearest(to);
    if (!start || !end) return {};
    auto route = Route(*start, *end);
    if (route.empty()) return {};
    if (route.back() != end->polygon)  // as near as one can get
        _query->closestPointOnPoly(route.back(), glm::value_ptr(end->point),
                                   glm::value_ptr(end->point), nullptr);

    std::vector<Vec3> points(KLongestRoute);
    int count = 0;
    // The points include both ends; the vector has its full size for this and is cut to the count
    // after.
    _query->findStraightPath(glm::value_ptr(start->point), glm::value_ptr(end->point), route.data(),
                             static_cast<int>(route.size()), glm::value_ptr(points[0]), nullptr,
                             nullptr, &count, KLongestRoute);
    points.resize(static_cast<size_t>(count));
    return points;
}

std::optional<WalkMesh::Edge> WalkMesh::ClosestEdge(const Vec3& point) const {
    auto spot = Nearest(point);
    if (!spot) return {};
    Edge edge{};
    // Measured from the spot on the ground, not from the point asked about, and no further than
    // 1000.
    auto status = _query->findDistanceToWall(
        spot->polygon, glm::value_ptr(spot->point), 1000, _filter.get(), &edge.distance,
        glm::value_ptr(edge.point), glm::value_ptr(edge.normal));
    return dtStatusSucceed(status) ? std::optional(edge) : std::nullopt;
}

}  // namespace engine
