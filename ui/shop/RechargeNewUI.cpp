/*
 * Lists the diamond products and opens the way to the VIP form. ShowProducts gathers the fitting
 * records into _products, and the list's rows are then filled from it by index.
 */
#include "ui/shop/RechargeNewUI.h"

#include "config/GameConfigManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "engine/ui/RecyclingList.h"
#include "framework/TipsMgr.h"
#include "player/PlayerData.h"
#include "player/Reports.h"
#include "proto/Enums.pb.h"
#include "ui/shop/ItemIap.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

using config::CfgMgr;

COMPONENT(RechargeNewUI) {}

namespace {

// Left out of the list by its exact id, even if its type is the common one.
constexpr std::string_view KNeverListed = "com.vexgames.android.qel.tier2";

}  // namespace

void RechargeNewUI::OpenInPlaceOf(BaseUIForm& page) {
    // Checked before anything closes, so that a refusal leaves the player on his page with a tip.
    if (!config::GameConfigManager::instance().IsCanRecharge())
        return framework::TipsMgr::ShowErrTips(Msg::ERR_FunctionNotOpen);
    page.CloseUIForm();
    OpenUIForm("RechargeNewUI");
}

void RechargeNewUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnVip", &RechargeNewUI::OpenVip);
    Need<engine::RecyclingList>("GridIaps")
        ->filled.Add(this, [this](engine::Ref<engine::Node> row, int index) {
            row->Need<ItemIap>("")->SetData(_products[index]);
        });
    Draw(&RechargeNewUI::ShowProducts);
}

void RechargeNewUI::OnOpen() {
    BaseUIForm::OnOpen();
    Need<PriceLabel>("Gold")->SetOwned(Msg::EObject_Money);
    Need<PriceLabel>("Diamonds")->SetOwned(Msg::EObject_VRmb);
    player::Reports::Current().SendEvent("diamond_shop", {"open_ui", ""});
}

void RechargeNewUI::ShowProducts() {
    _products.clear();
    const auto table = CfgMgr::GetTable<Config::iap>();
    // An entry carries the table along with a pointer to the record inside it. Products of other
    // types are passed over.
    for (auto& product : table->records())
        if (product.product_type() == Msg::EIapType_Common && product.id() != KNeverListed)
            _products.emplace_back(table, &product);
    // Set last, because the rows read _products at their index.
    Need<engine::RecyclingList>("GridIaps")->SetCount(_products.size());
}

void RechargeNewUI::OpenVip() {
    CloseUIForm();
    OpenUIForm("VipUI");
}

}  // namespace ui
