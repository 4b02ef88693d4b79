#pragma once

#include "framework/FormPart.h"
#include "player/Records.h"

namespace ui {

// A hero before his next star, and what it brings him.
class StarUpPreview : public framework::FormPart {
 public:
    void SetData(const player::HeroRef& hero);
    void OnCreate() override;

 private:
    void ShowHero();
    void ShowSkillChange();

    player::HeroRef _hero;
};

}  // namespace ui
