#pragma once

#include "framework/FormPart.h"

namespace ui {

struct SideButton;

// The two columns on each side: ways to what the day brings, and offers that come and go.
class HubSideButtons : public framework::FormPart {
 public:
    void OnCreate() override;

 private:
    void Open(const SideButton& button);
    void ShowButtons();
};

}  // namespace ui
