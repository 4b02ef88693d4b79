/*
 * Lets the player pick a count, shows the total in diamonds and sells through Ask, which a derived
 * class supplies together with Price. Buy closes the form and shows the gain only if something was
 * sold.
 */
#include "ui/dialogs/BuyForDiamonds.h"

#include <limits>

#include "config/Thing.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "player/Screens.h"
#include "proto/Records.pb.h"
#include "ui/widgets/CountEntry.h"
#include "ui/widgets/ItemObject.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

using namespace framework;

void BuyForDiamonds::OnCreate() {
    BaseUIForm::OnCreate();
    Need<CountEntry>("CurNum")->SetLimits(0, std::numeric_limits<int32_t>::max());
    Need<CountEntry>("CurNum")->changed.Add(this, &BuyForDiamonds::ShowPrice);
    Fill(this).Shown("CurNum/BtnMost", false);  // there is no most
    OnClick("BtnBuy", &BuyForDiamonds::Buy);
}

void BuyForDiamonds::OnOpen() {
    BaseUIForm::OnOpen();
    Need<ItemObject>("Item")->SetData(_thing, 0, 0);
    Need<CountEntry>("CurNum")->SetCount(1);
    // Drawn here too, so the price is right even if setting the count reports no change.
    ShowPrice();
}

void BuyForDiamonds::ShowPrice() {
    // Three pieces at 20 each show 60.
    Need<PriceLabel>("TextVrmbNum")
        ->SetPrice(Msg::EObject_VRmb, Need<CountEntry>("CurNum")->Count() * Price());
}

engine::Routine BuyForDiamonds::Buy() {
    const auto count = static_cast<int32_t>(Need<CountEntry>("CurNum")->Count());
    // The limits allow 0, so an empty order is caught here before the server is asked.
    if (count < 1) {
        TipsMgr::ShowTips(GetString("UI_NumberHint"));
        co_return;
    }
    const auto bought = config::Thing(_thing, co_await Ask(count));
    if (bought.num() < 1) co_return;
    CloseUIForm();
    player::Screens::Current().ShowGained({bought});
}

}  // namespace ui
