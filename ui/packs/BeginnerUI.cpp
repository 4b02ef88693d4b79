/*
 * Draws a single starter pack with its buy button and discount. Show is registered in OnCreate and
 * takes the purchase from the player's data at each drawing, so one flag decides both whether the
 * pack's days are open and whether the button is there.
 */
#include "ui/packs/BeginnerUI.h"

#include "config/GameConfigManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "framework/Fill.h"
#include "player/PlayerData.h"
#include "player/parts/Purchases.h"
#include "ui/packs/StarterPack.h"
#include "ui/widgets/BuyButton.h"

namespace ui {

COMPONENT(BeginnerUI) {}

void BeginnerUI::OnCreate() {
    BaseUIForm::OnCreate();
    Draw(&BeginnerUI::Show);
}

void BeginnerUI::Show() {
    const auto& productID = config::GameConfigManager::instance().StarterPackProductID;
    const bool isBought = player::PlayerData::instance().purchases->IapInfoMap.Has(productID);
    const auto product = config::CfgMgr::GetRecordById<Config::iap>(productID);
    // This form has no tabs: it uses tier 0.
    Need<StarterPack>("Pack")->SetPack(0, isBought);
    Need<BuyButton>("BtnBuy")->SetData(productID, bool(product));
    // The record may be missing, hence the tests before discount(). A discount of 0 hides the
    // badge; 30 shows "30%".
    framework::Fill(this)
        .Shown("BtnBuy", !isBought)
        .Shown("Value", product && product->discount())
        .Text("ValueTxt", product ? std::to_string(product->discount()) + "%" : "");
}

}  // namespace ui
