/*
 * Keeps an agent's position and target in a Detour path corridor, the chain of polygons between
 * them. LeadTo sets the target with as little searching as it can, MoveTo shifts the position, and
 * End shrinks the corridor to where the agent is. Corners and Length are worked out by Measure
 * only when asked, so whatever moves either end has to clear _isMeasured.
 */
#include "engine/navigation/Route.h"

#include <recastnavigation/DetourNavMeshQuery.h>
#include <recastnavigation/DetourPathCorridor.h>

#include <algorithm>
#include <glm/geometric.hpp>
#include <glm/gtc/type_ptr.hpp>

namespace engine {
namespace {

constexpr int KLongestRoute = 512;
constexpr int KCorners = 64;

}  // namespace

Route::Route(std::shared_ptr<const WalkMesh> mesh, const WalkMesh::Spot& spot)
    : _mesh(std::move(mesh)), _corridor(new dtPathCorridor) {
    _corridor->init(KLongestRoute);
    _corridor->reset(spot.polygon, glm::value_ptr(spot.point));
}

Route::~Route() = default;

Vec3 Route::Position() const {
    return glm::make_vec3(_corridor->getPos());
}

Vec3 Route::Target() const {
    return glm::make_vec3(_corridor->getTarget());
}

// Corners that are nearly reached don't count.
float Route::LeastLength() const {
    // findCorners drops corners that are almost reached, so Length may come out a little shorter
    // than the straight distance: 1 counts as 0.98 here.
    constexpr float KNearly = 0.02f;
    return _hasTarget ? std::max(0.f, glm::distance(Position(), Target()) - KNearly) : 0;
}

uint32_t Route::Polygon() const {
    return _corridor->getFirstPoly();
}

// Whoever is followed has taken a small step over the same ground: its new place needs no search.
bool Route::FollowTo(const Vec3& target) {
    constexpr float KSmallStep = 1, KSame = 0.01f;
    if (glm::distance(target, _wanted) > KSmallStep) return false;
    auto polygon = _corridor->getLastPoly();
    // Cleared even if this returns false, as the target in the corridor may have moved by then.
    _isMeasured = false;
    _corridor->moveTargetPosition(glm::value_ptr(target), _mesh->Query(), _mesh->Filter());
    Vec3 off = Target() - target;
    // Height is left out: the target is held on the mesh and may lie higher or lower than asked.
    if (_corridor->getLastPoly() != polygon || std::hypot(off.x, off.z) > KSame) return false;
    _wanted = target;
    return true;
}

void Route::LeadTo(const Vec3& target) {
    if (_hasTarget && target == _wanted) return;
    if (_hasTarget && FollowTo(target)) return;
    auto end = _mesh->Nearest(target);
    if (!end) return End();
    _wanted = target;
    _isMeasured = false;

    // Whoever follows somebody has a new target in each step; most lie where the last one did.
    if (!_hasTarget || end->polygon != _corridor->getLastPoly()) {
        auto polygons = _mesh->Route({Position(), Polygon()}, *end);
        if (polygons.empty()) return End();
        // The way stops short of the target: its end becomes the nearest point on the last
        // polygon, for the corridor's target must lie there.
        if (polygons.back() != end->polygon)
            _mesh->Query()->closestPointOnPoly(polygons.back(), glm::value_ptr(end->point),
                                               glm::value_ptr(end->point), nullptr);
        _corridor->setCorridor(glm::value_ptr(end->point), polygons.data(),
                               static_cast<int>(polygons.size()));
    } else {
        _corridor->moveTargetPosition(glm::value_ptr(end->point), _mesh->Query(), _mesh->Filter());
    }
    _hasTarget = true;
}

void Route::End() {
    Vec3 position = Position();
    _corridor->reset(Polygon(), glm::value_ptr(position));
    _hasTarget = false;
    _isMeasured = false;
}

void Route::MoveTo(const Vec3& position) {
    // The position may end up elsewhere than asked, so Agent::MoveTo reads it again afterwards.
    _corridor->movePosition(glm::value_ptr(position), _mesh->Query(), _mesh->Filter());
    _isMeasured = false;
}

void Route::Measure() const {
    if (_isMeasured) return;
    _isMeasured = true;
    _length = 0;
    _corners.clear();
    if (!_hasTarget) return;

    // findCorners writes straight into the vector, which needs its full size before and is cut to
    // the count after.
    _corners.resize(KCorners);
    unsigned char flags[KCorners];
    dtPolyRef polygons[KCorners];
    int count = _corridor->findCorners(glm::value_ptr(_corners[0]), flags, polygons, KCorners,
                                       _mesh->Query(), _mesh->Filter());
    _corners.resize(static_cast<size_t>(count));
    // The first stretch is from the position to the first corner: 3 to one corner and 4 to the
    // next make 7.
    Vec3 last = Position();
    for (auto& corner : _corners) {
        _length += glm::distance(last, corner);
        last = corner;
    }
}

const std::vector<Vec3>& Route::Corners() const {
    Measure();
    return _corners;
}

float Route::Length() const {
    Measure();
    return _length;
}

}  // namespace engine
