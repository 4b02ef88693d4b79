#pragma once

#include <string>
#include <vector>

#include "engine/core/FromAbove.h"
#include "player/FightState.h"

namespace Msg {
class LootObject;
}

namespace player {

// What the player state asks of the battle and tells it. The battle fills it; until then nobody
// fights.
class BattleSource : public engine::FromAbove<BattleSource> {
 public:
    virtual player::FightState FightState() const { return player::FightState::None; }
    virtual void SetBattleSpeed(float /*factor*/) {}
    // A skill holds the time still; it sets the engine's time scale itself when it ends.
    virtual bool IsInSkillFreeze() const { return false; }
    // For the role unit in the field.
    virtual void RefreshGodSkillTalent(const std::vector<int32_t>& /*talents*/) {}
    // The campaign has found something, which waits in the chest.
    virtual void ShowRandomLoot(const Msg::LootObject& /*loot*/) {}
};

}  // namespace player
