#pragma once

#include "framework/BaseUIForm.h"

namespace Msg {
enum TGameFunction : int;
}

namespace ui {

// The ways to fight other players, and the player's place in each.
class PVPGatewayUI : public framework::BaseUIForm {
 public:
    PVPGatewayUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;

 private:
    void ShowGates();
    void ShowGate(std::string_view gate, Msg::TGameFunction function, int32_t rank);
};

}  // namespace ui
