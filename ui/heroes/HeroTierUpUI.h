#pragma once

#include "engine/tween/Sequence.h"
#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace ui {

// Celebrates a new tier: its stud lands among the others, then come the figures that rose and the
// talent that it brings.
class HeroTierUpUI : public framework::BaseUIForm {
 public:
    HeroTierUpUI() : BaseUIForm(framework::UIType::PopUp()) {}
    // The hero before it, as a copy, and after it.
    void SetData(const player::HeroRef& hdOld, const player::HeroRef& hdNew);

    // The same with sample numbers, to look at without a hero.
    void StartAnimation();

    void OnCreate() override;
    void OnCloseAsked() override;  // once the button comes

 private:
    void ShowTalent(const player::HeroData& hero);
    void Play(int32_t maxTier, int32_t oldTier, int32_t newTier);

    engine::Sequence _timeline;
    bool _hasButton = false;
};

}  // namespace ui
