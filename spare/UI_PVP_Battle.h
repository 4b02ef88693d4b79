#pragma once

#include "engine/core/Signal.h"
#include "framework/BaseUIForm.h"

namespace spare {

// The clock of a duel as a form of its own: a minute, from the duel's begin to its end.
class UI_PVP_Battle : public framework::BaseUIForm {
 public:
    engine::Signal<> onTimeOver;  // nobody has won

    void SetPVPInfo();  // a full minute again
    void OnCreate() override;
    void OnUpdate() override;

 private:
    void StartOrEnd(const framework::Event& event);
    void ShowTime();

    bool _isRunning = false;
    double _left = 60, _sinceShown = 0;
};

}  // namespace spare
