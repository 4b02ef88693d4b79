/*
 * Fills the card of a pack with a limit on purchases: awards, buy button, purchases left and VIP
 * points.
 */
#include "ui/activities/ItemActivityIap.h"

#include "config/AwardsOf.h"
#include "config/tables/iap.pb.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/parts/Purchases.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/BuyButton.h"

namespace ui {

COMPONENT(ItemActivityIap) {}

void ItemActivityIap::SetData(const Config::iap_Record& pack) {
    // For this kind of pack product_param is the limit. TimesLeft works out the rest from it, and
    // at 0 or below the buy button is given false.
    const int32_t limit = pack.product_param();
    const int32_t left = player::PlayerData::instance().purchases->TimesLeft(pack.id(), limit);
    Need<AwardGrid>("Awards")->SetData(config::AwardsOf(pack));
    Need<BuyButton>("BtnBuy")->SetData(pack.id(), left > 0);
    framework::Fill(this)
        .Text("Limit", TimesLeftText(left, limit))
        .Text("VipExp",
              config::Format("{0} +{1}", framework::GetString("UI_VipExp"), pack.vip_exp()));
}

}  // namespace ui
