#pragma once

namespace Msg {
enum TBattleType : int;
}

namespace ui {

// Arena and ladder lie over their field after a fight: whoever closes them there goes home.
void LeaveDuels(Msg::TBattleType mode);

}  // namespace ui
