#pragma once

namespace Msg {
enum TBuffStatus : int;
}

namespace battle {

class Hero;

// What is done to a unit from outside: it flies up, freezes, falls silent.
class Control {
 public:
    explicit Control(Hero& hero) : _hero(hero) {}

    void StartKnockUp();
    // Buffs call these when another ailment begins to show, and when none is left.
    void StartControl(Msg::TBuffStatus look);
    void EndControl();
    void SetSilencedAnimation();

 private:
    void LetTimeGoOn();

    Hero& _hero;
};

}  // namespace battle
