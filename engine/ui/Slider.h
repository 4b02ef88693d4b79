#pragma once

#include "engine/core/Signal.h"
#include "engine/ui/Control.h"

namespace engine {

// A value between two limits, as a bar that fills, a knob that can be pulled, or both. Without a
// knob it only shows. What is no number shows as empty.
class Slider : public Control {
 public:
    Signal<float> changed;  // every real change, by touch or by code

    float Value() const { return _value; }
    void SetValue(float value);
    void SetValueSilently(float value);  // tells nobody
    void SetLimits(Vec2 leastAndMost);
    void SetWhole(bool whole);  // whole numbers only
    void SetUpright(bool upright);

    // Widgets that grow with the value, or stand where it is.
    void SetFill(Ref<Node> fill) { _fill = fill; }
    void SetKnob(Ref<Node> knob) { _knob = knob; }

    unsigned Hears() const override { return _knob ? Presses | Clicks | Drags : 0; }
    void OnPress(const Touch& touch) override;
    void OnDrag(const Touch& touch) override;
    void OnCreate() override;

    // For templates, whose limits may come later.
    void SetStart(float value) { _start = value; }

 private:
    float Limited(float value) const;
    void Follow(const Touch& touch);
    void Show();

    std::optional<float> _start;
    float _value = 0, _least = 0, _most = 1;
    bool _isWhole = false, _isUpright = false;
    Ref<Node> _fill, _knob;
};

}  // namespace engine
