/*
 * Lets the player choose how many of one piece to sell and shows what they bring. SetData sets the
 * limits, the starting count and the price; after that each change of the count entry runs
 * ShowMoney. Sell reads the count from the entry itself.
 */
#include "ui/equipment/EquipSellUI.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/equip.pb.h"
#include "engine/ui/InputField.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "proto/Heroes.pb.h"
#include "ui/widgets/CountEntry.h"
#include "ui/widgets/ItemEquip.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using framework::Number;
using framework::TipsMgr;

COMPONENT(EquipSellUI) {}

void EquipSellUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnSell", &EquipSellUI::Sell);
    Need<CountEntry>("CurNum")->changed.Add(this, &EquipSellUI::ShowMoney);
    // More zeros than a number needs stand for all of them.
    Need<InputField>("CurNum/Field")->changed.Add(this, [this](const std::string& text) {
        // "000" sets the count to _num, while "0", "00" and "100" are left alone.
        if (text.size() > 2 && text.find_first_not_of('0') == text.npos)
            Need<CountEntry>("CurNum")->SetCount(_num);
    });
}

void EquipSellUI::SetData(int32_t equipID, int32_t num) {
    const auto equip = config::CfgMgr::GetRecordById<Config::equip>(equipID);
    if (!equip) return;
    _equipID = equipID;
    _num = num;
    _price = equip->price();
    Need<ItemEquip>("Item")->SetData(equipID, num);
    Fill(this).Text("Name", GetString(equip->name()));
    // The limits come first, so that the new count isn't held to those of the piece shown before.
    Need<CountEntry>("CurNum")->SetLimits(0, num);
    Need<CountEntry>("CurNum")->SetCount(num);
    // Called outright, since the price can differ even where the count stays the same.
    ShowMoney();
}

void EquipSellUI::ShowMoney() {
    const int64_t money = Need<CountEntry>("CurNum")->Count() * _price;
    Fill(this).Text("TextMoneyNum/Text", Number(money));
}

Routine EquipSellUI::Sell() {
    Msg::SellEquipR wish;
    wish.set_equipid(_equipID);
    wish.set_sellnum(static_cast<int32_t>(Need<CountEntry>("CurNum")->Count()));
    // The limits allow 0, so an empty sale is turned away here, before anything is sent.
    if (wish.sellnum() < 1) {
        TipsMgr::ShowTips(GetString("UI_NumberHint"));
        co_return;
    }
    // Without an answer the form stays open with the chosen count.
    if (co_await player::Answer<Msg::SellEquipA>(wish)) CloseUIForm();
}

}  // namespace ui
