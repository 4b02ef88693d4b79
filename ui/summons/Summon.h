#pragma once

#include "ui/summons/SummonWish.h"
#include "ui/widgets/CanPay.h"

namespace ui {

// Asks the server for new heroes and reveals them, whatever has become of the form that wanted it.
// A player who can't pay is told what is missing, or asked whether diamonds shall take the place of
// it.
void Summon(const SummonWish& wish, Complaint complaint = Complaint::Dialog);

}  // namespace ui
