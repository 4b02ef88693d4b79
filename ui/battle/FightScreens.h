#pragma once

#include "battle/FightView.h"

namespace ui {

// The screens over the battlefield, as a fight tells them. The client gives this to its fight.
class FightScreens final : public battle::FightView {
 public:
    void ShowResult(const battle::FightResult& result) override;
    std::unique_ptr<battle::UnitView> ViewOf(battle::HeroBase& unit) override;
};

}  // namespace ui
