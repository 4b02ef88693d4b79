#pragma once

#include "engine/core/Component.h"
#include "ui/summons/SummonWish.h"

namespace ui {

// A button for one or ten, with its price and a red dot when the player needs no diamonds for it.
// The button has a Price; price is the node with the PriceLabel.
void ShowSummonButton(const engine::Ref<engine::Node>& button, const SummonWish& wish);

}  // namespace ui
