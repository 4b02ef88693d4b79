#include "engine/animation/Clip.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

constexpr float KOvershoot = .06f;    // things land this much too far ...
constexpr float KLandingTime = .18f;  // ... and rest after so many seconds
constexpr float KFaceLead = .04f;     // the face tells it before the body

// From one key's value to the next. What can turn a whole round goes the short way.
float Difference(int move, float from, float to) {
    bool canGoRound = move == int(Move::Spin) || move == int(Move::Prop);
    return canGoRound ? std::remainder(to - from, 360.0f) : to - from;
}

float Smooth(float u) {
    return u * u * (3 - 2 * u);
}

// Out of a pose with ease, a little too far, then to rest.
float Landing(float u) {
    constexpr float KTurningPoint = .65f;
    if (u < KTurningPoint) return (1 + KOvershoot) * Smooth(u / KTurningPoint);
    return 1 + KOvershoot * (1 - Smooth((u - KTurningPoint) / (1 - KTurningPoint)));
}

// 0 at both ends, 1 soon after the start.
float Recoil(float u) {
    return u < 1 ? 6.75f * u * (1 - u) * (1 - u) : 0;
}

// The keys around a moment; a loop goes on from its last key to its first.
class Course {
 public:
    Course(const Clip& clip, float time) : _clip(clip), _keys(clip.keys), _time(time) {
        auto after = std::upper_bound(_keys.begin(), _keys.end(), time,
                                      [](float t, const Clip::Key& key) { return t < key.time; });
        _now = std::max(0, static_cast<int>(after - _keys.begin()) - 1);
    }

    Pose Sample() const {
        Pose pose = Key(_now).pose;
        int count = static_cast<int>(_keys.size());
        if (count > 1 && (_clip.loops || _now < count - 1)) {
            float length = TimeOf(_now + 1) - TimeOf(_now);
            float u = std::max(0.0f, _time - TimeOf(_now)) / length;
            for (int move = 0; move < KMoveCount; ++move) pose.moves[move] += Step(move, u, length);
            auto& next = Key(_now + 1);
            if (_time + std::min(KFaceLead, length / 2) >= TimeOf(_now + 1))
                pose.face = next.pose.face;
        }
        return pose;
    }

 private:
    const Clip::Key& Key(int i) const {
        int count = static_cast<int>(_keys.size());
        return _keys[(i + count) % count];
    }
    float TimeOf(int i) const {
        int count = static_cast<int>(_keys.size());
        return Key(i).time + (i < 0 ? -_clip.length : i >= count ? _clip.length : 0);
    }
    float Change(int move, int i) const {
        return Difference(move, Key(i).pose.moves[move], Key(i + 1).pose.moves[move]);
    }

    // How much a value has changed since the last key.
    float Step(int move, float u, float length) const {
        float change = Change(move, _now);
        if (_clip.loops) return Curve(move, u, length);
        if (Key(_now + 1).isHit) return change * u;
        bool isLast = _now + 2 == static_cast<int>(_keys.size());
        float step = isLast ? change * Landing(u) : Curve(move, u, length);
        if (!Key(_now).isHit || _now == 0) return step;
        float recoilTime = std::min(KLandingTime, length);
        return step + KOvershoot * Change(move, _now - 1) * Recoil(u * length / recoilTime);
    }

    float Curve(int move, float u, float length) const {
        float change = Change(move, _now);
        if (change == 0) return 0;  // as most values of a pose do
        float begin = Slope(move, _now) * length, end = Slope(move, _now + 1) * length;
        float v = 1 - u;
        return change * Smooth(u) + begin * u * v * v - end * u * u * v;
    }

    // Speed of a value while it passes a key: none where it turns back, so that no pose is
    // overshot.
    float Slope(int move, int i) const {
        if (!_clip.loops) {
            bool isEnd = i == 0 || i + 1 == static_cast<int>(_keys.size());
            if (isEnd || Key(i).isHit || Key(i + 1).isHit) return 0;
        }
        float before = Change(move, i - 1) / (TimeOf(i) - TimeOf(i - 1));
        float after = Change(move, i) / (TimeOf(i + 1) - TimeOf(i));
        return before * after > 0 ? 2 * before * after / (before + after) : 0;
    }

    const Clip& _clip;
    const std::vector<Clip::Key>& _keys;
    float _time;
    int _now = 0;
};

}  // namespace

Pose Clip::At(float time) const {
    return Course(*this, std::clamp(time, 0.0f, length)).Sample();
}

Pose Blend(const Pose& from, const Pose& to, float weight) {
    Pose pose = to;
    float rest = Smooth(std::clamp(1 - weight, 0.0f, 1.0f));
    for (int move = 0; move < KMoveCount; ++move)
        pose.moves[move] += rest * Difference(move, to.moves[move], from.moves[move]);
    return pose;
}

}  // namespace engine
