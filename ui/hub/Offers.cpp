/*
 * Decides whether the buttons for the starter pack and for a timed pack are on the screen.
 * OnCreate wires the taps and registers two draw methods, which work everything out anew from the
 * purchases, the unlocks and the config tables at each redraw. Both buttons need IsSelling. The
 * timed pack's countdown closes the circle: when it ends, it asks for a redraw.
 */
#include "ui/hub/Offers.h"

#include "config/GameConfigManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/iap.pb.h"
#include "framework/BaseUIForm.h"
#include "framework/Fill.h"
#include "player/Dots.h"
#include "player/PlayerData.h"
#include "player/parts/ProductKinds.h"
#include "player/parts/Purchases.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Unlocks.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "ui/widgets/Countdown.h"

namespace ui {

using framework::BaseUIForm;
using framework::Fill;
using player::PlayerData;

COMPONENT(Offers) {}

namespace {

bool IsSelling() {
    return config::GameConfigManager::instance().IsCanRecharge() &&
           PlayerData::instance().unlocks->IsGameFunctionEnable(Msg::EGameFunction_City);
}

// The pack's first gift is the hero on the button.
bool HasStarterHero() {
    // Looks up the entry with key 1. A missing entry, an empty gift list, a first gift that is no
    // hero, or a hero without a record in the table each hide the button.
    const auto packs = proto::EntryOf(PlayerData::instance().GameConf->starterpackaward(), 1);
    if (!packs || packs->value().objlist().empty()) return false;
    const auto& gift = packs->value().objlist(0);
    return gift.objtype() == Msg::EObject_Hero &&
           config::CfgMgr::GetRecordById<Config::heroes>(gift.param1());
}

// The first one that still runs; empty: none.
std::string TimedPack() {
    constexpr int KTimed = 3;
    const auto& purchases = *PlayerData::instance().purchases;
    for (auto& [id, start] : purchases.IapPackActivationList) {
        const auto pack = config::CfgMgr::GetRecordById<Config::iap>(id);
        // Passed over are packs without a record, packs that already have an entry in IapInfoMap,
        // and packs with less than 1 left on their time.
        if (!pack || purchases.IapInfoMap.Has(id) || purchases.GetIapLeftTime(id) < 1) continue;
        // Product type 3 alone is not enough: the activate type must be 2, 3 or 4.
        if (pack->product_type() == KTimed && pack->activate_type() >= 2 &&
            pack->activate_type() <= 4)
            return id;
    }
    return "";
}

}  // namespace

void Offers::OnCreate() {
    OnClick("StarterPack", [] {
        const auto& pack = config::GameConfigManager::instance().StarterPackProductID;
        BaseUIForm::OpenUIForm(player::KindOf(pack).form);
    });
    OnClick("TimedPack", [] { BaseUIForm::OpenUIForm("TriggerActivityUI"); });
    // The redraw runs TimedPack again, so the button goes over to another pack that still runs, or
    // disappears.
    Need<Countdown>("TimedPack/Countdown")->ended.Add(this, &Offers::Redraw);
    Dot("StarterPack/RedDot", player::Dots::StarterPack);
    Draw(&Offers::ShowStarterPack);
    Draw(&Offers::ShowTimedPack);
}

void Offers::ShowStarterPack() {
    const auto& purchases = *PlayerData::instance().purchases;
    Fill(this).Shown("StarterPack",
                     IsSelling() && !purchases.IsStarterPackAwardAllGet() && HasStarterHero());
}

void Offers::ShowTimedPack() {
    const auto& player = PlayerData::instance();
    const std::string pack = IsSelling() ? TimedPack() : "";
    Fill(this).Shown("TimedPack", !pack.empty());
    // Below this line the id is used to look up the time left, so it must name a pack.
    if (pack.empty()) return;
    // The purchases give a time that is left, the countdown wants a moment: EndOf turns the one
    // into the other.
    Need<Countdown>("TimedPack/Countdown")
        ->SetEnd(player.serverTime->EndOf(player.purchases->GetIapLeftTime(pack)));
}

}  // namespace ui
