#pragma once

#include "engine/core/Component.h"
#include "engine/core/Signal.h"

namespace battle {

// Put on every place where battles are fought. Once the place is loaded it starts the campaign, or
// the special battle to which the player is on his way.
class MainScene : public engine::Component {
 public:
    // The first place of a login is loaded.
    static engine::Signal<>& FirstArrival();

    void OnCreate() override;

 private:
    void OnComplated() { Run(IE_Start()); }
    engine::Routine IE_Start();
};

}  // namespace battle
