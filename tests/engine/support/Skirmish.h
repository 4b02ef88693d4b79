#pragma once

#include <vector>

#include "engine/animation/Actor.h"
#include "engine/core/Dice.h"
#include "engine/core/Engine.h"
#include "engine/core/StepTime.h"
#include "engine/navigation/Agent.h"
#include "engine/navigation/Obstacle.h"

// Two sides that walk to the nearest enemy, strike, and now and then stop time to shoot at him:
// what a fight asks of the engine, without any rule. All that decides happens in steps.
class Skirmish : public engine::Tracked {
 public:
    Skirmish(engine::Engine& engine, int perSide, uint64_t seed);

    std::vector<int> Health() const;
    int64_t Steps() const { return _time.Now(); }
    int Blows() const { return _blows; }
    int Shots() const { return _shots; }

 private:
    struct Fighter {
        engine::Ref<engine::Agent> agent;
        engine::Ref<engine::Obstacle> obstacle;
        engine::Ref<engine::Actor> actor;
        int health = 100;
        int target = -1;
        bool isStanding = false;
    };
    struct Shot {
        engine::Ref<engine::Node> node;
        int target;
    };

    void AddField();
    void AddFighter(int index);
    void Step();       // while time runs
    void StillStep();  // while it stands still
    void Decide(int index);
    void Stand(Fighter& fighter, bool stands);
    void OnClipEvent(int index, const std::string& event);
    void Strike(int target);
    void Shoot(int index);
    void Fly();
    engine::Routine ComeBack(int index);
    engine::Routine GoOn();
    engine::Vec3 AnyPlace(int index);
    engine::Vec3 PlaceOf(int index) const { return _all[size_t(index)].agent->Host().Position(); }

    engine::Engine& _engine;
    engine::Dice _dice;
    engine::StepTime _time, _realTime;
    const int _perSide;
    std::vector<Fighter> _all;
    std::vector<Shot> _flying;
    int _caster = -1;
    int _blows = 0, _shots = 0;
    double _owed = 0;
};
