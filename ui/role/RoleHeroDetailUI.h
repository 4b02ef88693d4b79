#pragma once

#include "ui/basics/HalfPageUI.h"

namespace ui {

// The player's own unit, over the lower half of the main screen.
class RoleHeroDetailUI : public HalfPageUI {
 public:
    void OnCreate() override;

 private:
    void Show();
    void ShowTitles();
};

}  // namespace ui
