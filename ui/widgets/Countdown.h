#pragma once

#include "engine/core/Component.h"
#include "engine/core/Signal.h"

namespace ui {

// The time that is left, as "01:02:03", on a Text or on what holds one.
class Countdown : public engine::Component {
 public:
    // Seconds since 1970 by the server's clock.
    void SetEnd(int64_t serverTime);

    // Within the hour: "02:03".
    void SetIsShort(bool isShort) { _isShort = isShort; }

    engine::Signal<> ended;  // once for each end that is set

    void OnUpdate() override;

 private:
    int64_t _end = 0, _left = -1;
    bool _runs = false, _isShort = false;
};

}  // namespace ui
