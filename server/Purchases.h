#pragma once

#include <string>

#include "server/Player.h"

namespace server {

// Throws the Refusal if the player can't buy this product of the table iap now.
void NeedForSale(const Player& player, const std::string& productID);

// Its purchases are counted anew: of a type of products, or of one.
void AllowAgain(Player& player, Msg::TIapType type);
void AllowAgain(Player& player, const std::string& productID);

// Those that the money spent so far has earned on the maker's builds. Others don't ask for them.
void OpenStarterPacks(Player& player);

// All that a paid order brings, and the push that tells it. Tests buy with it, too.
void Deliver(Player& player, const std::string& productID, const std::string& order = "");

}  // namespace server
