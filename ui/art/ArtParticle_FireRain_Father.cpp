/*
 * Hangs beside a unit and releases drops at random moments within a circle. OnStart draws all
 * times and places in advance, and OnUpdate releases those whose time the base class's timer has
 * reached. The drops are children of this node, so autoDestroyDelay should be longer than
 * maxSpawnTime, as 5 is than 2 by default.
 */
#include "ui/art/ArtParticle_FireRain_Father.h"

#include <cmath>

#include "engine/core/Random.h"

namespace ui {

using namespace engine;

COMPONENT(ArtParticle_FireRain_Father) {
    it.Inherits<ArtParticle_Base>();
    it.Has("fireRainDrop", &ArtParticle_FireRain_Father::fireRainDrop);
    it.Has("radius", &ArtParticle_FireRain_Father::radius);
    it.Has("childParticleCount", &ArtParticle_FireRain_Father::childParticleCount);
    it.Has("minSpawnTime", &ArtParticle_FireRain_Father::minSpawnTime);
    it.Has("maxSpawnTime", &ArtParticle_FireRain_Father::maxSpawnTime);
    it.Has("tiltAngle", &ArtParticle_FireRain_Father::tiltAngle);
    it.Has("muzzleEffects", &ArtParticle_FireRain_Father::muzzleEffects);
}

namespace {

constexpr Vec3 KDownwards(90, 0, 0);

Vec2 AnywhereIn(float radius) {
    constexpr float KCircle = 6.2831853f;
    const float angle = Random::Between(0, KCircle);
    // The root spreads drops evenly over the area. With radius 5, a draw of 0.25 gives 2.5, so a
    // quarter of the drops land within half the radius, which is a quarter of the area.
    const float distance = radius * std::sqrt(Random::Unit());
    return {distance * std::cos(angle), distance * std::sin(angle)};
}

}  // namespace

void ArtParticle_FireRain_Father::OnStart() {
    ArtParticle_Base::OnStart();
    if (const auto anchor = Anchor()) Host().SetPosition(Beside(anchor->body.Model(), spawnOffset));
    Host().SetRotation(FromAngles(KDownwards));
    // The count is a float: 2.5 makes three drops, and zero or less makes none.
    for (int i = 0; static_cast<float>(i) < childParticleCount; ++i) {
        const float time = Random::Between(minSpawnTime, maxSpawnTime);
        _pendingChildParticles.push_back({time, AnywhereIn(radius)});
    }
    ShowMuzzles(muzzleEffects);
}

void ArtParticle_FireRain_Father::OnUpdate() {
    ArtParticle_Base::OnUpdate();
    // Each waiting drop is asked once per update, and one long frame can release several.
    std::erase_if(_pendingChildParticles, [this](const FireRain_Son& son) {
        if (timer < son.spawnTime) return false;
        Drop(son);
        return true;
    });
}

void ArtParticle_FireRain_Father::Drop(const FireRain_Son& son) {
    const auto drop = Create(fireRainDrop, ac, nullptr, &Host());
    if (!drop) return;
    // The second coordinate becomes z, so the circle lies flat in world axes although this node is
    // turned.
    drop->Host().SetPosition(Host().Position() + Vec3(son.spawnOffset.x, 0, son.spawnOffset.y));
    drop->Host().SetRotation(FromAngles(KDownwards + Vec3(tiltAngle, 0, 0)));
}

}  // namespace ui
