/*
 * Passes the events of a fight on to the screens that show them. Loot and progress go to
 * FlyObjectControl, the HUD is opened and closed by the name that belongs to the mode, and views
 * of units come from OverUnits. At the end the HUD gets its final numbers before the settlement
 * form opens.
 */
#include "ui/battle/FightScreens.h"

#include "battle/FightManager.h"
#include "framework/UIManager.h"
#include "proto/Enums.pb.h"
#include "ui/battle/BattleSettlementNewUI.h"
#include "ui/battle/FlyObjectControl.h"
#include "ui/battle/UI_GuildBossBattle.h"
#include "ui/battle/units/OverUnits.h"

namespace ui {

using engine::Vec3;
using framework::UIManager;

namespace {

// Opening and closing both look the name up here, so a HUD closes only if ShowHud gets the same
// mode again.
std::string_view HudOf(Msg::TBattleType mode) {
    switch (mode) {
        case Msg::EBattleType_GuildBoss:
            return "UI_GuildBossBattle";
        case Msg::EBattleType_HuntingBoss:
            return "UI_HuntingBossBattle";
        case Msg::EBattleType_GuildMonster:
            return "UI_GuildMonsterBattle";
        default:
            return "";
    }
}

}  // namespace

void FightScreens::ShowResult(const battle::FightResult& result) {
    // Icons still in the air hold the HUD's numbers below the totals, so it is told to stop
    // waiting for them. In fights without this HUD there is nothing to settle.
    if (auto hud = UIManager::instance().Get<UI_GuildBossBattle>()) hud->SetFinalData();
    UIManager::instance().CloseUIForms("AuraListUI");       // it tells about the fight that is over
    UIManager::instance().CloseUIForms("CampAdvantageUI");  // it would lie above
    UIManager::instance().Show<BattleSettlementNewUI>()->SetDataNormal(result);
}

void FightScreens::ShowHud(Msg::TBattleType mode, bool shown) {
    if (shown)
        UIManager::instance().ShowUIForms(HudOf(mode));
    else
        UIManager::instance().CloseUIForms(HudOf(mode));
}

void FightScreens::FlyLoot(Msg::TObjectType kind, int64_t amount, const Vec3& place) {
    auto& flights = FlyObjectControl::instance();
    // The guild boss's HUD has counters of its own for the loot; in other fights it flies to the
    // hub's chest.
    if (battle::FightManager::instance().IsBattleOf(Msg::EBattleType_GuildBoss))
        flights.SpawnFlyingGuildBossRewards(kind, amount, place);
    else
        flights.SpawnFlyingCoinsOrExp(kind, amount, place);
}

void FightScreens::FlyProgress(const Vec3& place) {
    FlyObjectControl::instance().SpawnFlyingGuildBossProgress(place);
}

void FightScreens::FlyItem(const Msg::LootObject& loot) {
    FlyObjectControl::instance().SpawnFlyingItem(loot);
}

std::unique_ptr<battle::UnitView> FightScreens::ViewOf(battle::HeroBase& unit) {
    return OverUnits::Current().ViewOf(unit);
}

}  // namespace ui
