#pragma once

#include <array>
#include <optional>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Signal.h"

namespace engine {

// A rectangle of the interface that reports the other areas that it meets: an icon that flies to
// its counter, a card that is dragged over the cells. Like a trigger it looks along the whole way
// since the last physics step.
class TouchArea final : public Component {
 public:
    Vec2 size{100}, center{0};
    // Once as they meet, on both sides.
    Signal<const Ref<TouchArea>&> touched;

    // What it meets now, the first one first.
    const std::vector<Ref<TouchArea>>& Touching() const { return _touching; }

    void OnCreate() override;
    void OnDisable() override;

 private:
    friend class Physics;
    using Corners = std::array<Vec2, 4>;

    void Place();
    bool Meets(const TouchArea& other) const;
    void Report(const std::vector<Ref<TouchArea>>& areas);

    Corners _now{};
    std::optional<Corners> _before;  // a step ago
    std::vector<Ref<TouchArea>> _touching;
};

}  // namespace engine
