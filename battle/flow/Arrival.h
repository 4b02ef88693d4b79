#pragma once

namespace battle {

class Hero;

// A unit stands on a new place: whoever comes first has the player told what awaits him there.
void TellOfArrival(const Hero& hero);

}  // namespace battle
