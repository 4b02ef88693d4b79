/*
 * Fills a box around the node with flyers and keeps them moving. OnStart creates them from random
 * templates, each with a place and a target; OnUpdate moves each one straight towards its target,
 * and Seek picks a new target on arrival. All positions are local to the node, so the swarm moves
 * along with it.
 */
#include "spare/Butterfly.h"

#include <sstream>

#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "engine/core/Random.h"

namespace spare {

using namespace engine;

COMPONENT(Butterfly) {
    it.Has("zone", &Butterfly::zoneSize);
    it.Has("kinds", &Butterfly::butterflyObjects);
    it.Has("count", &Butterfly::butterflyCount);
    it.Has("speed", &Butterfly::maxSpeed);
    it.Has("near", &Butterfly::arrivalRadius);
}

void Butterfly::OnStart() {
    std::istringstream words(butterflyObjects);
    const std::vector<std::string> kinds{std::istream_iterator<std::string>(words), {}};
    // Without templates there is nothing to choose from below.
    if (kinds.empty()) return;
    for (int i = 0; i < butterflyCount; ++i) {
        const auto kind = static_cast<size_t>(Random::Below(static_cast<int>(kinds.size())));
        auto node = Assets::Create(kinds[kind], &Host());
        node->SetLocalPosition(GetRandomTarget());
        _flyers.push_back({node, GetRandomTarget()});
    }
}

void Butterfly::OnUpdate() {
    for (auto& flyer : _flyers) Seek(flyer);
}

Vec3 Butterfly::GetRandomTarget() const {
    const Vec3 share(Random::Between(-0.5f, 0.5f), Random::Between(-0.5f, 0.5f),
                     Random::Between(-0.5f, 0.5f));
    // A zone 10 wide gives places from -5 to 5 on that axis.
    return zoneSize * share;
}

void Butterfly::Seek(Flyer& flyer) const {
    const Vec3 way = flyer.target - flyer.node->LocalPosition();
    const float distance = glm::length(way), step = maxSpeed * Clock::Delta();
    // Counting a whole step as arrival keeps a fast flyer or a long frame from overshooting. It
    // also catches a distance of 0, by which the lines below would divide.
    if (distance <= std::max(arrivalRadius, step)) {
        flyer.target = GetRandomTarget();
        return;
    }
    flyer.node->SetLocalRotation(LookRotation(way / distance));
    flyer.node->SetLocalPosition(flyer.node->LocalPosition() + way / distance * step);
}

}  // namespace spare
