#include "config/tables/AllTables.h"
#include "tools/tables/Checks.h"

namespace {

void CheckEquipment(Checks& checks) {
    CheckRun<Config::equip>(checks);
    checks.Each<Config::equip>([](const auto& equip, const Say& say) {
        if (equip.location_type() != (equip.id() - 1) % 4 + 1)
            say("location_type", "slot s has the ids s, s + 4, s + 8");
        if (equip.forward_id() != (equip.id() > 4 ? equip.id() - 4 : 0))
            say("forward_id", "is made of the piece before it, id - 4");
        for (const int type : equip.property_type())
            if (type < 1 || type > 12) say("property_type", "has no name to show");
    });
    checks.Each<Config::suit>([](const auto& suit, const Say& say) {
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
        for (const int type : stage.suit_property_type())
            if (!suits.insert(type).second) say("suit_property_type", "stands in an earlier stage");
    });
}

void CheckBooks(Checks& checks) {
    for (const auto& [group, levels] : {std::pair{1, 1}, {2, 2}, {3, 8}, {5, 13}})
        for (int level = 1; level <= levels; ++level)
            if (!checks.Find<Config::book_hero_property>(group * 100 + level))
                checks.Fault("book_hero_property",
                             "no record " + std::to_string(group * 100 + level));
    int before = 0;
    checks.Each<Config::book_total_property>([&](const auto& level, const Say& say) {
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
    checks.Each<Config::aura>([](const auto& aura, const Say& say) {
        for (const int type : aura.property_type())
            if (type < 1 || type > 12) say("property_type", "has no name to show");
    });
}
