#pragma once

#include "engine/core/Component.h"

namespace boot {

// Sets the device up and loads the tables, then hands over to the start-up manager.
class BootScene : public engine::Component {
 public:
    void OnStart() override;

 private:
    engine::Routine LoadResourcesAfterDelay();
    void CheckTable();
};

}  // namespace boot
