#pragma once

#include <optional>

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

    // Days stand on a line above.
    void SetStacks(bool stacks) { _stacks = stacks; }
    // "00:00" is shown for its second, too, before it has ended.
    void SetShowsZero(bool showsZero) { _showsZero = showsZero; }

    engine::Signal<> ended;  // once for each end

    void OnUpdate() override;

 private:
    int32_t ShowLeft();
    std::string TextOf(int32_t seconds) const;

    int64_t _end = -1;
    std::optional<int32_t> _left;
    bool _runs = false, _isShort = false, _stacks = false, _showsZero = false;
};

}  // namespace ui
