#pragma once

#include "engine/core/Signal.h"
#include "engine/ui/Control.h"

namespace engine {

// Is on or off. Below a ToggleGroup, switching one on switches the others off.
class Toggle : public Control {
 public:
    // Told of every real change, by touch or by code. In a group all are switched before anyone is
    // told, and the one that went off is told first.
    Signal<bool> changed;

    bool IsOn() const { return _isOn; }
    void SetOn(bool on);
    // Tells nobody.
    void SetOnSilently(bool on);

    // Nodes that show only while it is on, or only while it is off.
    void SetShows(Ref<Node> node) { _shows = node; }
    void SetHides(Ref<Node> node) { _hides = node; }

    void OnCreate() override { ShowState(); }
    void OnClick(const Touch& touch) override;

 private:
    // Answers those that went off.
    std::vector<Ref<Toggle>> Switch(bool on);
    void ShowState();

    bool _isOn = false;
    Ref<Node> _shows, _hides;
};

}  // namespace engine
