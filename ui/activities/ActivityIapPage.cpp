/*
 * Lists the packs on sale for the events that are running now. ShowPacks selects them from the
 * product table into _packs, and the list's handler reads them from there by index, so _packs has
 * to be complete before the count is set.
 */
#include "ui/activities/ActivityIapPage.h"

#include <algorithm>

#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "engine/ui/RecyclingList.h"
#include "player/PlayerData.h"
#include "player/parts/Activities.h"
#include "ui/offers/Banner.h"
#include "ui/offers/ItemValuePack.h"

namespace ui {

using namespace engine;

COMPONENT(ActivityIapPage) {}

void ActivityIapPage::OnCreate() {
    Need<RecyclingList>("Packs")->filled.Add(this, [this](const Ref<Node>& row, int index) {
        row->Need<ItemValuePack>("")->SetData(*_packs[index], _packs[index]->product_param());
    });
    Draw(&ActivityIapPage::ShowPacks);
}

void ActivityIapPage::OnOpened() {
    Need<RecyclingList>("Packs")->Rewind();
}

// The table has the dearest last.
void ActivityIapPage::ShowPacks() {
    const auto& running = player::PlayerData::instance().activities->ActivityList;
    const auto products = config::CfgMgr::GetTable<Config::iap>();
    _packs.clear();
    // The event in activate_param decides, not the one in _offer, so packs of several running
    // events can stand together.
    for (auto& product : products->records())
        if (product.product_type() == Msg::EIapType_LimitActivity &&
            running.Has(product.activate_param()))
            _packs.emplace_back(products, &product);
    // Packs found in the order 1, 2, 3 are shown as 3, 2, 1.
    std::ranges::reverse(_packs);
    ShowBanner(*this, _offer, "");
    Need<RecyclingList>("Packs")->SetCount(_packs.size());
}

}  // namespace ui
