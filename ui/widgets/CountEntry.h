#pragma once

#include "engine/core/Signal.h"
#include "framework/FormPart.h"

namespace ui {

// How many: written by the player, or by the buttons beside it. Template: UIForm/CountEntry.
class CountEntry : public framework::FormPart {
 public:
    // The buttons stop at 1, unless they may go lower.
    void SetLimits(int64_t least, int64_t most, int64_t leastByButton = 1);
    // What stands there, inside the limits. What is no number counts 0, if that is allowed.
    int64_t Count() const { return _count; }
    void SetCount(int64_t count);

    engine::Signal<int64_t> changed;

    void OnCreate() override;

 private:
    void Read(const std::string& text);
    void Step(int64_t by);
    void Take(int64_t count);

    int64_t _least = 0, _leastByButton = 1, _most = 0, _count = 0;
};

}  // namespace ui
