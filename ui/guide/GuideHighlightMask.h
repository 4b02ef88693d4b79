#pragma once

#include "engine/ui/Graphic.h"

namespace ui {

// Darkens the whole screen but for a hole over one widget, and takes all taps but those on it.
// Without such a widget there is no hole.
class GuideHighlightMask : public engine::Graphic {
 public:
    void SetTarget(const engine::Ref<engine::Node>& target);
    const engine::Ref<engine::Node>& Target() const { return _target; }

    bool IsHit(engine::Vec2 localPoint) const override;

 protected:
    // Around the widget and all that it shows, wherever it is now.
    engine::Rect Hole() const;
    void Fill(engine::Shape& shape, float pixels) override;
    bool IsOutdated() const override { return Hole() != _drawn; }

 private:
    engine::Ref<engine::Node> _target;
    engine::Rect _drawn;
};

}  // namespace ui
