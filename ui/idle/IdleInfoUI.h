#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// What the stage on which the squad idles yields, and who fights there.
class IdleInfoUI : public framework::BaseUIForm {
 public:
    IdleInfoUI();
    void OnCreate() override;

 private:
    void ShowStage();
    void ShowSquad();
};

}  // namespace ui
