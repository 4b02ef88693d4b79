#pragma once

#include <deque>
#include <map>
#include <set>
#include <string>

#include "engine/core/Dice.h"
#include "engine/core/Node.h"

namespace framework {
class BaseUIForm;
}

// Somebody who tries everything, most often what he has tried least:
//     while (...) {
//         wanderer.DoSomething();
//         Run(0.5);
//     }
class Wanderer {
 public:
    explicit Wanderer(uint64_t seed) : dice(seed) {}

    void DoSomething();
    // One step on the way to the main screen and its campaign, as a player takes it. Whether he is
    // there.
    bool GoHome();

    // Which forms are open.
    void LookAround();

    void Note(const std::string& step);
    std::string LastSteps() const;

    engine::Dice dice;
    std::set<std::string> seen;  // names of forms

 private:
    void TapSomething();
    void TapAnywhere();
    void DragSomething();
    void WriteSomething();
    void PressBackKey();
    void Answer(const framework::BaseUIForm& question);
    void Leave(const framework::BaseUIForm& form);
    void Tap(const engine::Node& node);
    engine::Vec2 Anywhere();

    std::map<std::string, int> _taps;  // by the names of form and node
    std::deque<std::string> _steps;
    std::string _left;  // the form that he wanted to leave last
};
