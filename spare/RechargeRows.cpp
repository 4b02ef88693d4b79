/*
 * Fills the rows of the recharge screens from a product's record and the player's purchases. The
 * two card rows are filled directly by their setters; ItemPackgeRecharge and ItemRecharge keep
 * what they are given and fill themselves in Show, so that a redraw reads the player's state anew.
 * ItemRecharge serves several types with one template: Show sets what they share, then one method
 * adds what is particular. When its countdown ends, it takes the offer out of the player's list.
 */
#include "spare/RechargeRows.h"

#include "config/GameConfigManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "config/tables/iap_package.pb.h"
#include "engine/core/Lists.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/parts/Purchases.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "ui/offers/Offer.h"
#include "ui/widgets/BuyButton.h"
#include "ui/widgets/Countdown.h"

namespace spare {

using config::GameConfigManager;
using framework::Fill;
using framework::GetString;
using player::PlayerData;

COMPONENT(ItemIapEx) {}
COMPONENT(ItemCardRecharge) {}
COMPONENT(ItemPackgeRecharge) {}
COMPONENT(ItemRecharge) {}

namespace {

int32_t DaysLeftOf(const std::string& productID) {
    const auto purchase = PlayerData::instance().purchases->IapInfoMap.Get(productID);
    // A card that was never bought reads as one without days left.
    return purchase ? purchase->leftdays() : 0;
}

int32_t DiamondsOf(const Config::iap_Record& card) {
    // What the card brings over its whole time: 300 at once and 100 a day for 30 days make 3300.
    return card.vrmb() + card.days() * card.vrmb_per_day();
}

}  // namespace

// ---------------------------------------------------------------- a card

void ItemIapEx::SetData(const Pack& card) {
    // For a product that isn't a monthly card the row stays as it was.
    if (card->product_type() != Msg::EIapType_Month) return;
    constexpr int32_t KLarge = 500;
    const int32_t daysLeft = DaysLeftOf(card->id());
    // The card can be bought again only when less than one day is left.
    Need<ui::BuyButton>("BtnBuy")->SetData(card->id(), daysLeft < 1);
    Fill(this)
        .Shown("Large", card->vrmb() >= KLarge)
        .Text("TextTitle", GetString(card->name()))
        .Text("TextDesc", config::Format(GetString(card->desc()), card->vrmb(),
                                         card->vrmb_per_day(), card->days()))
        .Text("TextBought", GetString("UI_IAPBoughtLeftDay", daysLeft))
        .Shown("TextBought", daysLeft > 0);
}

void ItemCardRecharge::SetCard(const Pack& card) {
    if (!card) return;
    const auto& settings = GameConfigManager::instance();
    const int32_t daysLeft = DaysLeftOf(card->id());
    // While days are left, the button is locked and its label gives way to the time: with 12 left
    // BtnTimeText tells them and the label is empty. At 0 it is the other way round.
    Fill(this)
        .Text("VrmbNumText", config::Format("x{0}", DiamondsOf(*card)))
        .Text("BtnTimeText", daysLeft > 0 ? GetString("UI_DaysLeft", daysLeft) : "")
        .Text("BtnBuy/Label", daysLeft > 0 ? "" : std::string(GetString("UI_Detail")))
        .Usable("BtnBuy", daysLeft <= 0);
    // Cards other than these two keep the title that the row already has.
    if (card->id() == settings.MonthProductID) Fill(this).Text("CardTitle", GetString("UI_IAPEx"));
    if (card->id() == settings.SuperMonthProductID)
        Fill(this).Text("CardTitle",
                        config::Format("{0}{1}", GetString("UI_Super"), GetString("UI_IAPEx")));
}

// ---------------------------------------------------------------- packs of a day, week or month

void ItemPackgeRecharge::OnCreate() {
    Draw(&ItemPackgeRecharge::Show);
}

void ItemPackgeRecharge::SetValuePack(PackType type) {
    _type = type;
    Redraw();
}

void ItemPackgeRecharge::Show() {
    const auto& info = *PlayerData::instance().PlayerInfo;
    // In the order of PackType, as are the titles: _type is the index into both, so Day, Week and
    // Month have to be 0, 1 and 2.
    const bool isTaken[] = {info.isgetdayfree(), info.isgetweekfree(), info.isgetmonthfree()};
    constexpr const char* KTitles[] = {"UI_DailyPack", "UI_WeeklyPack", "UI_MonthlyPack"};
    // Must stay before the arrays are read, as another value would reach outside them.
    if (_type < Day || _type > Month) return;
    Fill(this).Text("PkgTitle", GetString(KTitles[_type])).Shown("RP", !isTaken[_type]);
}

// ---------------------------------------------------------------- any of them

void ItemRecharge::OnCreate() {
    // Bound once here, while SetEnd is called with each showing of a fund.
    Need<ui::Countdown>("TextLeftTime")->ended.Add(this, &ItemRecharge::DropOffer);
    Draw(&ItemRecharge::Show);
}

void ItemRecharge::Set(RechargeType type, const Pack& pack) {
    _type = type;
    _pack = pack;
    Redraw();
}

void ItemRecharge::Show() {
    // Only ValuePack can do without a pack; the other types read _pack below.
    if (!_pack && _type != ValuePack) return;
    const bool isFund = _type == PkgCopyAndPkgChallenge;
    // A fund is bought once, so its button goes away afterwards. A card keeps the button and is
    // locked in ShowCard instead.
    const bool isBought = isFund && PlayerData::instance().purchases->IapInfoMap.Has(_pack->id());
    // Sets the common state first, since the row may have shown another type before. ShowCard and
    // ShowFund change some of it again, such as BtnGet and Vr, so they have to come after.
    Fill(this)
        .Shown("NodeCard", _type == Card)
        .Shown("NodePack", _type != Card)
        .Shown("Vr", false)
        .Shown("TextLeftTime", isFund)
        .Shown("BtnGet", !isBought)
        .Usable("BtnGet", true)
        .Text("BtnGet/Label", GetString("UI_Buy"))
        .Shown("ImgRemindPoint", HasDot());
    if (_type == Card) return ShowCard();
    if (_type == LimitPack) return ShowPack();
    if (isFund) return ShowFund();
    Fill(this).Text("TextPackName", GetString("UI_ValuePack")).Text("TextPackDesc", "");
}

void ItemRecharge::ShowCard() {
    const auto& settings = GameConfigManager::instance();
    const int32_t daysLeft = DaysLeftOf(_pack->id());
    const int32_t diamonds = DiamondsOf(*_pack);
    Fill(this)
        .Text("TextCardDesc", GetString("UI_MonthCard1", diamonds))
        .Text("TextCardVrmb", config::Format("×{0}", diamonds))
        .Text("TextDaysLeft", daysLeft > 0 ? GetString("UI_DaysLeft", daysLeft) : "")
        .Usable("BtnGet", daysLeft <= 0);
    // TextDaysLeft says the rest, so the locked button needs no word.
    if (daysLeft > 0) Fill(this).Text("BtnGet/Label", "");
    if (_pack->id() == settings.MonthProductID)
        Fill(this).Text("TextCardName", GetString("UI_RegionEasy")).Text("TextValue", "x7");
    if (_pack->id() == settings.BigMonthProductID) Fill(this).Text("TextValue", "x9");
    // The texts set here depend on the product's id; a card that matches none keeps what the row
    // had.
    if (_pack->id() == settings.SuperMonthProductID)
        Fill(this).Text("TextCardName", GetString("UI_Super"));
}

void ItemRecharge::ShowPack() {
    Fill(this)
        .Text("TextPackName", GetString(_pack->name()))
        .Text("TextPackDesc", GetString(_pack->desc()));
}

// The fund for stages says what all its steps pay, claimed or not.
void ItemRecharge::ShowFund() {
    const auto& player = PlayerData::instance();
    Fill(this).Text("TextPackDesc", "");
    // When this runs out, DropOffer is called.
    Need<ui::Countdown>("TextLeftTime")
        ->SetEnd(ui::EndIn(player.purchases->GetIapLeftTime(_pack->id())));
    if (_pack->product_param() == Msg::EChannelType_Challenge)
        Fill(this).Text("TextPackName", GetString("UI_PkgChallenge"));
    // From here on only the fund for stages, the one type with a sum to show.
    if (_pack->product_param() != Msg::EPackageType_Copy) return;
    int64_t sum = 0;
    const auto steps = config::CfgMgr::GetTable<Config::iap_package>();
    // Adds the first award number of each step of this kind: steps of 100, 200 and 300 show ×600.
    // Steps of other packages lie in the same table and are passed over.
    for (auto& step : steps->records())
        if (step.type() == Msg::EPackageType_Copy) sum += engine::ShownAt(step.award_num(), 0);
    Fill(this)
        .Text("TextPackName", GetString("UI_PkgCopy"))
        .Text("VrNum", config::Format("×{0}", sum))
        .Shown("Vr", true);
}

// For ValuePack, one free pack not yet taken is enough. For a fund the purchases decide; _pack is
// read only in that case, after Show has made sure that there is one. Cards and limited packs have
// no dot.
bool ItemRecharge::HasDot() const {
    const auto& player = PlayerData::instance();
    const auto& info = *player.PlayerInfo;
    if (_type == ValuePack)
        return !info.isgetdayfree() || !info.isgetweekfree() || !info.isgetmonthfree();
    return _type == PkgCopyAndPkgChallenge && player.purchases->CheckIapPkgGetState(_pack->id());
}

void ItemRecharge::DropOffer() {
    auto& offers = PlayerData::instance().purchases->IapPackActivationList;
    // The row may have no pack, or the offer may be gone already; then the forms needn't be told.
    if (!_pack || !offers.Has(_pack->id())) return;
    offers.Remove(_pack->id());
    // After the removal, so that forms which read the list now no longer find the offer.
    player::TellForms();
}

}  // namespace spare
