#pragma once

#include "framework/FormPart.h"
#include "ui/hub/Landing.h"

namespace Msg {
enum TObjectType : int;
}

namespace ui {

// What the player has, along the upper edge.
class HubBeam : public framework::FormPart {
 public:
    Landing Expect(Msg::TObjectType kind, int64_t amount, int icons);

    void OnCreate() override;

 private:
    void ShowPlayer();
};

}  // namespace ui
