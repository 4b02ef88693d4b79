#pragma once

#include "engine/tween/Sequence.h"
#include "framework/FormPart.h"

namespace ui {

// The wheel itself with its eight prizes: it sways, turns and stops. All in real time, as a fight
// goes on behind it. Template: UIForm/PrizeWheel.
class PrizeWheel : public framework::FormPart {
 public:
    void ShowPrizes(bool isAdvanced);
    void Flash();  // new prizes have come

    void Rest();  // as it stands when the form opens
    void Sway();  // until it turns
    void TurnTo(int32_t place);
    void TurnWildly();
    void Stop();  // where it is
    static bool HasPlace(int32_t place);

    void OnCreate() override;
    void OnLateUpdate() override;

 private:
    engine::Ref<engine::Node> _prizes;
    engine::Sequence _sway, _turn;
};

}  // namespace ui
