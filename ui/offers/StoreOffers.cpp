// What the store offers, for a time and always.
#include <algorithm>

#include "config/GameConfigManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/parts/Pets.h"
#include "player/parts/ProductKinds.h"
#include "player/parts/Purchases.h"
#include "player/parts/Quests.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Unlocks.h"
#include "player/parts/Welfare.h"
#include "proto/Daily.pb.h"
#include "proto/Player.pb.h"
#include "ui/offers/Offer.h"

namespace ui {

using framework::GetString;
using player::PlayerData;

namespace {

const config::GameConfigManager& Build() {
    return config::GameConfigManager::instance();
}

// For sale for a while, and then there until its last step is claimed.
Offer Fund(const std::string& product, const char* title, const char* icon, const char* hero) {
    // The product's record in IapInfoMap decides between two lives of the offer: before the
    // purchase the time left counts, after it the steps still to be claimed.
    const auto& purchases = *PlayerData::instance().purchases;
    const bool isBought = purchases.IapInfoMap.Has(product);
    const int32_t left = purchases.GetIapLeftTime(product);
    // Not bought and 3600 left: there, with an end. Bought with a step unclaimed: there even if
    // left is 0, and end is 0, as the sale's end no longer matters to the buyer. Bought and all
    // claimed: gone. The dot comes from a step that can be claimed or from the product's own dot
    // not being seen yet.
    return Sold(product, {.title = GetString(title),
                          .icon = icon,
                          .hero = hero,
                          .page = "FundPage",
                          .isThere = isBought ? !purchases.IsIapPkgAllGet(product) : left > 0,
                          .end = isBought ? 0 : EndIn(left),
                          .hasDot = purchases.CheckIapPkgGetState(product) ||
                                    IsUnseen(player::KindOf(product).dot)});
}

// One tab for all pet packs. The first product stands for the others: it gives the tab its id and
// its time left, so the packs have to run for the same time.
Offer PetPacks() {
    const auto& player = PlayerData::instance();
    const auto& packs = Build().PetProductID;
    // Must come before packs[0], which an empty list doesn't have.
    if (packs.empty()) return {.isThere = false};
    const int32_t left = player.purchases->GetIapLeftTime(packs[0]);
    // True while at least one pack isn't bought. With three packs and two bought the tab stays;
    // with the third bought it goes, even if time is left.
    const bool isLeft = std::ranges::any_of(
        packs, [&](auto& pack) { return !player.purchases->IapInfoMap.Has(pack); });
    return Sold(packs[0], {.title = GetString("UI_PetBags"),
                           .icon = "Icons/pet-food",
                           .hero = "crumb",
                           .page = "PetPackPage",
                           .isThere = left > 0 && isLeft,
                           .end = EndIn(left),
                           .hasDot = player.pets->CheckPetPack()});
}

// The caller brings what differs between the passes: whether it is unlocked, when it ends and
// whether it has a dot. Here end is a point in time, where Fund and PetPacks start from a span
// that is left.
Offer Pass(const std::string& product, const char* title, const char* icon, const char* hero,
           bool isOpen, int64_t end, bool hasDot) {
    // A pass whose time left is exactly 0 is over. Being unlocked isn't enough: both conditions
    // must hold for the tab.
    const bool isRunning = PlayerData::instance().serverTime->LeftUntil(end) > 0;
    return Sold(product, {.title = GetString(title),
                          .icon = icon,
                          .hero = hero,
                          .page = "PassPage",
                          .isThere = isOpen && isRunning,
                          .end = end,
                          .hasDot = hasDot});
}

// No hero, end or condition is given, so the defaults of these fields stand. The dot hangs only on
// whether the product's own dot was seen.
Offer Card(const std::string& product, const std::string& title, const char* icon) {
    return Sold(product, {.title = title,
                          .icon = icon,
                          .page = "MonthCardPage",
                          .hasDot = IsUnseen(player::KindOf(product).dot)});
}

// One tab for all packs that can be bought again at the same time.
Offer Packs(Msg::TIapType type, const char* title, const char* icon, const char* hero, int64_t end,
            bool isFree) {
    // The first product of the wanted type that isn't a starter sale pack gives the tab its id and
    // its dot, and the search stops there. The order of the table therefore decides which product
    // stands for the tab, and a change of that order changes the id. isFree puts a dot on the tab
    // even if that product's own dot has been seen.
    const auto products = config::CfgMgr::GetTable<Config::iap>();
    for (auto& product : products->records())
        if (product.product_type() == type && !Build().IsStarterSalePack(product.id()))
            return Sold(product.id(),
                        {.title = GetString(title),
                         .icon = icon,
                         .hero = hero,
                         .page = "ValuePackPage",
                         .isThere = PlayerData::instance().unlocks->IsGameFunctionEnable(
                             Msg::EGameFunction_IAP),
                         .end = end,
                         .hasDot = isFree || IsUnseen(player::KindOf(product.id()).dot)});
    // No product of this type in the table: the offer is marked as not there, like the pet packs
    // with an empty list.
    return {.isThere = false};
}

}  // namespace

// The order in the list is the order of the offers. Everything here has to be paid for, so without
// the purchase function the list is empty and none of the offers is built.
OfferList LimitedOffers() {
    const auto& player = PlayerData::instance();
    if (!player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_IAP)) return {};
    const auto& quests = *player.quests;
    // The five funds differ only in product, texts and pictures. Each pass gets its unlock, end
    // and dot from its own quest data, so these three arguments must be changed together.
    return OnlyThere(
        {Fund(Build().CopyPackProductID, "UI_PkgCopy", "Icons/boots", "fenn"),
         Fund(Build().CopyPackProductID2, "UI_PkgCopy2", "Icons/banner", "captain-dabb"),
         Fund(Build().ChallengePackProductID, "UI_PkgChallenge", "Icons/trophy", "hildy"),
         Fund(Build().ChallengePackProductID2, "UI_PkgChallenge2", "Icons/boss-crown", "sir-alban"),
         Fund(Build().PackLevelProductID, "UI_PackLevel", "Icons/stronger", "rusk"), PetPacks(),
         Pass(Build().QuestBattlePassProductID, "UI_BattlePassTitle", "Icons/medal", "cindra",
              quests.IsLoopQuestsMoneyUnlocked(), quests.LootQuests->loopquestmoneyendtime(),
              quests.CheckBattlePass()),
         Pass(Build().QuestTrailPassProductID, "UI_TrailPassTitle", "Icons/medal-trial", "nocta",
              quests.IsLoopQuests2MoneyUnlocked(), quests.LootQuests2->loopquest2moneyendtime(),
              quests.CheckTrailPass())});
}

// There is no common check of the purchase function as in LimitedOffers, because the login award
// costs nothing and hangs on a function of its own. Packs makes that check for its own tabs.
OfferList LastingOffers() {
    const auto& player = PlayerData::instance();
    const auto& info = *player.PlayerInfo;
    // The title of the super card is joined from these two texts; the plain card uses the second
    // one alone.
    const std::string super[] = {"UI_Super", "UI_IAPEx"};
    // The three kinds of packs carry a free gift for the day, week or month. Until it is taken,
    // isget...free is false and the tab has a dot. The end of the day comes from the server's
    // clock, those of the week and month from the player's record.
    return OnlyThere(
        {{.id = "LoginAward",
          .title = GetString("UI_LoginAwardTitle"),
          .icon = "Icons/bell",
          .hero = "willa",
          .page = "LoginAwardPage",
          .isThere = player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_LoginAward),
          .hasDot = player.welfare->CheckLoginAward()},
         Card(Build().SuperMonthProductID,
              config::LanguageManager::instance().GetStringConcatenateByKey(super),
              "Offers/sun-card"),
         Card(Build().MonthProductID, GetString("UI_IAPEx"), "Offers/moon-card"),
         Packs(Msg::EIapType_LimitDay, "UI_DailyPack", "Icons/present", "tansy",
               player.serverTime->NextDay(), !info.isgetdayfree()),
         Packs(Msg::EIapType_LimitWeek, "UI_WeeklyPack", "Icons/bag", "bram",
               info.nextweeklyupdatetime(), !info.isgetweekfree()),
         Packs(Msg::EIapType_LimitMonth, "UI_MonthlyPack", "Icons/chest", "leo-ray",
               info.nextmonthlyupdatetime(), !info.isgetmonthfree())});
}

}  // namespace ui
