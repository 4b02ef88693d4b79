/*
 * Fills the details of one pack. SetData keeps the pack and asks for a redraw; Show, registered in
 * OnCreate, then sets the texts, awards, hero and countdown from it.
 */
#include "spare/PackDetails.h"

#include "config/AwardsOf.h"
#include "config/tables/iap.pb.h"
#include "framework/Fill.h"
#include "player/PlayerData.h"
#include "player/ShownHero.h"
#include "player/parts/Purchases.h"
#include "proto/Records.pb.h"
#include "ui/offers/Offer.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/BuyButton.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/HeroShowcase.h"
#include "ui/widgets/HeroSkills.h"

namespace spare {

COMPONENT(PackDetails) {}

void PackDetails::OnCreate() {
    Draw(&PackDetails::Show);
}

void PackDetails::SetData(const Pack& pack, bool hasHero) {
    _pack = pack;
    _hasHero = hasHero;
    Redraw();
}

void PackDetails::Show() {
    framework::Fill(this).Shown("Whole", bool(_pack));
    // Set before the return below, so that without a pack the button loses the former product and
    // can't buy it.
    Need<ui::BuyButton>("BtnBuy")->SetData(_pack ? _pack->id() : "", bool(_pack));
    if (!_pack) return;
    const auto awards = config::AwardsOf(*_pack);
    // The hero is named by the first award's param1, and only if the caller says that there is
    // one. The check for empty awards has to come before front().
    const auto hero =
        _hasHero && !awards.empty() ? player::ShownHero(awards.front().param1()) : nullptr;
    const auto& player = player::PlayerData::instance();
    // Only a pack in the activation list has an end, so the others show no time.
    const bool isOffered = player.purchases->IapPackActivationList.Has(_pack->id());
    framework::Fill(this)
        .Shown("HeroInfo", bool(hero))
        .Shown("LeftTime", isOffered)
        .Text("TextVipExp", _pack->vip_exp() ? ui::VipExpText(_pack->vip_exp()) : "");
    Need<ui::AwardGrid>("Awards")->SetData(awards);
    if (hero) {
        Need<ui::HeroShowcase>("Hero")->SetData(hero);
        Need<ui::HeroSkills>("Skills")->SetData(hero);
    }
    if (isOffered)
        Need<ui::Countdown>("Time")->SetEnd(
            ui::EndIn(player.purchases->GetIapLeftTime(_pack->id())));
}

}  // namespace spare
