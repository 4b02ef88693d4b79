#include "ui/hub/fight/FightAuras.h"

#include "battle/FightManager.h"
#include "framework/BaseUIForm.h"
#include "player/PlayerData.h"
#include "proto/Enums.pb.h"
#include "ui/widgets/ItemAuraIcon.h"

namespace ui {

COMPONENT(FightAuras) {}

void FightAuras::OnCreate() {
    const auto tellsMore = [this](const char* icon, const char* form) {
        Need<ItemAuraIcon>(icon)->OnItemClicked = {
            this, [form] { framework::BaseUIForm::OpenUIForm(form); }};
    };
    tellsMore("OwnAura", "AuraListUI");
    tellsMore("FoeAura", "AuraEnemyListUI");
    Draw(&FightAuras::ShowAuras);
}

void FightAuras::ShowAuras() {
    const auto& fight = battle::FightManager::instance();
    Need<ItemAuraIcon>("OwnAura")->SetData(player::PlayerData::instance().GetCurrentActiveAura(),
                                           !fight.IsBattleOf(Msg::EBattleType_Trail));
    Need<ItemAuraIcon>("FoeAura")->SetData(fight.right.currentAura, false);
}

}  // namespace ui
