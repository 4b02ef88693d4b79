#include "config/tables/AllTables.h"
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
    int next = 1;
    checks.Each<Config::rookie_award>([&](const auto& award, const Say& say) {
        if (award.id() != next++) say("id", "ids run from 1 without gaps");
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

// Products that the game's settings name, and those whose picture goes by the id.
constexpr const char* KFixedProducts[] = {"vexgames.android.wyr.starter",
                                          "vexgames.android.wyr.starter2",
                                          "vexgames.android.wyr.starter3",
                                          "vexgames.android.wyr.starter4",
                                          "vexgames.android.wyr.starter5",
                                          "vexgames.android.wyr.month",
                                          "vexgames.android.wyr.bigmonth",
                                          "vexgames.android.wyr.supermonth",
                                          "vexgames.android.wyr.pkgcopy",
                                          "vexgames.android.wyr.pkgcopy2",
                                          "vexgames.android.wyr.pkgchallenge",
                                          "vexgames.android.wyr.pkgchallenge2",
                                          "vexgames.android.wyr.pkglevel",
                                          "vexgames.android.wyr.questbp",
                                          "vexgames.android.wyr.questtp",
                                          "vexgames.android.wyr.pet1",
                                          "vexgames.android.wyr.pet2",
                                          "vexgames.android.wyr.startersale1",
                                          "vexgames.android.wyr.startersale2",
                                          "vexgames.android.wyr.startersale3",
                                          "vexgames.android.wyr.startersale4",
                                          "windmoth.mir.tier5",
                                          "windmoth.mir.tier10",
                                          "windmoth.mir.tier20",
                                          "windmoth.mir.tier50",
                                          "windmoth.mir.tier60"};

// The chances of the wonder summon are shown, so they add up; the window shows entries by their
// ids.
void CheckWonderSummon(Checks& checks) {
    int sum = 0;
    bool chosen = false;
    checks.Each<Config::wonder_summon>([&](const auto& prize, const Say& say) {
        sum += prize.probability();
        chosen |= prize.award_type() >= 1000 && prize.quality() == 3;
        const bool middle = prize.id() >= 7 && prize.id() <= 9;
        const bool low = prize.id() == 11 || prize.id() == 12;
        if ((middle && prize.quality() != 2) || (low && prize.quality() != 1))
            say("quality", "ids 7 to 9 have 2, ids 11 and 12 have 1");
    });
    if (sum != 10000)
        checks.Fault("wonder_summon", "the chances add up to " + Text(sum) + ", not 10000");
    if (!chosen) checks.Fault("wonder_summon", "no entry for the hero that the player chose");
}

void CheckProducts(Checks& checks) {
    std::set<int> funds;
    checks.Each<Config::iap_package>([&](const auto& step, const Say& say) {
        funds.insert(step.type());
        if (step.id() < 0 || step.id() > 999) say("id", "is a place in the list of claims");
        if (step.award_type_size() == 0) say("award", "has none");
    });
    for (int type = 1; type <= 5; ++type)
        if (!funds.count(type)) checks.Fault("iap_package", "no fund of type " + Text(type));
    checks.Each<Config::iap>([&](const auto& product, const Say& say) {
        if (product.price_size() < 2) say("price", "holds two prices");
        for (const float price : product.price())
            if (price <= 0) say("price", "is above 0");
        if (product.activate_type() != 0 && product.duration() <= 0)
            say("duration", "a pack that appears has a time");
        if (product.product_type() == 9 && !checks.Find<Config::activity>(product.activate_param()))
            say("activate_param", "no activity " + Text(product.activate_param()));
    });
    for (const std::string id : KFixedProducts)
        if (!checks.HasText("iapcom." + id)) checks.Fault("iap", "no product com." + id);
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
    CheckShops(checks);
    CheckWonderSummon(checks);
}
