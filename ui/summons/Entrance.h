#pragma once

#include <string_view>

#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace ui {

// What is seen and heard at the tavern's door while somebody comes through it.
class Entrance {
 public:
    static constexpr double KTurn = 2.5;  // seconds for each hero, and as many before a legend
    static bool IsLegend(const player::HeroRef& hero);

    explicit Entrance(framework::BaseUIForm& form) : _form(form) {}

    void Clear();  // nobody is there, and the door is shut
    // The steps, in their order. Only a legend bursts the door; for others it opens at once.
    void Gather(const player::HeroRef& hero);
    void Burst();
    void Show(const player::HeroRef& hero);
    void PlaySkill();
    void Leave();

    void StopGathering();
    void PlaySound();

 private:
    void HideHero();

    framework::BaseUIForm& _form;
    std::string_view _sound;  // of the hero before; none yet: silence
};

}  // namespace ui
