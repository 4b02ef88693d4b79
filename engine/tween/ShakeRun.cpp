/*
 * Plays a shake as a zigzag of random turning points that shrinks to nothing and ends at zero.
 * BeginPass rolls the points and OffsetAt blends between two neighbours. ShowPass hands the step
 * from the last offset to the new one to a ShakenPlace, which can be shared with other shakes of
 * the node, so _offset has to match what this run last handed over.
 */
#include "engine/tween/ShakeRun.h"

#include <algorithm>
#include <cmath>
#include <glm/trigonometric.hpp>
#include <random>

#include "engine/tween/Tweens.h"

namespace engine {

// Shakes have dice of their own: showing more or fewer of them must not change a fight.
static double Dice(double low, double high) {
    static std::minstd_rand dice;
    return low + (high - low) * (dice() - dice.min()) / double(dice.max() - dice.min());
}

void ShakeRun::BeginPass() {
    int swings = std::max(2, static_cast<int>(std::lround(vibration * seconds)));
    _turningPoints.assign(1, Vec3(0));
    double angle = Dice(0, 360);
    for (int i = 1; i < swings; ++i) {
        // With vibration 10 and 0.5 seconds there are 5 swings: rest falls from 1 at i = 1 to 0.4
        // at i = 4, and the zero point below closes the fifth.
        double rest = 1 - double(i - 1) / swings;
        double radians = glm::radians(angle);
        Vec3 way(std::cos(radians), std::sin(radians), i % 2 ? 1 : -1);
        _turningPoints.push_back(strength * way * static_cast<float>(rest));
        angle += 180 + Dice(-randomness, randomness);
    }
    _turningPoints.push_back(Vec3(0));
}

Vec3 ShakeRun::OffsetAt(double time) const {
    // Being strictly below seconds keeps last + 1 inside the vector, and a shake of no length
    // never gets to the division.
    if (time <= 0 || time >= seconds || _turningPoints.empty()) return Vec3(0);
    double place = time / seconds * static_cast<double>(_turningPoints.size() - 1);
    auto last = static_cast<size_t>(place);
    double way = Eased(easing, place - static_cast<double>(last));
    return glm::mix(_turningPoints[last], _turningPoints[last + 1], static_cast<float>(way));
}

void ShakeRun::ShowPass(double time) {
    Vec3 offset = OffsetAt(time);
    if (!_place && offset == Vec3(0)) return;
    if (!_place) _place = Tweens::Current().Shaken(_node, _kind);
    _place->Change(_offset, offset);
    _offset = offset;
    // Lets go as soon as the offset is zero; when no other shake holds the place, its destructor
    // puts the node at rest.
    if (offset == Vec3(0)) _place.reset();
}

void ShakeRun::Release() {
    if (!_place) return;
    _place->Change(_offset, Vec3(0));
    _offset = Vec3(0);
    _place.reset();
}

}  // namespace engine
