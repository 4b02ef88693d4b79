#pragma once

#include "framework/FormPart.h"

namespace ui {

// The player's VIP level, the next one, and how far it is. Template: UIForm/VipProgress.
class VipProgress : public framework::FormPart {
 public:
    void OnCreate() override;

 private:
    void Show();
};

// What marks a VIP level everywhere.
const char* VipPennant(int32_t level);

}  // namespace ui
