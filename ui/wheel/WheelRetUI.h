#pragma once

#include <optional>
#include <vector>

#include "engine/tween/Sequence.h"
#include "framework/BaseUIForm.h"
#include "proto/Records.pb.h"

namespace ui {

// What one or ten spins have won, one after the other. It is the player's already.
class WheelRetUI : public framework::BaseUIForm {
 public:
    WheelRetUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(const std::vector<Msg::LootObject>& won, bool isTen, bool isAdvanced);
    // Once the player has left: whether he wants the same spin again.
    engine::RoutineOf<bool> WantsAgain();

    void OnCreate() override;
    void OnCloseAsked() override;
    void Hiding() override;

 private:
    void ShowAgain();  // and what it costs
    void StartAnimation();
    void ShowAll();
    void Continue();
    void Leave(bool wantsAgain);

    bool _isTen = false, _isAdvanced = false;
    std::optional<bool> _wantsAgain;  // none as long as he looks at it
    engine::Sequence _reveal;
};

}  // namespace ui
