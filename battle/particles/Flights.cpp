/*
 * Makes the fight's effects from templates, gives them their turns and forgets those that are
 * gone. Make asks KindOf whether a template exists and whether it may be left out; MakeAt ties the
 * copy to its caster and target, and CreateParticle adds type and id and notes it for a replay.
 * Each of these may return null, which callers must expect.
 */
#include "battle/particles/Flights.h"

#include <map>
#include <sstream>

#include "battle/FightManager.h"
#include "battle/particles/ParticleTime.h"
#include "battle/particles/Particle_SimpleShow.h"
#include "engine/core/Assets.h"
#include "engine/core/FromAssets.h"
#include "engine/core/Log.h"
#include "engine/draw/Cameras.h"

namespace battle {

using namespace engine;

namespace {

// What must be known of a template before there is a copy of it.
struct Kind {
    bool exists = false, isSimpleShow = true;
    std::string hitParticle;
};

// Puts a copy into the field just to look at it, and destroys it at once. A template without a
// ParticleBase counts as missing, like one without a file.
Kind ReadKind(const std::string& name, const Ref<Node>& field) {
    const auto copy = Assets::Has(name + ".xml") ? Assets::Create(name, field) : nullptr;
    const auto particle = copy ? copy->Get<ParticleBase>() : nullptr;
    Kind kind;
    if (particle) {
        const auto simple = copy->Get<Particle_SimpleShow>();
        kind = {true, bool(simple), simple ? simple->hitParticle : ""};
    } else {
        Log::Warning("这个粒子没有,名字是{}", name);
    }
    if (copy) copy->Destroy();
    return kind;
}

const Kind& KindOf(const std::string& name, FightManager& fight) {
    // While an entry is kept, its template isn't copied again to be read, nor logged again if
    // missing. A map doesn't move its entries, so references handed out stay good as others are
    // added.
    static FromAssets<std::map<std::string, Kind>> known;
    const auto found = known->find(name);
    if (found != known->end()) return found->second;
    return known->emplace(name, ReadKind(name, fight.Field())).first->second;
}

}  // namespace

bool Flights::IsSeen() const {
    // A recording counts as a viewer: even without cameras the effects must be made to be noted.
    return !Engine::Current().Use<Cameras>().InOrder().empty() ||
           _fight.replay->isRecordingReplay() || _fight.fs == player::FightState::Replay;
}

bool Flights::IsSimpleShow(const std::string& particle_name) const {
    return particle_name.empty() || KindOf(particle_name, _fight).isSimpleShow;
}

Ref<ParticleBase> Flights::Make(const std::string& name) {
    const Kind& kind = KindOf(name, _fight);
    // One that flies is made even when nobody looks, since its arrival is what delivers.
    if (!kind.exists || (kind.isSimpleShow && !IsSeen())) return nullptr;
    const auto copy = Assets::Create(name, _fight.Field());
    const auto particle = copy->Get<ParticleBase>();
    particle->Begin(_fight);
    if (IsSeen()) copy->Add<ParticleTime>();
    _all.push_back(particle);
    return particle;
}

Ref<ParticleBase> Flights::CreateParticle(const std::string& particle_name, HeroBase& caster,
                                          Hero* target, TParticleType type, int32_t common_id) {
    const auto particle = MakeAt(particle_name, caster, target);
    if (!particle) return nullptr;
    // Type and id must be set before the replay part: IsOfHeldCast reads the type, and the record
    // takes both.
    particle->ParticleType = type;
    particle->CommonId = common_id;
    if (_fight.replay->isRecordingReplay() && !IsOfHeldCast(*particle))
        particle->createPvpReplayData(_fight.replay->addParticleNameToWrite(particle_name));
    return particle;
}

// What a cast shows of itself while it holds time: a replay casts it again.
bool Flights::IsOfHeldCast(const ParticleBase& particle) const {
    // Other types that have a target are noted even while their caster holds time.
    const auto type = particle.ParticleType;
    return _fight.freeze.Holds(*particle.attacker) &&
           (type == TParticleType::SkillCharge || type == TParticleType::HeroSkill ||
            !particle.attackTarget);
}

Ref<ParticleBase> Flights::MakeAt(const std::string& name, HeroBase& caster, Hero* target) {
    const auto particle = Make(name);
    if (!particle) return nullptr;
    particle->attacker = &caster;
    particle->attackTarget = target;

    const BindPoint point = particle->attackerBindPoint;
    Node& host = particle->Host();
    host.SetPosition(caster.body.PointOf(point));
    // Only the caster's yaw is taken. At CenterPoint the template keeps its own rotation.
    if (point != BindPoint::CenterPoint) host.SetRotation(FromAngles({0, caster.body.Yaw(), 0}));
    // What shows on a unit is as large as that, and seen by the same cameras.
    const Node& shownOn = (target ? *target : caster).body.Model();
    if (host.Get<Particle_SimpleShow>()) {
        // A template of scale 2 on a unit of scale 1.5 becomes 3. Those that fly keep their own
        // size and layer.
        host.SetLocalScale(host.LocalScale() * shownOn.LocalScale());
        host.SetLayer(shownOn.Layer());
    }
    return particle;
}

Ref<ParticleBase> Flights::CreateFrom(const std::string& particle_name, const ParticleBase& other) {
    const auto particle = Make(particle_name);
    if (!particle) return nullptr;
    particle->attacker = other.attacker;
    particle->attackTarget = other.attackTarget;
    particle->ParticleType = other.ParticleType;
    particle->CommonId = other.CommonId;
    // The place comes from the other one, rotation and scale from the template.
    particle->Host().SetPosition(other.Host().Position());
    return particle;
}

void Flights::ShowOn(const std::string& particle_name, HeroBase& unit) {
    // Where AsHero gives null, MakeAt takes size and layer from the caster, which is the same
    // unit.
    if (!particle_name.empty()) MakeAt(particle_name, unit, unit.AsHero());
}

void Flights::CreateHitParticle(const std::string& particle_name, const HeroBase& caster,
                                Hero& hero) {
    const auto& name = KindOf(particle_name, _fight).hitParticle;
    // While the caster holds time the hit isn't noted, as a replay casts the skill again. An empty
    // name also goes this way, and ShowOn makes nothing of it.
    if (name.empty() || _fight.freeze.Holds(caster)) return ShowOn(name, hero);
    CreateParticle(name, hero, &hero);
}

void Flights::ShowMuzzles(const std::string& particle_names, HeroBase& caster) {
    std::istringstream names(particle_names);
    // Reading by >> skips any run of blanks, so an empty list shows nothing.
    for (std::string name; names >> name;) ShowOn(name, caster);
}

// What begins in a step has its first turn in the next one.
void Flights::Step() {
    // By index, as a particle's turn may add to the list and move its storage. With 3 in it, a
    // fourth thrown by the second waits.
    for (size_t i = 0, count = _all.size(); i < count; ++i)
        if (const auto particle = _all[i]) particle->Step();
    // Destroyed ones read as null by now; the others keep their order.
    std::erase_if(_all, [](const auto& particle) { return !particle; });
}

void Flights::BeginSteps() {
    for (auto& particle : _all)
        if (particle) particle->BeginSteps();
}

void Flights::EndSteps() {
    for (auto& particle : _all)
        if (particle) particle->EndSteps();
}

void Flights::Clear() {
    for (auto& particle : _all)
        if (particle) particle->Host().Destroy();
    _all.clear();
}

}  // namespace battle
