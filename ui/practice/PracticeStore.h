#pragma once

#include <string>

#include "engine/core/Routine.h"

namespace ui {

// Sells for no money. Like a real store it tells the server of a payment, and the client only how
// its own page ended.
struct PracticeStore {
    enum class End { Paid, Refused, Cancelled };

    // payments: the address that hears of them.
    static engine::RoutineOf<End> Sell(std::string product, std::string price, std::string order,
                                       std::string payments);
    // Until the server has taken them all. It may be down, and the game may end meanwhile.
    static engine::Routine TellPayments(std::string payments);
};

}  // namespace ui
