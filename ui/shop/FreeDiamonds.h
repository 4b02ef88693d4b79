#pragma once

#include "engine/core/Routine.h"
#include "framework/FormPart.h"

namespace ui {

// Diamonds for nothing, now and then: after a film, where the build has them.
class FreeDiamonds : public framework::FormPart {
 public:
    void OnCreate() override;

 private:
    void Show();
    engine::Routine Take();
};

}  // namespace ui
