/*
 * Turns loose triangles into the byte block from which Detour makes a navigation mesh. The
 * triangles are first turned upwards and lowered a little, the walker's sizes become whole cells,
 * and Recast then goes from a grid of solid columns to open space, regions, outlines and polygons.
 * The polygons and their finer heights are at last packed by Detour into one block. Each step
 * reads what the one before it left, so their order is fixed, and too few corners, a failed step
 * or a result without polygons gives empty data.
 */
#include "engine/navigation/WalkMeshBuilder.h"

#include <recastnavigation/DetourNavMesh.h>
#include <recastnavigation/DetourNavMeshBuilder.h>
#include <recastnavigation/Recast.h>

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>

namespace engine {
namespace {

// The size of a grid cell across and upwards, in world units. A smaller cell follows the ground
// more closely but costs more memory and time.
constexpr float KCell = 0.25f, KCellHeight = 0.05f;

// Recast's objects must go back through its own free functions, so each owner is given the
// matching one when it is made.
template <class T>
using Owned = std::unique_ptr<T, void (*)(T*)>;

struct Ground {
    // Corners aren't shared: each triangle brings its own three, and the indices simply count up.
    std::vector<float> corners;  // three numbers each
    std::vector<int> triangles;
    Vec3 low, high;
};

// All triangles are turned to face upwards. Heights become those of the next cell above; with the
// lowest ground in the middle of a cell, half a cell less gives its true height.
Ground SeenFromAbove(const std::vector<Vec3>& corners) {
    // Reads the first corner, so the list must not be empty; BuildWalkData sees to that.
    Ground ground{{}, {}, corners[0], corners[0]};
    for (size_t i = 0; i + 2 < corners.size(); i += 3) {
        Vec3 a = corners[i], b = corners[i + 1], c = corners[i + 2];
        // Recast judges the slope by the upward part of the normal, so a triangle wound the other
        // way would count as too steep. Swapping two corners turns the normal round.
        if (glm::cross(b - a, c - a).y < 0) std::swap(b, c);
        for (Vec3 corner : {a, b, c}) {
            corner.y -= KCellHeight / 2;
            ground.triangles.push_back(static_cast<int>(ground.triangles.size()));
            ground.corners.insert(ground.corners.end(), {corner.x, corner.y, corner.z});
            ground.low = glm::min(ground.low, corner);
            ground.high = glm::max(ground.high, corner);
        }
    }
    // Puts the lowest ground in the middle of a cell. Ground at height 0 was lowered to -0.025 and
    // the grid begins at -0.05, so it lies half a cell up; rounded up to 1 cell that is -0.05 +
    // 0.05 = 0 again.
    ground.low.y -= KCellHeight / 2;
    return ground;
}

rcConfig Settings(const Ground& ground, const WalkMesh::Walker& walker) {
    // What isn't set stays 0. For maxEdgeLen this means that long outer edges aren't split.
    rcConfig settings{};
    settings.cs = KCell;
    settings.ch = KCellHeight;
    for (int i = 0; i < 3; ++i) {
        settings.bmin[i] = ground.low[i];
        settings.bmax[i] = ground.high[i];
    }
    rcCalcGridSize(settings.bmin, settings.bmax, settings.cs, &settings.width, &settings.height);
    settings.walkableSlopeAngle = walker.slope;
    // Height and radius are rounded up and the climb down, so that rounding doesn't open ground
    // the walker can't use. The default walker needs 2 / 0.05 = 40 cells of headroom, climbs 0.4 /
    // 0.05 = 8 and keeps 0.4 / 0.25 = 1.6, so 2 cells, from walls.
    settings.walkableHeight = static_cast<int>(std::ceil(walker.height / KCellHeight));
    settings.walkableClimb = static_cast<int>(walker.climb / KCellHeight);
    settings.walkableRadius = static_cast<int>(std::ceil(walker.radius / KCell));
    settings.maxSimplificationError = 1.3f;
    // Counted in cells: islands below 64 * 0.25 * 0.25 = 4 square units are dropped, and regions
    // below 25 are merged into neighbours where possible.
    settings.minRegionArea = 64;
    settings.mergeRegionArea = 400;
    settings.maxVertsPerPoly = DT_VERTS_PER_POLYGON;
    settings.detailSampleDist = 6 * KCell;
    settings.detailSampleMaxError = 2 * KCellHeight;
    return settings;
}

struct Polygons {
    Owned<rcPolyMesh> mesh{rcAllocPolyMesh(), rcFreePolyMesh};
    Owned<rcPolyMeshDetail> detail{rcAllocPolyMeshDetail(), rcFreePolyMeshDetail};
};

// False as soon as one step fails; the polygons may then be half made and must not be used.
bool Trace(const Ground& ground, const rcConfig& s, Polygons& polygons) {
    // False switches off Recast's log and timers.
    rcContext context(false);
    Owned<rcHeightfield> solid(rcAllocHeightfield(), rcFreeHeightField);
    int corners = static_cast<int>(ground.corners.size() / 3);
    int triangles = static_cast<int>(ground.triangles.size() / 3);
    // Zero means not walkable, and marking writes only to those that are flat enough. The steep
    // ones are still rasterized, so they stand in the way as walls.
    std::vector<unsigned char> areas(ground.triangles.size() / 3, 0);
    rcMarkWalkableTriangles(&context, s.walkableSlopeAngle, ground.corners.data(), corners,
                            ground.triangles.data(), triangles, areas.data());
    if (!rcCreateHeightfield(&context, *solid, s.width, s.height, s.bmin, s.bmax, s.cs, s.ch) ||
        !rcRasterizeTriangles(&context, ground.corners.data(), corners, ground.triangles.data(),
                              areas.data(), triangles, *solid, s.walkableClimb))
        return false;
    // The first filter makes low obstacles walkable that can be stepped onto; the next two take
    // away ledges and places without headroom. They need the finished columns, and the open space
    // built below takes over their result.
    rcFilterLowHangingWalkableObstacles(&context, s.walkableClimb, *solid);
    rcFilterLedgeSpans(&context, s.walkableHeight, s.walkableClimb, *solid);
    rcFilterWalkableLowHeightSpans(&context, s.walkableHeight, *solid);

    Owned<rcCompactHeightfield> open(rcAllocCompactHeightfield(), rcFreeCompactHeightfield);
    Owned<rcContourSet> contours(rcAllocContourSet(), rcFreeContourSet);
    // Eroding comes before the regions, so that the polygons already keep the walker's radius from
    // the walls and its middle may go right up to their edges.
    return rcBuildCompactHeightfield(&context, s.walkableHeight, s.walkableClimb, *solid, *open) &&
           rcErodeWalkableArea(&context, s.walkableRadius, *open) &&
           rcBuildDistanceField(&context, *open) &&
           rcBuildRegions(&context, *open, 0, s.minRegionArea, s.mergeRegionArea) &&
           rcBuildContours(&context, *open, s.maxSimplificationError, s.maxEdgeLen, *contours) &&
           rcBuildPolyMesh(&context, *contours, s.maxVertsPerPoly, *polygons.mesh) &&
           rcBuildPolyMeshDetail(&context, *polygons.mesh, *open, s.detailSampleDist,
                                 s.detailSampleMaxError, *polygons.detail);
}

}  // namespace

WalkData BuildWalkData(const std::vector<Vec3>& corners, const WalkMesh::Walker& walker) {
    if (corners.size() < 3) return {};
    Ground ground = SeenFromAbove(corners);
    rcConfig settings = Settings(ground, walker);
    Polygons polygons;
    // Trace reports failed steps, not a lack of ground: a strip too narrow for the walker can be
    // eroded away entirely.
    if (!Trace(ground, settings, polygons) || polygons.mesh->npolys == 0) return {};

    rcPolyMesh& mesh = *polygons.mesh;
    rcPolyMeshDetail& detail = *polygons.detail;
    // A polygon without a flag passes no Detour filter, so all get one. The same area for all
    // means the same cost everywhere.
    std::fill_n(mesh.flags, mesh.npolys, 1);
    std::fill_n(mesh.areas, mesh.npolys, 0);
    // Only points into the mesh and its detail, which must live until the data is created.
    dtNavMeshCreateParams parts{};
    parts.verts = mesh.verts;
    parts.vertCount = mesh.nverts;
    parts.polys = mesh.polys;
    parts.polyAreas = mesh.areas;
    parts.polyFlags = mesh.flags;
    parts.polyCount = mesh.npolys;
    parts.nvp = mesh.nvp;
    parts.detailMeshes = detail.meshes;
    parts.detailVerts = detail.verts;
    parts.detailVertsCount = detail.nverts;
    parts.detailTris = detail.tris;
    parts.detailTriCount = detail.ntris;
    // World units here, unlike the cells in the settings.
    parts.walkableHeight = walker.height;
    parts.walkableRadius = walker.radius;
    parts.walkableClimb = walker.climb;
    std::copy_n(mesh.bmin, 3, parts.bmin);
    std::copy_n(mesh.bmax, 3, parts.bmax);
    parts.cs = mesh.cs;
    parts.ch = mesh.ch;
    parts.buildBvTree = true;

    WalkData data;
    // Allocates the bytes with Detour's allocator; they belong to whoever gets the result. On
    // failure they stay null.
    dtCreateNavMeshData(&parts, &data.bytes, &data.size);
    return data;
}

}  // namespace engine
