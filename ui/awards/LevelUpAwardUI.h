#pragma once

#include "engine/tween/Sequence.h"
#include "framework/BaseUIForm.h"
#include "player/Records.h"
#include "ui/widgets/UIModelManager.h"

namespace ui {

// The player's own unit has reached a new level: what it gained, and diamonds. With a new star it
// changes before everybody's eyes first.
class LevelUpAwardUI : public framework::BaseUIForm {
 public:
    LevelUpAwardUI();
    // The unit before and after.
    void SetData(const player::HeroRef& before, const player::HeroRef& after, int32_t vrmb);

    void OnCreate() override;

 private:
    void ShowModel(const player::HeroData& unit);
    void Appear(double start);

    engine::Ref<ShownFigure> _figure;
    engine::Sequence _timeline;
};

}  // namespace ui
