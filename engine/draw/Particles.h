#pragma once

#include <string>

#include "engine/draw/ParticleFlow.h"
#include "engine/draw/Visual.h"

namespace engine {

// A source of particles, in a scene or, below a Showcase, in a form. Some calls can
// take all sources below the node along.
class Particles : public Visual, public ParticleSettings {
 public:
    void Play(bool withChildren = true);
    // Nothing more comes; what is there lives on, or goes at once.
    void Stop(bool withChildren = true, bool clear = false);
    void Clear(bool withChildren = true);
    // Moves on by so much time at once, playing or not; restarting begins from nothing.
    void Advance(float seconds, bool withChildren = true, bool restart = true);
    // Coming, or still there.
    bool IsAlive() const { return _isPlaying || !_flow.All().empty(); }
    bool IsPlaying() const { return _isPlaying; }
    size_t Count() const { return _flow.All().size(); }

    // A switch of its own, which playing and stopping leave as it is.
    bool IsEmitting() const { return _isEmitting; }
    void SetEmitting(bool emitting) { _isEmitting = emitting; }
    // Whether particles move along with the node once they are there.
    void SetLocal(bool local);
    void SetUnscaled(bool unscaled) {
        _isUnscaled = unscaled;
    }  // goes on while game time stands still
    void SetPlaysAlone(bool playsAlone) { _playsAlone = playsAlone; }  // begins when it is shown

    struct Drawn {
        const Sprite* sprite;  // none: a white square
        Vec3 place;            // in the node's space when local, else in the world
        float size, turn;      // radians
        uint32_t color;
    };
    // As seen by somebody whose right and up are these, in the space of the places.
    template <class Visit>
    void ForEach(const Vec3& right, const Vec3& up, const Visit& visit) const {
        for (auto& one : _flow.All()) visit(Look(one, right, up));
    }
    bool IsLocal() const { return _isLocal; }

    void Paint(Painting& painting) override;
    void OnEnable() override;
    void OnDisable() override;

    // For templates: rows of values with spaces between.
    void SetBursts(const std::string& whenAndHowMany);
    void SetSprites(const std::string& names);
    void SetSizes(const std::string& row);
    void SetColors(const std::string& row);

 private:
    friend class ParticleClock;
    template <class Do>
    void Each(bool withChildren, const Do& act);
    Drawn Look(const ParticleFlow::Particle& particle, const Vec3& right, const Vec3& up) const;
    void Move(float seconds);

    ParticleFlow _flow;
    bool _isPlaying = false, _isEmitting = true, _isLocal = true, _isUnscaled = false;
    bool _playsAlone = true;
};

}  // namespace engine
