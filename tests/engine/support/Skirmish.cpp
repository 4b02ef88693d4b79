/*
 * Runs a small battle as a load on the engine. While time runs, each fixed step lets the living
 * choose a target and walk or stand, then moves the shots and advances the animations; the "hit"
 * events of the clips turn into blows. Now and then a blow makes its fighter the caster and stops
 * the clock. Still steps then move only him and his shot, until it meets a body and GoOn starts
 * the clock again. Indices below _perSide are one side, the rest the other.
 */
#include "tests/engine/support/Skirmish.h"

#include <glm/geometric.hpp>
#include <limits>

#include "engine/core/Clock.h"
#include "engine/navigation/Ground.h"
#include "engine/physics/BoxBody.h"
#include "engine/physics/CapsuleBody.h"
#include "engine/physics/Physics.h"
#include "engine/physics/Trigger.h"
#include "engine/puppet/Puppet.h"

using namespace engine;

static constexpr float KStep = static_cast<float>(Clock::KFixedStep);

Skirmish::Skirmish(Engine& engine, int perSide, uint64_t seed)
    : _engine(engine), _dice(seed), _perSide(perSide) {
    AddField();
    for (int i = 0; i < 2 * perSide; ++i) AddFighter(i);
    engine.At(Stage::FixedStep, this, [this] { Step(); });
    engine.At(Stage::FixedWaits, this, [this] {
        _time.End();
        _realTime.End();
    });
    // Still time is paid out in whole steps, and the rest waits in _owed. The scale is asked
    // before each step because a step may end the pause; what is left is then dropped, so the next
    // pause starts from nothing.
    engine.At(Stage::StillSteps, this, [this] {
        _owed += Clock::StillDelta();
        for (; _owed >= KStep && Clock::Scale() == 0; _owed -= KStep) StillStep();
        if (Clock::Scale() > 0) _owed = 0;
    });
}

void Skirmish::AddField() {
    auto field = _engine.Root().AddChild("Field");
    auto add = [&](Vec3 at, Vec3 size) {
        auto node = field->AddChild("Box");
        node->SetPosition(at);
        node->Add<BoxBody>()->size = size;
        node->SetLayer(1);
    };
    add(Vec3(0, -0.5f, 0), Vec3(80, 1, 80));
    for (int i = 0; i < 12; ++i) add(Vec3(-30 + i * 5, 1, i * 7 % 40 - 20), Vec3(6, 2, 1));
    field->Add<Ground>();
    // The boxes of the field are on layer 1 and shots on layer 2, so shots pass through walls.
    Physics::Current().Ignore(1, 2);
}

void Skirmish::AddFighter(int index) {
    auto node = _engine.Root().AddChild("Fighter");
    Fighter one;
    one.agent = node->Add<Agent>();
    one.agent->speed = 4;
    one.agent->stoppingDistance = 0.2f;
    one.obstacle = node->Add<Obstacle>();
    one.obstacle->SetEnabled(false);
    auto body = node->Add<CapsuleBody>();
    body->center = {0, 1, 0};
    node->Add<Puppet>()->SetFigure("rusk");
    one.actor = node->Add<Actor>();
    one.actor->SetDriven(true);
    one.actor->SetStates("hero");
    // The index is captured, not the fighter: he is copied into _all, which moves its elements as
    // it grows.
    one.actor->events.Add(this,
                          [this, index](const std::string& event) { OnClipEvent(index, event); });
    _all.push_back(one);
    one.agent->Warp(AnyPlace(index));
}

// The first side lands at x from -13 to -7, the other from 7 to 13.
Vec3 Skirmish::AnyPlace(int index) {
    float x = _dice.Between(-3, 3), z = _dice.Between(-6, 6);
    return {x + (index < _perSide ? -10 : 10), 0, z};
}

std::vector<int> Skirmish::Health() const {
    std::vector<int> health;
    for (auto& one : _all) health.push_back(one.health);
    return health;
}

void Skirmish::Step() {
    _time.Begin();
    _realTime.Begin();
    for (int i = 0; i < 2 * _perSide; ++i) Decide(i);
    Fly();
    for (auto& one : _all) one.actor->Advance(KStep);
}

// Only who casts moves, and what he shoots.
void Skirmish::StillStep() {
    _realTime.Begin();
    Fly();
    if (_caster >= 0) _all[size_t(_caster)].actor->Advance(KStep);
    Physics::Current().Step();
    _realTime.End();
}

// Keeps a target while it lives, otherwise takes the nearest living enemy; at equal distance the
// lower index wins.
void Skirmish::Decide(int index) {
    auto& one = _all[size_t(index)];
    if (one.health <= 0) return;
    if (one.target < 0 || _all[size_t(one.target)].health <= 0) {
        one.target = -1;
        float least = std::numeric_limits<float>::max();
        for (int k = index < _perSide ? _perSide : 0, end = k + _perSide; k < end; ++k) {
            float distance = glm::distance(PlaceOf(k), PlaceOf(index));
            if (_all[size_t(k)].health <= 0 || distance >= least) continue;
            least = distance;
            one.target = k;
        }
    }
    bool isNear = one.target >= 0 && glm::distance(PlaceOf(one.target), PlaceOf(index)) < 1.6f;
    if (isNear != one.isStanding) Stand(one, isNear);
    if (one.isStanding || one.target < 0) return;
    auto& enemy = _all[size_t(one.target)].agent->Host();
    one.agent->SetDestination(enemy.Position() + enemy.Forward() * 0.5f);
}

// Agent and obstacle are switched against each other: who stands blocks the way instead of walking
// it.
void Skirmish::Stand(Fighter& fighter, bool stands) {
    fighter.isStanding = stands;
    fighter.agent->SetEnabled(!stands);
    fighter.obstacle->SetEnabled(stands);
    fighter.actor->Set("Attack", stands);
}

void Skirmish::OnClipEvent(int index, const std::string& event) {
    auto& one = _all[size_t(index)];
    if (event != "hit" || one.health <= 0 || one.target < 0) return;
    // The caster's hit lets the shot go instead of striking.
    if (_caster == index) return Shoot(index);
    Strike(one.target);
    if (_caster >= 0 || _dice.Below(20) > 0) return;
    _caster = index;
    Clock::SetScale(0);
    one.actor->Play("Skill");
}

void Skirmish::Strike(int target) {
    auto& struck = _all[size_t(target)];
    // The dead take no more blows, so each death starts just one ComeBack.
    if (struck.health <= 0) return;
    ++_blows;
    struck.health -= 1 + _dice.Below(12);
    struck.actor->Recoil();
    if (struck.health > 0) return;
    Stand(struck, false);
    Routines::Start(this, ComeBack(target));
}

Routine Skirmish::ComeBack(int index) {
    // Still steps don't touch _time, so a pause adds nothing to these two seconds.
    co_await _time.For(2);
    auto& one = _all[size_t(index)];
    one.health = 100;
    one.target = -1;
    one.agent->Warp(AnyPlace(index));
}

void Skirmish::Shoot(int index) {
    auto node = _engine.Root().AddChild("Shot");
    node->SetLayer(2);
    node->SetPosition(_all[size_t(index)].actor->Host().Get<Puppet>()->FixedPointOf("prop"));
    auto trigger = node->Add<Trigger>();
    trigger->Ignore(_all[size_t(index)].agent->Host().Get<Body>());
    // Whichever fighter is met first is struck, even if he isn't the target. The shot leaves
    // _flying before its node is destroyed, because Fly uses every node in that list.
    trigger->entered.Add(this, [this, node](const Ref<Body>& body) {
        for (int i = 0; i < 2 * _perSide; ++i)
            if (&_all[size_t(i)].agent->Host() == &body->Host()) Strike(i);
        std::erase_if(_flying, [&](auto& shot) { return shot.node == node; });
        node->Destroy();
        ++_shots;
        Routines::Start(this, GoOn());
    });
    _flying.push_back({node, _all[size_t(index)].target});
}

void Skirmish::Fly() {
    constexpr float KSpeed = 15;
    for (auto& shot : _flying) {
        Vec3 way = PlaceOf(shot.target) + Vec3(0, 1, 0) - shot.node->Position();
        float length = glm::length(way);
        // A step is cut to what is left of the way, so no shot flies past its aim, and length 0 is
        // never divided by.
        if (length > 0)
            shot.node->SetPosition(shot.node->Position() +
                                   way * (std::min(KSpeed * KStep, length) / length));
    }
}

Routine Skirmish::GoOn() {
    // This has to wait on _realTime: still steps move that clock and not _time.
    co_await _realTime.For(0.2);
    _caster = -1;
    Clock::SetScale(1);
}
