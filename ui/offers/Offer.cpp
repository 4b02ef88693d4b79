/*
 * Helpers for the tables of offers: they drop what isn't there, turn seconds left into an end, and
 * ask for reminders.
 */
#include "ui/offers/Offer.h"

#include <algorithm>

#include "player/PlayerData.h"
#include "player/parts/ProductKinds.h"
#include "player/parts/RedDots.h"
#include "player/parts/ServerTime.h"

namespace ui {

using player::PlayerData;
using player::ProductKind;

bool AnyWaits(std::initializer_list<OfferList (*)()> groups) {
    // Builds the groups one by one and stops at the first that has a dot.
    return std::ranges::any_of(
        groups, [](auto offers) { return std::ranges::any_of(offers(), &Offer::hasDot); });
}

OfferList OnlyThere(OfferList offers) {
    std::erase_if(offers, [](auto& offer) { return !offer.isThere; });
    return offers;
}

int64_t EndIn(int32_t seconds) {
    // 90 seconds give the server time 90 seconds from now; 0 or less gives 0, which an Offer reads
    // as no end.
    return seconds < 1 ? 0 : PlayerData::instance().serverTime->EndOf(seconds);
}

bool IsUnseen(Msg::TDailyRedPointType daily) {
    return PlayerData::instance().redDots->CheckDailyRedPoint(daily);
}

// Overwrites id, daily, report and reported, so setting them in the offer passed in has no effect.
Offer Sold(const std::string& product, Offer offer) {
    const auto kind = player::KindOf(product);
    offer.id = product;
    offer.daily = kind.dot;
    offer.report = kind.report;
    offer.reported = {std::string("open_ui")};
    if (kind.says == ProductKind::Says::Zero) offer.reported.push_back(0);
    if (kind.says == ProductKind::Says::Id) offer.reported.push_back(std::string());
    return offer;
}

}  // namespace ui
