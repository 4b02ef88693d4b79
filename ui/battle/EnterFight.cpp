/*
 * Clears the pop-ups away first, and only then hands the start, by move, to the CopyManager.
 */
#include "ui/battle/EnterFight.h"

#include "battle/director/CopyManager.h"
#include "framework/UIManager.h"

namespace ui {

void EnterFight(battle::FightStart start) {
    framework::UIManager::instance().CloseAllPopUpClearReverseUIStack();
    battle::CopyManager::instance().StartFight(std::move(start));
}

}  // namespace ui
