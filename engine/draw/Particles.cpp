/*
 * Puts a source of particles on a node. While enabled, it is listed with ParticleClock, which
 * calls Move when its stage runs; Paint turns each living particle into a quad facing the view.
 * The source is its own settings and hands itself to its flow at each advance, so a changed field
 * counts from the next one. Play and Stop switch emission without moving anything, while Advance
 * drives the flow directly. The end of the file reads values that templates give as text.
 */
#include "engine/draw/Particles.h"

#include <cmath>
#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>
#include <sstream>

#include "engine/core/Clock.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Painting.h"
#include "engine/draw/ParticleClock.h"

namespace engine {

template <class Do>
void Particles::Each(bool withChildren, const Do& act) {
    if (!withChildren) return act(*this);
    for (auto& source : Host().AllBelow<Particles>()) act(*source);
}

void Particles::Play(bool withChildren) {
    Each(withChildren, [](Particles& source) {
        // One that plays already goes on undisturbed. Otherwise time starts again from zero, but
        // particles left from the last run live on.
        if (source._isPlaying) return;
        source._flow.Restart();
        source._isPlaying = true;
    });
}

void Particles::Stop(bool withChildren, bool clear) {
    Each(withChildren, [clear](Particles& source) {
        source._isPlaying = false;
        if (clear) source._flow.Clear();
    });
}

void Particles::Clear(bool withChildren) {
    Each(withChildren, [](Particles& source) { source._flow.Clear(); });
}

void Particles::Advance(float seconds, bool withChildren, bool restart) {
    Each(withChildren, [=](Particles& source) {
        if (restart) {
            source._flow.Restart();
            source._flow.Clear();
        }
        // Only the emitting switch counts here, so a source that isn't playing can be run ahead
        // too. Unless local, particles are put into the world where the node stands now, even for
        // time long past.
        source._flow.Advance(source, seconds, source._isLocal ? Mat4(1) : source.Host().ToWorld(),
                             source._isEmitting);
    });
}

void Particles::Move(float seconds) {
    if (seconds <= 0 || !IsAlive()) return;
    // A stopped source still comes here while particles are left: they move on and die, but no new
    // ones come.
    _flow.Advance(*this, seconds, _isLocal ? Mat4(1) : Host().ToWorld(), _isPlaying && _isEmitting);
    // Otherwise Play would take a finished source for a playing one and do nothing.
    if (_flow.IsOver(*this)) _isPlaying = false;
}

void Particles::SetLocal(bool local) {
    if (_isLocal == local) return;
    _isLocal = local;
    _flow.Clear();  // their places would mean something else
}

Particles::Drawn Particles::Look(const ParticleFlow::Particle& particle, const Vec3& right,
                                 const Vec3& up) const {
    float part = particle.age / particle.life;
    // The index was drawn at birth, and the sprites may have been replaced by a shorter row since.
    const Sprite* sprite =
        particle.sprite < sprites.size() ? sprites[particle.sprite].get() : nullptr;
    constexpr float KRadians = 3.14159265f / 180;
    float turn = particle.turn * KRadians;
    // The angle of flight as the viewer sees it is added to the particle's own turn: flying along
    // up gives a quarter turn, along right none.
    if (turnsAhead)
        turn += std::atan2(glm::dot(particle.velocity, up), glm::dot(particle.velocity, right));
    return {sprite, particle.place, particle.size * ValueAt(sizes, part), turn,
            PackColor(ValueAt(colors, part))};
}

void Particles::Paint(Painting& painting) {
    if (!Count()) return;
    const View& view = painting.GetView();
    const Mat4& toWorld = Host().ToWorld();
    // The length of the node's y axis scales width and height alike, also for particles that live
    // in the world.
    float scale = glm::length(Vec3(toWorld[1]));
    // Local velocities are in the node's space, so the view's axes are turned back into it before
    // Look compares them. For a unit rotation the conjugate is the inverse.
    Quat toSpace = _isLocal ? glm::conjugate(Host().Rotation()) : Quat(1, 0, 0, 0);
    // One place for the whole source: its particles are sorted against other things together, and
    // among themselves stay in the order of their birth.
    painting.Stand(Host().Position(), Ahead());
    ForEach(toSpace * view.right, toSpace * view.up, [&](const Drawn& one) {
        Vec3 place = _isLocal ? Vec3(toWorld * Vec4(one.place, 1)) : one.place;
        // The size is the full height, and the width follows from the sprite: size 2 with
        // proportion 0.5 at scale 1 gives halves of 0.5 and 1.
        Vec2 half = Vec2(one.sprite ? one.sprite->Proportion() : 1, 1) * one.size * scale / 2.0f;
        float sine = std::sin(one.turn), cosine = std::cos(one.turn);
        Vec3 right = (view.right * cosine + view.up * sine) * half.x;
        Vec3 up = (view.up * cosine - view.right * sine) * half.y;
        // In the order that Quad expects, starting at the lower left.
        const Vec3 corners[4] = {place - right - up, place - right + up, place + right + up,
                                 place + right - up};
        painting.Quad(one.sprite ? one.sprite->texture : nullptr, GetMaterial(), corners,
                      one.sprite ? one.sprite->uv : Rect{0, 0, 1, 1}, one.color);
    });
}

void Particles::OnEnable() {
    Visual::OnEnable();
    // The clock doesn't check for doubles, and a source listed twice would move twice as fast, so
    // each enabling needs its disabling.
    Engine::Current().Use<ParticleClock>().Add(this);
    if (_playsAlone) Play(false);
}

void Particles::OnDisable() {
    Visual::OnDisable();
    // The clock holds plain pointers, so a source has to leave the list before it is gone.
    // Stopping also lets the next enabling play from the start.
    Engine::Current().Use<ParticleClock>().Remove(this);
    Stop(false, true);
}

ParticleClock::ParticleClock() {
    Engine::Current().At(Stage::Particles, this, [this] {
        // The list must not change during this loop, so nothing that Move calls may enable or
        // disable a source.
        for (Particles* source : _all)
            source->Move(source->_isUnscaled ? Clock::UnscaledDelta() : Clock::Delta());
    });
}

// ---- templates

void Particles::SetBursts(const std::string& whenAndHowMany) {
    std::istringstream words(whenAndHowMany);
    bursts.clear();
    // "0 10 0.5 20" gives 10 at the start and 20 after half a second. A word that is no number
    // ends the loop before the text does, which the check below reports.
    for (Vec2 burst; words >> burst.x >> burst.y;) bursts.push_back(burst);
    if (!words.eof()) ThrowBadValue(whenAndHowMany, "pairs of a time and a number");
}

void Particles::SetSprites(const std::string& names) {
    std::istringstream words(names);
    sprites.clear();
    for (std::string name; words >> name;) sprites.push_back(Sprites::Get(name));
}

void Particles::SetSizes(const std::string& row) {
    std::istringstream words(row);
    // The row replaces the default instead of adding to it. Left empty, it counts as a factor of
    // 1.
    sizes.clear();
    for (float size; words >> size;) sizes.push_back(size);
    if (!words.eof()) ThrowBadValue(row, "a row of numbers");
}

void Particles::SetColors(const std::string& row) {
    std::istringstream words(row);
    colors.clear();
    for (std::string color; words >> color;) colors.push_back(ParseColor(color));
}

// Fields that need parsing or have side effects go through setters: "local", for one, drops the
// living particles when it changes.
COMPONENT(Particles) {
    it.Inherits<Visual>();
    it.Has("sprites", &Particles::SetSprites);
    it.Has("bursts", &Particles::SetBursts);
    it.Has("sizes", &Particles::SetSizes);
    it.Has("colors", &Particles::SetColors);
    it.Has("delay", &Particles::delay);
    it.Has("duration", &Particles::duration);
    it.Has("loops", &Particles::loops);
    it.Has("rate", &Particles::rate);
    it.Has("most", &Particles::most);
    it.Has("life", &Particles::life);
    it.Has("speed", &Particles::speed);
    it.Has("direction", &Particles::direction);
    it.Has("spread", &Particles::spread);
    it.Has("area", &Particles::area);
    it.Has("flat", &Particles::isFlat);
    it.Has("pull", &Particles::pull);
    it.Has("drag", &Particles::drag);
    it.Has("size", &Particles::size);
    it.Has("turn", &Particles::turn);
    it.Has("spin", &Particles::spin);
    it.Has("turnsAhead", &Particles::turnsAhead);
    it.Has("local", &Particles::SetLocal);
    it.Has("unscaled", &Particles::SetUnscaled);
    it.Has("playsAlone", &Particles::SetPlaysAlone);
    it.Has("emitting", &Particles::SetEmitting);
}

}  // namespace engine
