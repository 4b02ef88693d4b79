/*
 * Lists the packs that share the period of the offered product, below a first row for the period
 * itself. ShowPacks gathers them into _packs and sets the row count, and the filled handler turns
 * row indexes back into packs. The limit shown and the right to buy come from the same LimitOf,
 * but with different VIP levels.
 */
#include "ui/welfare/ValuePackPage.h"

#include "config/GameConfigManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "engine/ui/RecyclingList.h"
#include "player/PlayerData.h"
#include "player/parts/Purchases.h"
#include "proto/Player.pb.h"
#include "ui/offers/Banner.h"
#include "ui/offers/ItemValuePack.h"

namespace ui {

using namespace engine;
using config::CfgMgr;

COMPONENT(ValuePackPage) {}

namespace {

// VIP levels raise the limits. The level before them sees already what it will get.
constexpr int32_t KSeesHigher = 3, KHasHigher = 4;

// Picks product_param2 from the given VIP level on, else product_param. At VIP 3 the row shows
// product_param2, while CanBuy, which asks from 4 on, still counts by product_param.
int32_t LimitOf(const Config::iap_Record& pack, int32_t higherFrom) {
    const bool isHigher = player::PlayerData::instance().PlayerInfo->viplevel() >= higherFrom;
    return isHigher ? pack.product_param2() : pack.product_param();
}

bool CanBuy(const Config::iap_Record& pack) {
    return player::PlayerData::instance().purchases->TimesLeft(pack.id(),
                                                               LimitOf(pack, KHasHigher)) > 0;
}

}  // namespace

void ValuePackPage::OnCreate() {
    Need<RecyclingList>("Packs")->filled.Add(this, [this](const Ref<Node>& row, int index) {
        auto item = row->Need<ItemValuePack>("");
        // Row 0 has no pack in _packs, so the packs are shifted by one.
        if (index == 0) return item->SetData(_period);
        const auto& pack = *_packs[index - 1];
        item->SetData(pack, LimitOf(pack, KSeesHigher), CanBuy(pack));
    });
    Draw(&ValuePackPage::ShowPacks);
}

void ValuePackPage::OnOpened() {
    Need<RecyclingList>("Packs")->Rewind();
}

void ValuePackPage::ShowPacks() {
    const auto first = CfgMgr::GetRecordById<Config::iap>(_offer.id);
    if (!first) return;
    _period = first->product_type();
    _packs.clear();
    const auto products = CfgMgr::GetTable<Config::iap>();
    for (auto& pack : products->records())
        if (pack.product_type() == _period && LimitOf(pack, KSeesHigher) > 0 &&
            !config::GameConfigManager::instance().IsStarterSalePack(pack.id()))
            _packs.emplace_back(products, &pack);
    ShowBanner(*this, _offer, "");
    // One more for the row of the period: three packs make four rows, and row 3 reads _packs[2].
    Need<RecyclingList>("Packs")->SetCount(_packs.size() + 1);
}

}  // namespace ui
