#pragma once

#include "engine/core/Component.h"

namespace boot {

// The first scene: a bar while the boot scene loads behind it.
class DecompressScene : public engine::Component {
 public:
    void OnStart() override;

 private:
    engine::Routine EnterBootScene();
};

}  // namespace boot
