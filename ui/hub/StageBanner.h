#pragma once

#include "engine/tween/Sequence.h"
#include "framework/FormPart.h"

namespace ui {

// Tells for four seconds which stage begins, and by how much it yields more than the one before.
class StageBanner : public framework::FormPart {
 public:
    void Show(int32_t copy);

 private:
    void ShowGains(int32_t copy);

    engine::Sequence _way;
};

}  // namespace ui
