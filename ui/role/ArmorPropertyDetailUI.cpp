/*
 * Lists the suit rates of the armour's completed stages next to a tapped node. SetData keeps that
 * node and redraws; Show gathers the rates from the equip_role table up to the player's armour
 * level, and draws nothing until a node is set.
 */
#include "ui/role/ArmorPropertyDetailUI.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/equip_role.pb.h"
#include "engine/core/Lists.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "ui/role/Rates.h"
#include "ui/widgets/PlaceAbove.h"

namespace ui {

using namespace engine;
using framework::XConsts;

COMPONENT(ArmorPropertyDetailUI) {}

void ArmorPropertyDetailUI::OnCreate() {
    BaseUIForm::OnCreate();
    Draw(&ArmorPropertyDetailUI::Show);
}

void ArmorPropertyDetailUI::SetData(const Ref<Node>& descObj) {
    _tapped = descObj;
    Redraw();
}

void ArmorPropertyDetailUI::Show() {
    if (!_tapped) return;
    // Each kind is in one stage only; should it come again, the later one is shown.
    player::Properties rates;
    // The zeroes have to go in before the stages, since a later Set replaces an earlier one.
    for (int32_t type = Msg::EHeroPropertyType_HP; type <= Msg::EHeroPropertyType_CampDamage;
         ++type)
        rates.Set(type, 0);
    // The integer division drops a stage in progress: with six steps to a stage, level 14 gives 2
    // whole stages.
    const int32_t whole =
        player::PlayerData::instance().PlayerInfo->armorlevel() / XConsts::KRoleHeroEquipNum;
    const auto stages = config::CfgMgr::GetTable<Config::equip_role>();
    for (auto& stage : stages->records())
        for (int i = 0; stage.id() <= whole && i < stage.suit_property_type_size(); ++i)
            rates.Set(stage.suit_property_type(i), ShownAt(stage.suit_property_num(), i));
    ShowRates(Need<Node>("Rows"), rates, "{:.6g}%");
    PlaceAbove(*_tapped, Need<Node>("BG"), Need<Node>("AnglePos"));
}

}  // namespace ui
