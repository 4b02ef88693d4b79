#pragma once

#include "engine/ui/ScrollView.h"

namespace spare {

// A scroll view whose content two fingers make larger, up to three times.
class MyScrollRect : public engine::ScrollView {
 public:
    MyScrollRect() { SetMoves({1, 1}); }

    void OnBeginDrag(const engine::Touch& touch) override;
    void OnDrag(const engine::Touch& touch) override;
    void OnUpdate() override;

 private:
    struct Pinch {
        engine::Vec2 first, second;  // in this widget's units
        float Span() const;
    };
    std::optional<Pinch> CurrentPinch() const;
    void Zoom(float scale);

    std::optional<Pinch> _last;  // of the frame before
    bool _wasPinched = false;    // since the last drag of a single finger
};

}  // namespace spare
