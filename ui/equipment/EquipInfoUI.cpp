/*
 * Shows one piece of equipment in a dialog, given by its id or as a loot object, and fits the
 * background to it. Both ways fill the details and settle whether BtnSell is shown before they
 * call FitToContent, which measures the one and asks after the other. SetData also keeps the id
 * and number that Sell hands on.
 */
#include "ui/equipment/EquipInfoUI.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/equip.pb.h"
#include "engine/ui/Layout.h"
#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "proto/Records.pb.h"
#include "ui/equipment/EquipDetails.h"
#include "ui/equipment/EquipSellUI.h"

namespace ui {

using namespace engine;
using framework::Fill;

COMPONENT(EquipInfoUI) {}

void EquipInfoUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnSell", &EquipInfoUI::Sell);
}

void EquipInfoUI::SetData(TEquipInfoUIType type, int32_t equipID, int32_t num,
                          const player::HeroData* owner) {
    _equipID = equipID;
    _num = num;
    if (const auto equip = config::CfgMgr::GetRecordById<Config::equip>(equipID))
        Need<EquipDetails>("Details")->SetData(*equip, owner);
    Fill(this).Shown("BtnSell", type == EEquipInfoUIType_FromBag);
    FitToContent();
}

void EquipInfoUI::ShowObject(const Msg::LootObject& object) {
    // A param1 other than 0 is the id of a definite piece; with 0, param2 and param3 give the
    // quality and star of a random one.
    if (object.param1()) return SetData(EEquipInfoUIType_Compose, object.param1(), object.num());
    Need<EquipDetails>("Details")->SetRandomEquip(object.param2(), object.param3());
    Fill(this).Shown("BtnSell", false);
    FitToContent();
}

void EquipInfoUI::FitToContent() {
    constexpr float KAround = 190, KButton = 136;
    auto details = Need<Widget>("Details");
    // The rows have just changed, so the layout is rebuilt before the height is read. Details 400
    // high make a background of 590, or 726 with the button.
    Layout::Rebuild(details->Host());
    const bool isForSale = Need<Node>("BtnSell")->IsActive();
    Need<Widget>("ObjectBg")->SetHeight(details->Height() + KAround + (isForSale ? KButton : 0));
}

void EquipInfoUI::Sell() {
    CloseUIForm();
    framework::UIManager::instance().Show<EquipSellUI>()->SetData(_equipID, _num);
}

}  // namespace ui
