#pragma once

#include "framework/FormPart.h"

namespace ui {

// What the player's own unit is worth and can do, and the ways in which it grows.
class RoleSheet : public framework::FormPart {
 public:
    void OnCreate() override;

 private:
    void Show();
};

}  // namespace ui
