#pragma once

#include "engine/core/Routine.h"
#include "engine/core/Signal.h"
#include "framework/FormPart.h"

namespace Msg {
enum TTrailItemEffectType : int;
}

namespace ui {

// What the flasks of the trial are good for: they heal whoever stands, or raise the fallen. Each
// has its price on its button.
class TrailFlasks : public framework::FormPart {
 public:
    engine::Signal<> used;
    void OnCreate() override;

 private:
    void ShowPrices();
    engine::Routine Heal();
    engine::Routine Revive();
    engine::Routine Use(Msg::TTrailItemEffectType effect);
};

}  // namespace ui
