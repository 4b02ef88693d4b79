/*
 * Carries particles through time under settings that are passed in with each call. Advance cuts
 * the time into short steps. Each Step first ages, moves and removes the particles that are there,
 * then has Emit add up what the rate and the bursts of that stretch owe, and Begin makes one
 * particle for each whole one owed while there is room. The time and the rest of the debt carry
 * over between calls, so a low rate still adds up to whole particles.
 */
#include "engine/draw/ParticleFlow.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>

#include "engine/draw/Quality.h"

namespace engine {
namespace {

constexpr float KLongestStep = 0.05f;
constexpr float KRadians = 3.14159265f / 180;

// A direction and two that stand across it.
Vec3 Across(const Vec3& direction) {
    // For a direction close to vertical, the cross product with the y axis would be nearly zero
    // and couldn't be normalized, so the x axis takes its place.
    Vec3 side = std::abs(direction.y) < 0.99f ? Vec3(0, 1, 0) : Vec3(1, 0, 0);
    return glm::normalize(glm::cross(direction, side));
}

// How many rounds have begun before this time, the one at 0 included.
int RoundsBefore(float time, float round) {
    // With rounds of 1, time 2.5 gives 3 (at 0, 1 and 2) and time 2 gives 2, as the one at 2
    // hasn't begun before it. Negative times give 0.
    return std::max(static_cast<int>(std::ceil(time / std::max(round, 0.01f))), 0);
}

template <class Value, class Mix>
Value At(const std::vector<Value>& row, float part, Mix mix) {
    // The row must not be empty. With three values, part 0.75 lies at place 1.5, halfway between
    // the second and the third.
    float place = std::clamp(part, 0.0f, 1.0f) * static_cast<float>(row.size() - 1);
    auto before = static_cast<size_t>(place);
    if (before + 1 >= row.size()) return row.back();
    return mix(row[before], row[before + 1], place - static_cast<float>(before));
}

}  // namespace

float ValueAt(const std::vector<float>& row, float part) {
    if (row.empty()) return 1;
    return At(row, part, [](float a, float b, float t) { return a + (b - a) * t; });
}

Color ValueAt(const std::vector<Color>& row, float part) {
    if (row.empty()) return {};
    return At(row, part, [](const Color& a, const Color& b, float t) {
        return Color{a.r + (b.r - a.r) * t, a.g + (b.g - a.g) * t, a.b + (b.b - a.b) * t,
                     a.a + (b.a - a.a) * t};
    });
}

void ParticleFlow::Advance(const ParticleSettings& settings, float seconds, const Mat4& toSpace,
                           bool isEmitting) {
    // After a long time at once only what still lives matters.
    float longest = settings.delay + settings.duration + std::max(settings.life.x, settings.life.y);
    // With no delay, duration 1 and life up to 1, anything over 4 seconds is cut to 4. A looping
    // source goes through all its steps.
    if (seconds > 2 * longest && !settings.loops) seconds = 2 * longest;
    while (seconds > 0) {
        float step = std::min(seconds, KLongestStep);
        Step(settings, step, toSpace, isEmitting);
        seconds -= step;
    }
}

void ParticleFlow::Step(const ParticleSettings& settings, float seconds, const Mat4& toSpace,
                        bool isEmitting) {
    // Stops at 0, or strong drag would turn the velocity round: drag 30 over 0.05 seconds would
    // leave -0.5 of it.
    float keeps = std::max(1 - settings.drag * seconds, 0.0f);
    for (auto& one : _all) {
        one.age += seconds;
        one.velocity = one.velocity * keeps + settings.pull * seconds;
        one.place += one.velocity * seconds;
        one.turn += one.spin * seconds;
    }
    std::erase_if(_all, [](const Particle& one) { return one.age >= one.life; });

    // Counted from the end of the delay. Time runs on while nothing is emitted, so bursts that
    // fall into such a pause are left out, not made up for.
    float from = _time - settings.delay;
    _time += seconds;
    float to = _time - settings.delay;
    if (isEmitting && to > 0) Emit(settings, std::max(from, 0.0f), to, toSpace);
}

void ParticleFlow::Emit(const ParticleSettings& settings, float from, float to,
                        const Mat4& toSpace) {
    if (!settings.loops && from >= settings.duration) return;
    float end = settings.loops ? to : std::min(to, settings.duration);
    float share = Quality::Current().particles;
    _owed += settings.rate * share * (end - from);

    for (auto& burst : settings.bursts) {
        // Counts starts from "from" up to but without "to", so a burst on the border of two steps
        // comes once. With duration 1 and a burst at 0.5, the step from 1.48 to 1.52 gives 2 - 1 =
        // 1.
        int times = settings.loops ? RoundsBefore(to - burst.x, settings.duration) -
                                         RoundsBefore(from - burst.x, settings.duration)
                                   : from <= burst.x && burst.x < to;
        _owed += static_cast<float>(times) * std::max(std::round(burst.y * share), 1.0f);
    }
    // The debt is paid off even when there is no room; saved up, it would burst out as soon as
    // others die.
    for (; _owed >= 1; --_owed)
        if (_all.size() < static_cast<size_t>(settings.most)) Begin(settings, toSpace);
}

void ParticleFlow::Begin(const ParticleSettings& settings, const Mat4& toSpace) {
    // The tiny addition lets a zero direction point up instead of dividing by zero.
    Vec3 ahead = glm::normalize(settings.direction + Vec3(0, 1e-6f, 0));
    if (settings.isFlat) {
        float angle = Between({-settings.spread, settings.spread}) * KRadians;
        float sine = std::sin(angle), cosine = std::cos(angle);
        ahead = {ahead.x * cosine - ahead.y * sine, ahead.x * sine + ahead.y * cosine, 0};
    } else {
        // Evenly over the part of a ball that lies within the spread.
        float along = Between({std::cos(settings.spread * KRadians), 1});
        float round = Between({0, 360}) * KRadians;
        float out = std::sqrt(std::max(1 - along * along, 0.0f));
        Vec3 side = Across(ahead), other = glm::cross(ahead, side);
        ahead = ahead * along + (side * std::cos(round) + other * std::sin(round)) * out;
    }
    Vec3 half = settings.area / 2.0f;
    Vec3 place{Between({-half.x, half.x}), Between({-half.y, half.y}), Between({-half.z, half.z})};

    Particle one{};
    // The 1 lets the place take on the node's position; the 0 below keeps it out of the velocity.
    one.place = Vec3(toSpace * Vec4(place, 1));
    one.velocity = Vec3(toSpace * Vec4(ahead * Between(settings.speed), 0));
    // Never zero, since the age is divided by it when the particle is drawn.
    one.life = std::max(Between(settings.life), 0.01f);
    one.size = Between(settings.size);
    one.turn = Between(settings.turn);
    one.spin = Between(settings.spin);
    auto sprites = static_cast<float>(settings.sprites.size());
    // With three sprites this gives 0 to 2; with none it is 0, so whoever looks it up has to check
    // the range.
    one.sprite =
        static_cast<uint16_t>(std::min(Between({0, sprites}), std::max(sprites - 1, 0.0f)));
    _all.push_back(one);
}

// Its own numbers, so that what is only seen doesn't change what happens.
float ParticleFlow::Between(const Vec2& range) {
    // The state must never be zero, or it would stay so. The upper 24 bits fit a float exactly and
    // give a part from 0 up to just below 1.
    _random ^= _random << 13;
    _random ^= _random >> 17;
    _random ^= _random << 5;
    return range.x + (range.y - range.x) * static_cast<float>(_random >> 8) / 16777216.0f;
}

bool ParticleFlow::IsOver(const ParticleSettings& settings) const {
    // An empty flow alone isn't over: a delay or a late burst may still bring something.
    return _all.empty() && !settings.loops && _time >= settings.delay + settings.duration;
}

}  // namespace engine
