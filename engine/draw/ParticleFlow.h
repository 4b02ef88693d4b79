#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Math.h"
#include "engine/draw/Sprite.h"

namespace engine {

// How particles come, move and look. Pairs are a range from which each takes its own value; rows of
// values are passed through in the course of a life, at equal times.
struct ParticleSettings {
    float delay = 0, duration = 1;
    bool loops = false;

    float rate = 0;            // in a second
    std::vector<Vec2> bursts;  // when, and how many
    int most = 300;            // at a time

    Vec2 life{1}, speed{1};
    Vec3 direction{0, 1, 0};
    float spread = 20;    // degrees to each side; 180: everywhere
    Vec3 area{0};         // they begin anywhere in this box around the node
    bool isFlat = false;  // they stay in the plane of the node
    Vec3 pull{0};         // gravity and wind, in units a second each second
    float drag = 0;       // the part of its speed that one loses in a second

    std::vector<SpriteRef> sprites;  // each takes one of them
    Vec2 size{1};
    std::vector<float> sizes{1};  // multiply it
    std::vector<Color> colors{Color()};
    Vec2 turn{0}, spin{0};    // degrees, and degrees a second
    bool turnsAhead = false;  // the sprite's right side points where it flies
};

// The particles of one source, without regard to where and how they are drawn.
class ParticleFlow {
 public:
    struct Particle {
        Vec3 place, velocity;
        float age, life, size, turn, spin;
        uint16_t sprite;
    };

    // Places and directions are turned by this as they begin: into the world, or not at all.
    void Advance(const ParticleSettings& settings, float seconds, const Mat4& toSpace,
                 bool isEmitting);
    void Restart() { _time = 0, _owed = 0; }
    void Clear() { _all.clear(); }

    const std::vector<Particle>& All() const { return _all; }
    // Nothing comes any more, and nothing is left.
    bool IsOver(const ParticleSettings& settings) const;

 private:
    void Step(const ParticleSettings& settings, float seconds, const Mat4& toSpace,
              bool isEmitting);
    void Emit(const ParticleSettings& settings, float from, float to, const Mat4& toSpace);
    void Begin(const ParticleSettings& settings, const Mat4& toSpace);
    float Between(const Vec2& range);

    std::vector<Particle> _all;
    float _time = 0;  // since the start, with the delay
    float _owed = 0;  // parts of a particle
    uint32_t _random = 0x9E3779B9;
};

// The value of a row at a part of its life.
float ValueAt(const std::vector<float>& row, float part);
Color ValueAt(const std::vector<Color>& row, float part);

}  // namespace engine
