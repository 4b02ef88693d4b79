/*
 * Works out how a summon can be paid, from the table of prices and the player's bag. Offered picks
 * a payment for a type, GetPrice looks up what a wish costs, and GetTopUp tells whether diamonds
 * can fill up a summon of ten. Nothing is stored between calls, so each answer fits the bag as it
 * is then.
 */
#include "ui/summons/SummonWish.h"

#include "config/SummonPrices.h"
#include "player/PlayerData.h"
#include "player/parts/Bag.h"
#include "proto/Player.pb.h"

namespace ui {
namespace {

constexpr int64_t KTen = 10;

// The flag is read at each call, so prices change as soon as it is set.
std::vector<config::SummonPrice> Prices() {
    return config::SummonPrices(!player::PlayerData::instance().PlayerInfo->isactivitysummon10());
}

std::optional<config::SummonPrice> Find(const SummonWish& wish) {
    // Without this, an empty wish would match the row that prices a camp, since type and payment
    // are null there too. The camp isn't compared, so all camps cost the same.
    if (wish.type == Msg::ESummonType_NULL && wish.camp == Msg::ECampType_NULL) return {};
    for (auto& price : Prices())
        if (price.type == wish.type && price.pays == wish.pays) return price;
    return {};
}

int64_t Owned(Msg::TObjectType kind) {
    return player::PlayerData::instance().bag->CountOf(kind);
}

}  // namespace

SummonWish SummonWish::Offered(Msg::TSummonType type, bool isOne) {
    SummonWish wish{type, Msg::ESummonConsumeType_NULL, isOne};
    // The first payment in the table's order that suffices wins. With 3 scrolls for ten, one is
    // enough if they can be topped up.
    for (auto& price : Prices()) {
        if (price.type != type || price.kind == Msg::EObject_VRmb) continue;
        // What can't be topped up has to be there whole.
        const bool isToppedUp = price.toppedUp != Msg::ESummonConsumeType_NULL;
        wish.pays = price.pays;
        if (Owned(price.kind) >= (isToppedUp ? 1 : price.Of(isOne))) return wish;
    }
    // If nothing sufficed, diamonds are offered where the table has a price in them; otherwise the
    // last payment tried stays, and its price will be short.
    SummonWish withDiamonds = wish;
    withDiamonds.pays = Msg::ESummonConsumeType_Vrmb;
    return Find(withDiamonds) ? withDiamonds : wish;
}

SummonWish SummonWish::OfCamp(Msg::TCampType camp, bool isOne) {
    return {Msg::ESummonType_NULL, Msg::ESummonConsumeType_NULL, isOne, camp};
}

SummonWish::Price SummonWish::GetPrice() const {
    const auto price = Find(*this);
    return price ? Price{price->kind, price->Of(isOne)} : Price();
}

bool SummonWish::Price::IsShort() const {
    return Owned(kind) < num;
}

std::optional<SummonWish::TopUp> SummonWish::GetTopUp() const {
    const auto price = Find(*this);
    if (!price || isOne || price->toppedUp == Msg::ESummonConsumeType_NULL) return {};
    const int64_t owned = Owned(price->kind);
    // Only 1 to 9 can be topped up: none leaves nothing to add to, and ten pay by themselves.
    if (owned < 1 || owned >= KTen) return {};
    SummonWish wish = *this;
    wish.pays = price->toppedUp;
    // Each missing one costs a tenth of ten in diamonds: with 7 owned and ten at 2000, 3 are
    // missing at 200 each.
    return TopUp{wish, KTen - owned, wish.GetPrice().num / KTen};
}

bool SummonWish::TopUp::IsShort() const {
    return Owned(Msg::EObject_VRmb) < Price();
}

}  // namespace ui
