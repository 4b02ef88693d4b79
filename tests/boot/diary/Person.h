#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "boot/Follower.h"
#include "tests/boot/support/Onlooker.h"

namespace engine {
class Node;
}
namespace framework {
class BaseUIForm;
}
namespace ui {
class ChangeFormationUI_New;
class MainUIForm_New;
}  // namespace ui

// Somebody who knows only what the screen shows: he taps where the guide points, then on red dots,
// then on what has opened, and calls each boss that he hopes to beat.
//     while (...) {
//         Step();
//         person.Act();
//     }
class Person {
 public:
    struct Habits {
        bool usesAll = true;    // beside what guide and dots say
        bool tapsSkill = true;  // the leader's, in fights
        bool readsBook = true;  // of the heroes
        bool isPolite = true;   // or he taps anywhere but where the guide points
    };
    explicit Person(Habits habits);

    void Act();                // once a frame
    double lastDefeat = -1e9;  // by a boss of the campaign
    std::function<void(const std::string&)> tells;

 private:
    bool FollowGuide();
    void Refuse();
    void LookAround();
    void OnMainScreen(ui::MainUIForm_New& hub);
    void InTown(ui::MainUIForm_New& hub);
    void InFight(const ui::MainUIForm_New& hub);
    bool GrowByHimself();
    bool HopesToWin() const;
    static float Power();
    static std::string Belongings();  // as far as he would notice

    // ---- on a page; each taps at most once
    void OnPage(framework::BaseUIForm& page);
    void AtResult(framework::BaseUIForm& page);
    void Answer(framework::BaseUIForm& question);
    bool PlaceHeroes(const ui::ChangeFormationUI_New& editor);
    bool TapWhatHelps(const framework::BaseUIForm& page);

    bool TapDot(const engine::Node& below, int most, double rest);
    bool TapNamed(const engine::Node& below, const std::vector<std::string>& names, int most,
                  double rest);
    void Tap(const engine::Node& node);
    // So often, then not until he has rested or something has changed.
    bool Wants(const std::string& what, int most, double rest);

    void ForgetTapsOn(const std::string& page);

    struct Memory {
        int times = 0;
        double when = 0;
    };
    Habits _habits;
    boot::Follower _newcomer;
    Onlooker _trainer;  // for what takes many taps: stars, and who leaves the team
    std::map<std::string, Memory> _taps;
    std::map<std::string, double> _visits;
    std::string _had;
    double _next = 0, _lastLesson = -1e9, _nextTraining = 0;
    float _powerAtDefeat = 0;
    bool _hasPlaced = false;
};
