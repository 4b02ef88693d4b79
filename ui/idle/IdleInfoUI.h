#pragma once

#include "framework/BaseUIForm.h"

namespace Msg {
class LootObject;
}

namespace ui {

// What the stage on which the squad idles yields, and who fights there.
class IdleInfoUI : public framework::BaseUIForm {
 public:
    IdleInfoUI();
    void OnCreate() override;

 private:
    void ShowStage();
    void ShowSquad();
    void TellMore(const Msg::LootObject& thing);
};

}  // namespace ui
