#pragma once

#include <string>

#include "server/Player.h"

namespace server {

class PracticeServer;

// Orders wait until the store tells of their payment; the goods wait until the player is there.

// Gives its number.
std::string TakeOrder(Player& player, const std::string& productID);
// One that is told twice sells once. Throws Error for an order that never was.
void TakePayment(PracticeServer& server, const std::string& order);

}  // namespace server
