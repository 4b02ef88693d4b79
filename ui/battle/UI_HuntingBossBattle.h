#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// How much the elder dragon has suffered so far.
class UI_HuntingBossBattle : public framework::BaseUIForm {
 public:
    void OnOpen() override;
    void OnUpdate() override;

 private:
    void ShowSign();
    void PlayBox();

    int _layers = 0;
    int64_t _damage = 0;
};

}  // namespace ui
