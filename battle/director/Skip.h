#pragma once

namespace battle {

class FightManager;

// The player doesn't want to wait: all foes fall at once, and the squad takes what they would still
// have dealt. What follows is the end of any fight.
void SkipToTheEnd(FightManager& battle);

}  // namespace battle
