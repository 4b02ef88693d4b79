#pragma once

#include <string_view>
#include <utility>

#include "engine/core/Routine.h"

namespace Msg {
enum TBattleType : int;
}

namespace ui {

// What the player picks on the result of a fight that he has lost, to become stronger.
enum class BattleFailedOperation { Null, Equip, Heroes, Summon };

// From a special fight back to the form that the player came from, and on to what he has picked.
class WayHome : public engine::Tracked {
 public:
    void Leave(Msg::TBattleType type, BattleFailedOperation picked = {});
    void Arrive(Msg::TBattleType type);  // the campaign is back, and the main screen with it

 private:
    static engine::Routine Open(std::string_view form, BattleFailedOperation picked);

    std::pair<Msg::TBattleType, BattleFailedOperation> _left{};
};

}  // namespace ui
