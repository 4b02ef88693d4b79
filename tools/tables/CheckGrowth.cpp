/*
 * Checks the tables by which heroes and players grow: equipment with its suits, armour, books,
 * technology, titles and auras. Each table is read as its own message type, so a renamed field
 * stops the build. Some rules need more than one record: suits are compared with ranks gathered
 * from all equipment, book levels with the first level and the one before. The equipment pass
 * therefore has to come before the suits, and req_point is judged in the order in which Each
 * visits the records.
 */
#include <algorithm>

#include "config/tables/All.h"
#include "tools/tables/Checks.h"

namespace {

void CheckEquipment(Checks& checks) {
    CheckRun<Config::equip>(checks);
    std::set<int> ranks;
    checks.Each<Config::equip>([&](const auto& equip, const Say& say) {
        // Quality 5 with star 2 becomes 502, the id that a suit for such pieces must have.
        ranks.insert(equip.quality() * 100 + equip.star());
        // Id 6 gives (6 - 1) % 4 + 1 = 2, the slot of ids 2, 6 and 10.
        if (equip.location_type() != (equip.id() - 1) % 4 + 1)
            say("location_type", "slot s has the ids s, s + 4, s + 8");
        // Piece 6 is made of piece 2. The first four have nothing before them and must hold 0.
        if (equip.forward_id() != (equip.id() > 4 ? equip.id() - 4 : 0))
            say("forward_id", "is made of the piece before it, id - 4");
        for (const int type : equip.property_type())
            if (type < 1 || type > 12) say("property_type", "has no name to show");
    });
    // Must follow the equipment pass, which fills ranks; before it every suit would look wrong.
    checks.Each<Config::suit>([&](const auto& suit, const Say& say) {
        if (!ranks.count(suit.id())) say("id", "is no quality * 100 + star of equipment");
        if (suit.property_type_size() > 3) say("property_type", "four pieces give three bonuses");
    });
}

void CheckArmour(Checks& checks) {
    CheckRun<Config::equip_role>(checks);
    if (checks.Tables().Get<Config::equip_role>().records_size() != 17)
        checks.Fault("equip_role", "the armour has 17 stages");
    std::set<int> suits;
    checks.Each<Config::equip_role>([&](const auto& stage, const Say& say) {
        if (stage.property_type_size() != 6) say("property_type", "a stage has six steps");
        // The set lasts over all stages, so a type may appear once in the whole table.
        for (const int type : stage.suit_property_type())
            if (!suits.insert(type).second) say("suit_property_type", "stands in an earlier stage");
        // 0.15 passes and 15 does not; exactly 1 is still allowed.
        for (const float rate : stage.suit_property_num())
            if (rate > 1) say("suit_property_num", "is a fraction, not in percent");
    });
}

void CheckBooks(Checks& checks) {
    // The first number is the group, the second its count of levels: 101, then 201 and 202, 301 to
    // 308, and 501 to 513. Group 4 is not asked for.
    for (const auto& [group, levels] : {std::pair{1, 1}, {2, 2}, {3, 8}, {5, 13}})
        for (int level = 1; level <= levels; ++level)
            if (!checks.Find<Config::book_hero_property>(group * 100 + level))
                checks.Fault("book_hero_property",
                             "no record " + std::to_string(group * 100 + level));
    // The book has names for these figures and compares two levels place by place; a higher level
    // may have more of them.
    const auto check = [](const auto& types, const auto& first, const Say& say) {
        // An unknown type ends the check, so the order is compared only when all types are known.
        for (const int type : types)
            if (type < 1 || type > 3) return say("pro_type", "is health, attack or defence");
        // Reaching the end of first means that the level begins with all of its types. With 1, 2
        // in the first level, 1, 2, 3 passes, while 2, 1 or a lone 1 does not.
        if (std::mismatch(first.begin(), first.end(), types.begin(), types.end()).first !=
            first.end())
            say("pro_type", "is not in the order of the first level");
    };
    checks.Each<Config::book_hero_property>([&](const auto& level, const Say& say) {
        // The measure is the table's first record for all groups, not the first of each group.
        const auto& levels = checks.Tables().Get<Config::book_hero_property>();
        check(level.pro_type(), levels.records(0).pro_type(), say);
    });
    // Starting from 0 asks the first level for at least 1 point. Equal values are reported too.
    int before = 0;
    checks.Each<Config::book_total_property>([&](const auto& level, const Say& say) {
        const auto& levels = checks.Tables().Get<Config::book_total_property>();
        check(level.hero_pro_type(), levels.records(0).hero_pro_type(), say);
        if (level.req_point() <= before) say("req_point", "does not rise");
        before = level.req_point();
    });
}

}  // namespace

void CheckGrowth(Checks& checks) {
    CheckEquipment(checks);
    CheckArmour(checks);
    CheckBooks(checks);
    CheckRun<Config::crystal>(checks);
    CheckRun<Config::upgrade_exp>(checks);
    CheckRun<Config::book_total_property>(checks);
    CheckRun<Config::technology>(checks, 0);
    checks.Each<Config::technology>([](const auto& level, const Say& say) {
        if (level.pro_type_size() != 6) say("pro_type", "one value for each of six classes");
    });
    checks.Each<Config::title>([](const auto& title, const Say& say) {
        if (title.pro_type_size() > 3) say("pro_type", "a title shows three bonuses");
    });
    std::map<int, int> steps;
    checks.Each<Config::aura>([&](const auto& aura, const Say& say) {
        // The map starts each camp at 0, so the sixth aura of a camp and those after it are
        // reported.
        if (++steps[aura.param()] > 5) say("param", "a camp has five auras");
        for (const int type : aura.property_type())
            if (type < 1 || type > 12) say("property_type", "has no name to show");
    });
}
