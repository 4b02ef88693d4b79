#pragma once

#include <string_view>

namespace Msg {
enum TBattleType : int;
}

namespace battle {
class Fight;
}

namespace ui {

// What the main screen shows in a fight of one mode, and the form that its player came from.
struct FightControls {
    enum class Health { OfFoe, OfBothSides };

    Msg::TBattleType mode{};
    Health health = Health::OfFoe;
    int layers = 3;  // in which a foe's health is shown
    bool hasAuto = true;
    bool canPause = true;
    bool hasClock = true;
    std::string_view form = {};
};

const FightControls& ControlsOf(Msg::TBattleType mode);
// One that is watched again has its own.
const FightControls& ControlsOf(const battle::Fight& fight);

}  // namespace ui
