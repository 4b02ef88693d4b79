/*
 * Shows one fund: its banner with the total it pays, the buy button or the mark of ownership, and
 * the list of its steps. ShowFund collects the steps into _steps, and the list's filled handler
 * reads them by index when it needs a row. The offer's id leads to the product, whose
 * product_param selects the steps.
 */
#include "ui/welfare/FundPage.h"

#include <algorithm>

#include "config/AwardsOf.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "config/tables/iap_package.pb.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/parts/Purchases.h"
#include "proto/Records.pb.h"
#include "ui/copies/ItemCopyAndChallengePack.h"
#include "ui/offers/Banner.h"
#include "ui/widgets/BuyButton.h"

namespace ui {

using namespace engine;
using config::CfgMgr;
using config::Format;
using framework::GetString;
using framework::Number;

COMPONENT(FundPage) {}

namespace {

// Funds of the tower pay in scrolls, the others in diamonds.
const char* PaysIn(int32_t fund) {
    const bool isOfTower =
        fund == Msg::EChannelType_Challenge || fund == Msg::EChannelType_Challenge2;
    return isOfTower ? "UI_Name_AdvanceExp" : "UI_Name_Vrmb";
}

}  // namespace

void FundPage::OnCreate() {
    Need<RecyclingList>("Steps")->filled.Add(this, [this](const Ref<Node>& row, int index) {
        row->Need<ItemCopyAndChallengePack>("")->SetData(_steps[index], _offer.id);
    });
    Draw(&FundPage::ShowFund);
}

void FundPage::OnOpened() {
    Need<RecyclingList>("Steps")->Rewind();
}

void FundPage::ShowFund() {
    // Without a product record the page stays as it was.
    const auto product = CfgMgr::GetRecordById<Config::iap>(_offer.id);
    if (!product) return;
    const auto& purchases = *player::PlayerData::instance().purchases;
    const auto table = CfgMgr::GetTable<Config::iap_package>();
    _steps.clear();
    int64_t sum = 0;
    for (auto& step : table->records()) {
        if (step.type() != product->product_param()) continue;
        _steps.emplace_back(table, &step);
        // Only the first award of a step counts, and each step needs at least one. The banner
        // names a single thing for the whole sum, so steps that pay 100, 200 and 300 appear as
        // x600.
        sum += config::AwardsOf(step).front().num();
    }
    // The partition is stable, so both groups keep the table's order: if step 1 of 1, 2, 3 is
    // taken, the list shows 2, 3, 1.
    std::ranges::stable_partition(
        _steps, [&](auto& step) { return purchases.StateOf(*step) != player::AwardState::Taken; });
    const bool isBought = purchases.IapInfoMap.Has(product->id());
    ShowBanner(*this, _offer,
               Format("{0}: {1} x{2}", GetString("UI_PkgTitleCur"),
                      GetString(PaysIn(product->product_param())), Number(sum)));
    Need<BuyButton>("BtnBuy")->SetData(product->id(), _offer.end > 0);
    framework::Fill(this)
        .Text("VipExp", VipExpText(product->vip_exp()))
        .Shown("VipExp", !isBought)
        .Shown("BtnBuy", !isBought)
        .Shown("Yours", isBought);
    // Set last, because the rows are filled from _steps, which has to be complete and in its final
    // order by then.
    Need<RecyclingList>("Steps")->SetCount(_steps.size());
}

}  // namespace ui
