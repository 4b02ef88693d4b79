/*
 * Shows one limited pack as a row and opens its details from the buy button. SetData only stores
 * the pack and asks for a redraw; Show, registered in OnCreate, then fills the row from what is
 * stored.
 */
#include "spare/ItemLimitPackList.h"

#include "config/AwardsOf.h"
#include "config/MessageExtend.h"
#include "config/tables/iap.pb.h"
#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "player/parts/Purchases.h"
#include "proto/Records.pb.h"
#include "sdk/SdkBase.h"
#include "spare/LimitPackUI.h"
#include "ui/offers/Offer.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/Countdown.h"

namespace spare {

using config::MessageExtend;

COMPONENT(ItemLimitPackList) {}

void ItemLimitPackList::OnCreate() {
    OnClick("BtnBuy", [this] {
        // Until SetData has given a pack, a press does nothing.
        if (_pack) framework::UIManager::instance().Show<LimitPackUI>()->SetData(_pack);
    });
    Draw(&ItemLimitPackList::Show);
}

void ItemLimitPackList::SetData(const Pack& pack) {
    _pack = pack;
    Redraw();
}

void ItemLimitPackList::Show() {
    // A draw without a pack leaves the row as it is.
    if (!_pack) return;
    const auto& player = player::PlayerData::instance();
    Need<ui::AwardGrid>("Awards")->SetData(config::AwardsOf(*_pack));
    Need<ui::Countdown>("Time")->SetEnd(ui::EndIn(player.purchases->GetIapLeftTime(_pack->id())));
    // A discount of 30 reads "30%"; at 0 the text is still written, but its tag is hidden.
    framework::Fill(this)
        .Text("Condition", MessageExtend::GetIapTrigger(*_pack))
        .Text("Content", MessageExtend::GetIapExplanation(*_pack))
        .Text("Price", sdk::SdkBase::instances().GetPriceByID(_pack->id()))
        .Text("Discount/Text", std::to_string(_pack->discount()) + "%")
        .Shown("Discount", _pack->discount() != 0);
}

}  // namespace spare
