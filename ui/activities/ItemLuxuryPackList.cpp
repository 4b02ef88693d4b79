/*
 * Fills the card of a pack whose first award is set apart from the others, and swaps the buy
 * button for a sign once it is bought.
 */
#include "ui/activities/ItemLuxuryPackList.h"

#include "config/AwardsOf.h"
#include "config/GameConfigManager.h"
#include "config/tables/iap.pb.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/parts/Purchases.h"
#include "ui/offers/PackGround.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/BuyButton.h"

namespace ui {

COMPONENT(ItemLuxuryPackList) {}

void ItemLuxuryPackList::SetData(const Config::iap_Record& pack) {
    const auto& packs = config::GameConfigManager::instance().SuperStarterPackProductID;
    auto awards = config::AwardsOf(pack);
    const bool isBought = player::PlayerData::instance().purchases->IapInfoMap.Has(pack.id());
    // The first award goes to "Hero" by its place alone, and is then erased so that the grid
    // doesn't repeat it: of three awards the grid gets two. The list is a local copy, free to be
    // changed. Without awards "Hero" is hidden.
    const bool hasHero = !awards.empty();
    if (hasHero) {
        Need<ItemCommonObject>("Hero")->SetData(awards.front(), true);
        awards.erase(awards.begin());
    }
    Need<AwardGrid>("Awards")->SetData(awards);
    Need<BuyButton>("BtnBuy")->SetData(pack.id());
    framework::Fill(this)
        .Picture("Bg", framework::XConsts::KAtlasCommon, PackGround(packs, pack.id()))
        .Shown("Hero", hasHero)
        .Text("Discount/Text", std::to_string(pack.discount()) + "%")
        .Text("VipText", VipExpText(pack.vip_exp()))
        .Shown("BtnBuy", !isBought)
        .Shown("AfterBuying", isBought);
}

}  // namespace ui
