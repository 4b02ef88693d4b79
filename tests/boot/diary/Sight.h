#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/Node.h"

// What a person sees of the screen, and what his finger can reach.
namespace sight {

using Nodes = std::vector<engine::Ref<engine::Node>>;

Nodes Shown(const engine::Node& below, const std::function<bool(const engine::Node&)>& isMeant);
Nodes Dots(const engine::Node& below);
// What a red dot calls to: the button that it lies on. None if no tap reaches that.
engine::Ref<engine::Node> Behind(const engine::Node& dot);

engine::Vec2 MiddleOf(const engine::Node& node);
bool IsOnScreen(const engine::Node& node);
bool CanBeTapped(const engine::Node& node);
bool IsGrey(const engine::Node& node);
std::string TextsOf(const engine::Node& node, size_t most = 160);

}  // namespace sight
