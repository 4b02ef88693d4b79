#pragma once

#include <string>

#include "server/Player.h"

namespace server {

// Throws the Refusal if the player can't buy this product of the table iap now.
void NeedForSale(const Player& player, const std::string& productID);

// Its purchases are counted anew: of a type of products, or of one.
void AllowAgain(Player& player, Msg::TIapType type);
void AllowAgain(Player& player, const std::string& productID);

// All that a paid order brings, and the push that tells it. Tests buy with it, too.
void Deliver(Player& player, const std::string& productID, const std::string& order = "");

// Days of the calendar since then, 0 on the same one; the maker's builds turn them in China.
int32_t DaysSince(int64_t time);

}  // namespace server
