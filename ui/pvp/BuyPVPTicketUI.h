#pragma once

#include "ui/dialogs/BuyForDiamonds.h"

namespace ui {

// Tickets for arena and ladder.
class BuyPVPTicketUI : public BuyForDiamonds {
 public:
    BuyPVPTicketUI();

 private:
    int32_t Price() const override;
    engine::RoutineOf<int32_t> Ask(int32_t count) override;
};

}  // namespace ui
