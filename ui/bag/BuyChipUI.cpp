#include "ui/bag/BuyChipUI.h"

#include <limits>

#include "config/LuaFunc.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "proto/Daily.pb.h"
#include "proto/Records.pb.h"
#include "ui/widgets/CountEntry.h"
#include "ui/widgets/ItemObject.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

using namespace framework;

COMPONENT(BuyChipUI) {}

void BuyChipUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<CountEntry>("CurNum")->SetLimits(0, std::numeric_limits<int32_t>::max());
    Need<CountEntry>("CurNum")->changed.Add(this, &BuyChipUI::ShowPrice);
    Fill(this).Shown("CurNum/BtnMost", false);  // there is no most
    OnClick("BtnBuy", &BuyChipUI::Buy);
}

void BuyChipUI::OnOpen() {
    BaseUIForm::OnOpen();
    Need<ItemObject>("Item")->SetData(Msg::EObject_NormalChip, 0, 0);
    Need<CountEntry>("CurNum")->SetCount(1);
    ShowPrice();
}

void BuyChipUI::ShowPrice() {
    Need<PriceLabel>("TextVrmbNum")
        ->SetPrice(Msg::EObject_VRmb, Need<CountEntry>("CurNum")->Count() *
                                          config::LuaFunc::instance().KNormalChipVrmb);
}

engine::Routine BuyChipUI::Buy() {
    const int64_t count = Need<CountEntry>("CurNum")->Count();
    if (count < 1) {
        TipsMgr::ShowTips(GetString("UI_NumberHint"));
        co_return;
    }
    Msg::BuyNormalChipR wish;
    wish.set_num(static_cast<int32_t>(count));
    auto end = co_await player::Answer<Msg::BuyNormalChipA>(wish);
    if (!end) co_return;
    CloseUIForm();
    Msg::LootObject chips;
    chips.set_objtype(Msg::EObject_NormalChip);
    chips.set_num(end->num());
    player::Screens::Current().ShowGained({chips});
}

}  // namespace ui
