/*
 * Offers the packs on the game config's list that the player has activated, skipping ids without
 * an iap record. ShowPacks rebuilds _packs in the config's order, then gives the list its count.
 * The row callback from OnCreate reads _packs by index, so vector and count must change together.
 */
#include "ui/activities/LuxuryPackPage.h"

#include "config/GameConfigManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "engine/ui/RecyclingList.h"
#include "player/PlayerData.h"
#include "player/parts/Purchases.h"
#include "ui/activities/ItemLuxuryPackList.h"
#include "ui/offers/Banner.h"

namespace ui {

using namespace engine;

COMPONENT(LuxuryPackPage) {}

void LuxuryPackPage::OnCreate() {
    Need<RecyclingList>("Packs")->filled.Add(this, [this](const Ref<Node>& row, int index) {
        row->Need<ItemLuxuryPackList>("")->SetData(*_packs[index]);
    });
    Draw(&LuxuryPackPage::ShowPacks);
}

void LuxuryPackPage::OnOpened() {
    Need<RecyclingList>("Packs")->Rewind();
}

void LuxuryPackPage::ShowPacks() {
    const auto& activated = player::PlayerData::instance().purchases->IapPackActivationList;
    _packs.clear();
    for (auto& id : config::GameConfigManager::instance().SuperStarterPackProductID)
        if (auto pack =
                activated.Has(id) ? config::CfgMgr::GetRecordById<Config::iap>(id) : nullptr)
            _packs.push_back(pack);
    ShowBanner(*this, _offer, "");
    // Comes after _packs is filled: rows index straight into it, without a check.
    Need<RecyclingList>("Packs")->SetCount(_packs.size());
}

}  // namespace ui
