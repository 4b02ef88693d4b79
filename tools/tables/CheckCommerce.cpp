#include "config/GameConfigManager.h"
#include "config/tables/AllTables.h"
#include "proto/Enums.pb.h"
#include "tools/tables/Checks.h"

namespace {

std::string Text(int number) {
    return std::to_string(number);
}

void CheckQuests(Checks& checks) {
    std::map<int, int> chests, scores, ids;
    checks.Each<Config::quest_award>([&](const auto& award, const Say& say) {
        const int type = award.type();
        ++chests[type];
        if (award.require_score() <= scores[type]) say("require_score", "does not rise");
        if (type > 2 && ids[type] && award.id() != ids[type] + 1)
            say("id", "levels of a pass follow each other");
        if (type > 2 && award.award_type_size() < 2)
            say("award", "a free one first, then those of the pass");
        scores[type] = award.require_score();
        ids[type] = award.id();
    });
    for (const int type : {1, 2})
        if (chests[type] != 5) checks.Fault("quest_award", "five chests of type " + Text(type));

    std::map<int, int> chains;
    checks.Each<Config::rookie_quest>([&](const auto& quest, const Say& say) {
        const int before = chains[quest.quest_type()];
        if (quest.id() <= before) say("id", "does not rise in its chain");
        if (const auto last = checks.Find<Config::rookie_quest>(before))
            if (last->next_id() != quest.id())
                say("id",
                    "a kind of quest has one chain, and " + Text(before) + " does not lead here");
        if (quest.param() != 0 && quest.quest_type() != 7 && quest.quest_type() != 19)
            say("param", "is 0 for this kind");
        if (quest.quest_type() == 9 && quest.require_times() < 2)
            say("require_times", "is a floor above 1");
        if (quest.quest_type() == 8 && quest.require_times() < 201)
            say("require_times", "is a stage behind the first region");
        chains[quest.quest_type()] = quest.id();
    });
    checks.Each<Config::achievement>([&](const auto& step, const Say& say) {
        if (step.type() == 2 && !checks.Find<Config::heroes>(step.req_num() + 100))
            say("req_num", "no role unit " + Text(step.req_num() + 100));
        if (step.type() == 4 && (step.param() < 0 || step.param() > 6))
            say("param", "is a quality");
    });
}

void CheckGifts(Checks& checks) {
    CheckRun<Config::rookie_award>(checks);
    CheckRun<Config::vip_award>(checks);
    std::map<int, int> lists;
    checks.Each<Config::login_award>([&](const auto& award, const Say& say) {
        if (award.id() % 100 != ++lists[award.id() / 100])
            say("id", "the days of a list run from 1 without gaps");
    });
    checks.Each<Config::rookie_checkin>([](const auto& day, const Say& say) {
        if (day.type_size() != 1) say("award", "one a day");
    });
    for (int day = 1; day <= 7; ++day)
        if (!checks.Find<Config::rookie_checkin>(day))
            checks.Fault("rookie_checkin", "no day " + Text(day));
    if (checks.Tables().Get<Config::rookie_checkin>().records_size() != 7)
        checks.Fault("rookie_checkin", "seven days");
    std::set<std::pair<int, int>> days;
    checks.Each<Config::daily_recharge_award>([&](const auto& award, const Say& say) {
        if (!days.emplace(award.type(), award.day()).second) say("day", "stands twice");
    });
    for (const int run : {0, 1})
        for (int day = 0; day <= 5; ++day)
            if (!days.count({run, day}))
                checks.Fault("daily_recharge_award",
                             "no day " + Text(day) + " of type " + Text(run));
    std::set<int> uses;
    checks.Each<Config::item_usable>([&](const auto& item, const Say& say) {
        uses.insert(item.item_type());
        for (int i = 0; i < item.obj_type_size(); ++i)
            if (item.item_type() == 1 && item.obj_type(i) == 5 &&
                !checks.Find<Config::heroes>(item.param1(i)))
                say("obj", "no hero " + Text(item.param1(i)));
    });
    for (int type = 1; type <= 4; ++type)
        if (!uses.count(type)) checks.Fault("item_usable", "no item of type " + Text(type));
}

template <class T>
void CheckRowsOfActivity(Checks& checks, int type) {
    checks.Each<T>([&](const typename T::Record& record, const Say& say) {
        const auto activity = checks.Find<Config::activity>(record.id() / 100);
        if (!activity || activity->activity_type() != type)
            say("id", "no activity " + Text(record.id() / 100) + " of this type");
        if (record.id() % 100 < 1 || record.id() % 100 > 32) say("id", "ends in 01 to 32");
    });
}

void CheckActivities(Checks& checks) {
    CheckRowsOfActivity<Config::activity_quest>(checks, 1);
    CheckRowsOfActivity<Config::activity_sell>(checks, 2);
    CheckRowsOfActivity<Config::activity_accumulation>(checks, 4);
    checks.Each<Config::activity_quest>([&](const auto& quest, const Say& say) {
        const auto activity = checks.Find<Config::activity>(quest.id() / 100);
        if (activity && activity->repeat_times() > 1 && quest.repeat_times() != 1)
            say("repeat_times", "is 1 in an activity that repeats");
        if (quest.quest_type() == 6 && (quest.param2() < 0 || quest.param2() > 6))
            say("param2", "is a camp");
    });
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
    int sum = 0, before = 3;
    bool chosen = false;
    checks.Each<Config::wonder_summon>([&](const auto& prize, const Say& say) {
        sum += prize.probability();
        if (prize.quality() > before) say("quality", "stands behind a lower one");
        before = prize.quality();
        chosen |= prize.award_type() >= 1000 && prize.quality() == 3;
        const bool middle = prize.id() >= 7 && prize.id() <= 9;
        const bool low = prize.id() == 11 || prize.id() == 12;
        if ((middle && prize.quality() != 2) || (low && prize.quality() != 1))
            say("quality", "ids 7 to 9 have 2, ids 11 and 12 have 1");
    });
    for (const int id : {7, 8, 9, 11, 12})
        if (!checks.Find<Config::wonder_summon>(id))
            checks.Fault("wonder_summon", "the window shows entry " + Text(id));
    if (sum != 10000)
        checks.Fault("wonder_summon", "the chances add up to " + Text(sum) + ", not 10000");
    if (!chosen) checks.Fault("wonder_summon", "no entry for the hero that the player chose");
}

void CheckProduct(const Checks& checks, const Config::iap::Record& product, const Say& say) {
    if (product.price_size() < 2) say("price", "holds two prices");
    for (const float price : product.price())
        if (price <= 0) say("price", "is above 0");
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
    if (heroes.count(product.image_bg()) &&
        (product.award_type_size() == 0 || product.award_type(0) != Msg::EObject_Hero))
        say("award", "begins with the hero on the picture");
}

void CheckProducts(Checks& checks) {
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
        if (!kinds.count(id))
            checks.Fault("iap", "no product " + id);
        else if (kinds[id] != kind)
            checks.Fault("iap", "the screens take " + id + " for type " + Text(kind));
    }
}

// Stages and floors that an offer or a quest waits for.
void CheckGoals(Checks& checks) {
    const auto need = [&](const char* table, const std::string& column, int id, const Say& say) {
        if (!checks.Find(table, id)) say(column, "no " + std::string(table) + " " + Text(id));
    };
    checks.Each<Config::iap>([&](const auto& pack, const Say& say) {
        if (pack.activate_type() == Msg::EIapActivationType_Copy)
            need("copy", "activate_param", pack.activate_param(), say);
        if (pack.activate_type() == Msg::EIapActivationType_Challenge)
            need("challenge_copy", "activate_param", pack.activate_param(), say);
    });
    checks.Each<Config::iap_package>([&](const auto& step, const Say& say) {
        if (step.type() == Msg::EPackageType_Copy || step.type() == Msg::EPackageType_Copy2)
            need("copy", "condition", step.condition(), say);
        else if (step.type() != Msg::EPackageType_Level)
            need("challenge_copy", "condition", step.condition(), say);
    });
    checks.Each<Config::rookie_quest>([&](const auto& quest, const Say& say) {
        if (quest.quest_type() == Msg::ERookieQuestType_PassMap)
            need("copy", "require_times", quest.require_times(), say);
        if (quest.quest_type() == Msg::ERookieQuestType_PassChallenge)
            need("challenge_copy", "require_times", quest.require_times(), say);
    });
    checks.Each<Config::achievement>([&](const auto& step, const Say& say) {
        if (step.type() == Msg::EAchievementType_PassCopy)
            need("copy", "req_num", step.req_num(), say);
    });
}

void CheckShops(Checks& checks) {
    // The currencies that a shop takes.
    const std::map<int, std::set<int>> taken{{1, {1, 2}}, {2, {3}}, {3, {4}},
                                             {4, {5}},    {5, {6}}, {6, {7}}};
    std::set<int> prices;
    checks.Each<Config::shop_goods>([&](const auto& goods, const Say& say) {
        const auto shop = taken.find(goods.shop_type());
        if (shop == taken.end() || !shop->second.count(goods.price_type()))
            say("price_type", "is not a currency of this shop");
        if (goods.price_num() <= 0) say("price_num", "is above 0");
        prices.insert(goods.price_type());
    });
    for (int currency = 1; currency <= 7; ++currency)
        if (!prices.count(currency))
            checks.Fault("shop_goods", "currency " + Text(currency) + " buys nothing");
}

}  // namespace

void CheckCommerce(Checks& checks) {
    CheckQuests(checks);
    CheckGifts(checks);
    CheckActivities(checks);
    CheckProducts(checks);
    CheckGoals(checks);
    CheckShops(checks);
    CheckWonderSummon(checks);
}
