#pragma once

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"

namespace ui {

// The gifts of a newcomer's first hour. The next one can be taken when its time has come; after
// the last one the form closes for good.
class RookieAwardUI : public framework::BaseUIForm {
 public:
    RookieAwardUI() : BaseUIForm(framework::UIType::PopUp()) {}

    void OnCreate() override;
    void OnOpen() override;

 private:
    void ShowGifts();
    void HideWait();
    engine::Routine Take();
};

}  // namespace ui
