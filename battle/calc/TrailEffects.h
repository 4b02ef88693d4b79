#pragma once

#include "battle/Units.h"

namespace Config {
class trail_buff_Record;
}

namespace battle {

// Whom a trial buff reaches when it fires for its owner. The current target may be none, and is
// one of them then.
Heroes GetTrailBuffTargets(const Config::trail_buff_Record& buff, Hero& owner, Hero* current);

// Does to the target what the row of its kind in TrailEffects.cpp says.
void ExecuteTriggeredEffect(const Config::trail_buff_Record& buff, Hero& owner, Hero* target,
                            float damage);

}  // namespace battle
