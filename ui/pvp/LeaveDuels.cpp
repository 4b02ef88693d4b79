/*
 * Hands the player over to the hub after a duel, provided the current fight has this mode and is
 * over; if there is no hub form, nothing happens.
 */
#include "ui/pvp/LeaveDuels.h"

#include "battle/FightManager.h"
#include "framework/UIManager.h"
#include "player/FightState.h"
#include "ui/hub/MainUIForm_New.h"

namespace ui {

void LeaveDuels(Msg::TBattleType mode) {
    const auto state = battle::FightManager::instance().fs;
    if (state != player::FightState{mode, player::FightPhase::Over}) return;
    if (auto hub = framework::UIManager::instance().Get<MainUIForm_New>())
        hub->LeaveFromSpecialBattle(mode);
}

}  // namespace ui
