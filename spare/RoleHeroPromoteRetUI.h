#pragma once

#include "engine/tween/Sequence.h"
#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace spare {

// Celebrates a promotion of the player's own unit. Nothing promotes him yet: a new star is
// celebrated by HeroStarupRetUI.
class RoleHeroPromoteRetUI : public framework::BaseUIForm {
 public:
    RoleHeroPromoteRetUI() : BaseUIForm(framework::UIType::PopUp()) {}
    // Before it, as a copy, and after it.
    void SetData(const player::HeroRef& before, const player::HeroRef& after);

    void OnCreate() override;

 private:
    void Show();

    player::HeroRef _before, _after;
    engine::Sequence _timeline;
};

}  // namespace spare
