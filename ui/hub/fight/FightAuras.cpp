/*
 * Shows the current aura of the left and the right side as icons and opens a list for the one that
 * is tapped. Icons and lists both read the auras from the FightManager at the moment they are
 * needed, so nothing is stored here. OnEnable redraws, which brings the icons up to date for a new
 * fight.
 */
#include "ui/hub/fight/FightAuras.h"

#include "battle/FightManager.h"
#include "framework/UIManager.h"
#include "proto/Enums.pb.h"
#include "ui/formation/AuraEnemyListUI.h"
#include "ui/formation/AuraListUI.h"
#include "ui/widgets/ItemAuraIcon.h"

namespace ui {

COMPONENT(FightAuras) {}

void FightAuras::OnCreate() {
    // Binds an icon's click to a method of this part.
    const auto tellsMore = [this](const char* icon, void (FightAuras::*tell)()) {
        Need<ItemAuraIcon>(icon)->OnItemClicked = {this, tell};
    };
    tellsMore("OwnAura", &FightAuras::TellOwn);
    tellsMore("FoeAura", &FightAuras::TellFoes);
    Draw(&FightAuras::ShowAuras);
}

// False in a Trail battle. The own icon and the own list both ask here, so the two agree.
static bool LeaderFights() {
    return !battle::FightManager::instance().IsBattleOf(Msg::EBattleType_Trail);
}

void FightAuras::ShowAuras() {
    Need<ItemAuraIcon>("OwnAura")->SetData(battle::FightManager::instance().left.currentAura,
                                           LeaderFights());
    // The foe's icon gets a plain false, whatever the mode.
    Need<ItemAuraIcon>("FoeAura")->SetData(battle::FightManager::instance().right.currentAura,
                                           false);
}

void FightAuras::TellOwn() {
    framework::UIManager::instance().Show<AuraListUI>()->SetData(
        battle::FightManager::instance().left.currentAura, LeaderFights());
}

void FightAuras::TellFoes() {
    framework::UIManager::instance().Show<AuraEnemyListUI>()->SetData(
        battle::FightManager::instance().right.currentAura);
}

}  // namespace ui
