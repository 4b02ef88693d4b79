#pragma once

#include "engine/core/Component.h"

namespace boot {

// Every login begins here, with nothing left of the one before.
class LoginScene : public engine::Component {
 public:
    void OnStart() override;

 private:
    void ResetGameData();
};

}  // namespace boot
