#pragma once

#include "engine/tween/Sequence.h"

namespace engine {
class Image;
}

namespace ui {

// How things come and go, everywhere the same. All run in real time: a fight goes on behind them.
// seconds before it begins: delay. In rows each comes KNextOne later, and leaves KNextFlight later.
constexpr double KNextOne = 0.06, KNextFlight = 0.05;

// Lands like wood on a table.
engine::Tween PopIn(const engine::Ref<engine::Node>& node, double delay = 0);
// Comes from so far away to where it stands.
engine::Tween SlideIn(const engine::Ref<engine::Node>& node, const engine::Vec2& from,
                      double delay = 0);
// Rises and fades; then it is hidden. For what has just been gained or lost.
engine::Sequence FloatUp(const engine::Ref<engine::Node>& node, double delay = 0);
// Light that blinks up behind something, and is hidden again: a step has been taken.
engine::Sequence Flash(const engine::Ref<engine::Node>& light);
// A picture on which something lands is brighter for a moment; never twice at once.
void LightUp(const engine::Ref<engine::Image>& picture);
// Flies into a button of the main screen ("btnPackage", "btnRoles"), and is destroyed there.
engine::Sequence FlyToHub(const engine::Ref<engine::Node>& node, std::string_view button,
                          double delay = 0);

// The same for a part of a form that closes: it leaves the form, and takes no more taps.
void LeaveForHub(const engine::Ref<engine::Node>& node, std::string_view button, double delay = 0);
// Shows the node, and lets all particles below it begin anew.
void Sparkle(const engine::Ref<engine::Node>& node);
// In a sequence, from nothing: a little beyond its size, and back to it.
void AddPop(engine::Sequence& to, double at, const engine::Ref<engine::Node>& node);

}  // namespace ui
