/*
 * Holds a value between two limits and shows it through the anchors of a fill and a knob. Touches
 * go through Follow to SetValue, which limits the value, shows it and posts changed. A start value
 * from a template waits in _start until OnCreate, so that it is limited only once the limits are
 * known.
 */
#include "engine/ui/Slider.h"

#include <algorithm>
#include <cmath>

namespace engine {

COMPONENT(Slider) {
    it.Inherits<Control>();
    it.Has("limits", &Slider::SetLimits);
    it.Has("whole", &Slider::SetWhole);
    it.Has("upright", &Slider::SetUpright);
    it.Has("value", &Slider::SetStart);
    it.Links("fill", &Slider::SetFill);
    it.Links("knob", &Slider::SetKnob);
}

float Slider::Limited(float value) const {
    // NaN would pass through the clamp unchanged, so it becomes the least value here.
    if (std::isnan(value)) return _least;
    if (_isWhole) value = std::round(value);
    // Keeps the upper bound from lying under the lower one, which std::clamp does not allow.
    return std::clamp(value, _least, std::max(_least, _most));
}

void Slider::OnCreate() {
    SetValueSilently(_start.value_or(_value));
}

void Slider::SetValueSilently(float value) {
    _start.reset();
    _value = Limited(value);
    Show();
}

void Slider::SetValue(float value) {
    const float before = _value;
    SetValueSilently(value);
    // Compared after limiting, so pulling on past the end posts nothing.
    if (_value != before) changed.Post(_value);
}

void Slider::SetLimits(Vec2 leastAndMost) {
    _least = leastAndMost.x;
    _most = leastAndMost.y;
    // SetValue would clear a waiting start value, so it is left for OnCreate.
    if (!_start) SetValue(_value);
}

void Slider::SetWhole(bool whole) {
    _isWhole = whole;
    if (!_start) SetValue(_value);
}

void Slider::SetUpright(bool upright) {
    _isUpright = upright;
    Show();
}

void Slider::Show() {
    // Limits without a span count as empty, which also avoids a division by zero.
    const float part = _most > _least ? (_value - _least) / (_most - _least) : 0;
    const int axis = _isUpright ? 1 : 0;
    if (auto fill = _fill ? Widget::Of(*_fill) : nullptr) {
        Anchors anchors{Vec2(0), Vec2(1)};
        anchors.high[axis] = part;
        fill->SetAnchors(anchors);
    }
    if (auto knob = _knob ? Widget::Of(*_knob) : nullptr) {
        // Starts from the knob's own anchors, so its place across the track is kept.
        Anchors anchors = knob->GetAnchors();
        anchors.low[axis] = anchors.high[axis] = part;
        knob->SetAnchors(anchors);
    }
}

void Slider::OnPress(const Touch& touch) {
    Control::OnPress(touch);
    Follow(touch);
}

void Slider::OnDrag(const Touch& touch) {
    Follow(touch);
}

// The knob runs along the rectangle of the widget above it.
void Slider::Follow(const Touch& touch) {
    auto track = _knob && _knob->Parent() ? Widget::Of(*_knob->Parent()) : nullptr;
    auto place = track ? track->ToLocal(touch.position) : std::nullopt;
    if (!place || !IsInteractable()) return;
    const int axis = _isUpright ? 1 : 0;
    const Rect area = track->Area();
    const float length = area.Size()[axis];
    if (length <= 0) return;
    // With limits 0 to 10 and a track from -100 to 100, a touch at 50 gives 10 * 150 / 200 = 7.5,
    // or 8 when whole; a touch beyond the track ends at a limit.
    SetValue(_least + (_most - _least) * ((*place)[axis] - Vec2(area.x, area.y)[axis]) / length);
}

}  // namespace engine
