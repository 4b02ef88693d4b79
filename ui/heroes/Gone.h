#pragma once

#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace ui {

// Heroes may leave the player while a screen shows them: by an answer that comes late, or by the
// login after a lost connection. Whoever keeps some between two drawings asks in the first one:
//     Draw([this] { LeaveOutTheGone(_chosen); });
bool IsGone(int64_t heroID);
bool IsGone(const player::HeroRef& hero);  // nobody isn't
void LeaveOutTheGone(player::HeroRef& hero);
void LeaveOutTheGone(player::HeroList& heroes);
void LeaveOutTheGone(player::Formation& heroes);
void LeaveOutTheGone(std::vector<int64_t>& heroIDs);
void CloseIfGone(framework::BaseUIForm& page, const player::HeroRef& hero);

}  // namespace ui
