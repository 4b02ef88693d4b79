/*
 * Checks what is sold or drawn by chance: products, the funds whose steps they sell, the
 * conditions of offers, shop goods and the wonder summon. Much of it compares tables with each
 * other or with ids and kinds fixed in settings and code, which a look at one row can't do. Such
 * checks first collect sets or sums while going over the rows, then report what is left over or
 * absent. Faults of a row go through say, those of a whole table through Fault.
 */
#include "config/GameConfigManager.h"
#include "config/ShopKinds.h"
#include "config/tables/All.h"
#include "proto/Enums.pb.h"
#include "tools/tables/Checks.h"

namespace {

std::string Text(int number) {
    return std::to_string(number);
}

// The products that the game's settings name, and the kind that the screens expect of each.
std::vector<std::pair<std::string, int>> ProductsWithARole() {
    const auto& settings = config::GameConfigManager::instance();
    std::vector<std::pair<std::string, int>> products;
    const auto add = [&](int kind, const std::vector<std::string>& ids) {
        for (const auto& id : ids) products.emplace_back(id, kind);
    };
    add(Msg::EIapType_Month,
        {settings.MonthProductID, settings.BigMonthProductID, settings.SuperMonthProductID});
    add(Msg::EIapType_Once, {settings.StarterPackProductID});
    // This setting is already a list of ids, so it goes in without braces, unlike the single ids
    // around it.
    add(Msg::EIapType_Once, settings.SuperStarterPackProductID);
    add(Msg::EIapType_Once, settings.PetProductID);
    add(Msg::EIapType_Package,
        {settings.CopyPackProductID, settings.ChallengePackProductID, settings.CopyPackProductID2,
         settings.ChallengePackProductID2, settings.PackLevelProductID});
    add(Msg::EIapType_BattlePass,
        {settings.QuestBattlePassProductID, settings.QuestTrailPassProductID});
    add(Msg::EIapType_LimitDay, settings.StarterSaleProductID);
    // Their pictures go by the id.
    for (const std::string size : {"5", "10", "20", "50", "60"})
        add(Msg::EIapType_Common, {"com.windmoth.mir.tier" + size});
    return products;
}

// The chances of the wonder summon are shown, so they add up; the window shows entries by their
// ids.
void CheckWonderSummon(Checks& checks) {
    // Qualities have to fall or stay equal from row to row. Starting from 3 lets the first row
    // have 3 and reports anything higher.
    int sum = 0, before = 3;
    bool chosen = false;
    checks.Each<Config::wonder_summon>([&](const auto& prize, const Say& say) {
        sum += prize.probability();
        if (prize.quality() > before) say("quality", "stands behind a lower one");
        before = prize.quality();
        // Kinds from 1000 on stand for the chosen hero, the same bound at which CheckAwards.cpp
        // lets an award pass. One such entry of quality 3 is enough.
        chosen |= prize.award_type() >= 1000 && prize.quality() == 3;
        const bool middle = prize.id() >= 7 && prize.id() <= 9;
        const bool low = prize.id() == 11 || prize.id() == 12;
        if ((middle && prize.quality() != 2) || (low && prize.quality() != 1))
            say("quality", "ids 7 to 9 have 2, ids 11 and 12 have 1");
    });
    for (const int id : {7, 8, 9, 11, 12})
        if (!checks.Find<Config::wonder_summon>(id))
            checks.Fault("wonder_summon", "the window shows entry " + Text(id));
    // Chances are parts of 10000, so 250 is 2.5 percent.
    if (sum != 10000)
        checks.Fault("wonder_summon", "the chances add up to " + Text(sum) + ", not 10000");
    if (!chosen) checks.Fault("wonder_summon", "no entry for the hero that the player chose");
}

void CheckProduct(const Checks& checks, const Config::iap::Record& product, const Say& say) {
    if (product.price_size() < 2) say("price", "holds two prices");
    for (const float price : product.price())
        if (price <= 0) say("price", "is above 0");
    // With activate_type 0 the duration isn't looked at.
    if (product.activate_type() != 0 && product.duration() <= 0)
        say("duration", "a pack that appears has a time");
    const int kind = product.product_type();
    if (kind == Msg::EIapType_LimitActivity &&
        !checks.Find<Config::activity>(product.activate_param()))
        say("activate_param", "no activity " + Text(product.activate_param()));
    if (kind == Msg::EIapType_Month && (product.days() <= 0 || product.vrmb_per_day() <= 0))
        say("days", "a card gives something for some days");
    const std::set<std::string> heroes{"Brewmaster", "TheHermit", "SwordKnight", "BountyHunter",
                                       "Archbishop"};
    // Only the first award is compared, and only for these pictures. The size is asked first, so
    // that an empty list is reported instead of read.
    if (heroes.count(product.image_bg()) &&
        (product.award_type_size() == 0 || product.award_type(0) != Msg::EObject_Hero))
        say("award", "begins with the hero on the picture");
}

void CheckProducts(Checks& checks) {
    // Types of funds that no product has claimed yet. The steps fill it first, then each package
    // product erases its own type. With types 1 and 2 and two products for 1, the second product
    // finds nothing to erase and is reported, and 2 is left over as a fund that nobody sells.
    std::set<int> funds;
    CheckRun<Config::iap_package>(checks, 0);  // places in the list of claims
    checks.Each<Config::iap_package>([&](const auto& step, const Say& say) {
        funds.insert(step.type());
        if (step.award_type_size() == 0) say("award", "has none");
    });
    std::map<std::string, int> kinds;
    checks.Each<Config::iap>([&](const auto& product, const Say& say) {
        CheckProduct(checks, product, say);
        kinds[product.id()] = product.product_type();
        if (product.product_type() == Msg::EIapType_Package &&
            !funds.erase(product.product_param()))
            say("product_param", "no steps of type " + Text(product.product_param()) +
                                     " in iap_package, or another fund has them");
    });
    for (const int type : funds)
        checks.Fault("iap_package", "no product sells the fund of type " + Text(type));
    for (const auto& [id, kind] : ProductsWithARole()) {
        // Asked with count first, since kinds[id] would add an absent product with type 0.
        if (!kinds.count(id))
            checks.Fault("iap", "no product " + id);
        else if (kinds[id] != kind)
            checks.Fault("iap", "the screens take " + id + " for type " + Text(kind));
    }
}

// Stages and floors that an offer waits for.
void CheckConditions(Checks& checks) {
    // A chapter is found by its first stage, so an activate_param of 205 looks for stage 20501.
    checks.Each<Config::iap>([&](const auto& pack, const Say& say) {
        // A chapter is a region of a grade: 205 is the fifth of grade 2.
        if (pack.activate_type() == Msg::EIapActivationType_Copy &&
            !checks.Find<Config::copy>(pack.activate_param() * 100 + 1))
            say("activate_param", "no chapter " + Text(pack.activate_param()));
        if (pack.activate_type() == Msg::EIapActivationType_Challenge)
            Need(checks, "challenge_copy", "activate_param", pack.activate_param(), say);
    });
    checks.Each<Config::iap_package>([&](const auto& step, const Say& say) {
        // Both copy types wait for a stage and the others for a floor, except the level type,
        // whose condition is not looked up in a table.
        if (step.type() == Msg::EPackageType_Copy || step.type() == Msg::EPackageType_Copy2)
            Need(checks, "copy", "condition", step.condition(), say);
        else if (step.type() != Msg::EPackageType_Level)
            Need(checks, "challenge_copy", "condition", step.condition(), say);
    });
}

void CheckShops(Checks& checks) {
    std::set<int> prices;
    checks.Each<Config::shop_goods>([&](const auto& goods, const Say& say) {
        // The shop of the goods decides which currencies are allowed, so the same price type can
        // be right in one shop and wrong in another.
        const auto& shop = config::ShopKind::Of(Msg::TShopType(goods.shop_type()));
        if (!shop.Takes(config::MoneyOf(Msg::TShopPriceType(goods.price_type()))))
            say("price_type", "is not a currency of this shop");
        if (goods.price_num() <= 0) say("price_num", "is above 0");
        prices.insert(goods.price_type());
    });
    // The array size of a protobuf enum is its highest value plus one, so the loop covers the
    // currencies from 1 to the last and leaves out 0. It needs the set filled by the pass over the
    // goods.
    for (int currency = 1; currency < Msg::TShopPriceType_ARRAYSIZE; ++currency)
        if (!prices.count(currency))
            checks.Fault("shop_goods", "currency " + Text(currency) + " buys nothing");
}

}  // namespace

void CheckCommerce(Checks& checks) {
    CheckProducts(checks);
    CheckConditions(checks);
    CheckShops(checks);
    CheckWonderSummon(checks);
}
