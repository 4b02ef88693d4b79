/*
 * Checks the tables of the game's modes: event and mythical copies, the trail, hero missions,
 * guilds and rankings. CheckModes runs one check after another, and each keeps its own counters,
 * so their order does not matter. Within a check it often does: many rules compare a record with
 * those visited before it, and totals are judged only after the whole table has been read. A
 * record's fault goes to Say, a fault of the table as a whole to checks.Fault.
 */
#include <algorithm>

#include "config/GameConfigManager.h"
#include "config/tables/All.h"
#include "tools/tables/Checks.h"
#include "tools/tables/ObjectKinds.h"

namespace {

std::string Text(int number) {
    return std::to_string(number);
}

// Bands of ranks follow each other from 1 on; the last one is open.
template <class T>
void CheckBands(Checks& checks, const std::function<int(const typename T::Record&)>& listOf) {
    // Lists may be mixed in the table, as each has its own entry, but the bands of one list must
    // come in the order of their ranks.
    std::map<int, int> next;  // the rank after the last band of a list, 0 once it is open
    checks.Each<T>([&](const typename T::Record& band, const Say& say) {
        const int list = listOf(band);
        // A new list has to be set to 1 by hand, because the map would start it at 0, which here
        // means that the open band has been seen.
        if (!next.count(list)) next[list] = 1;
        if (next[list] == 0)
            say("rank_min", "stands behind the open band");
        else if (band.rank_min() != next[list])
            say("rank_min", "is not " + Text(next[list]));
        // A rank_max of 0 marks the open band and is not compared.
        if (band.rank_max() != 0 && band.rank_max() < band.rank_min())
            say("rank_max", "is below rank_min");
        // Bands 1 to 3, 4 to 10 and 11 to 0 take this through 4, 11 and 0. After a fault it goes
        // on from the band just read, so one gap does not make the later bands wrong.
        next[list] = band.rank_max() ? band.rank_max() + 1 : 0;
    });
    for (const auto& [list, rank] : next)
        if (rank != 0) checks.Fault(T::descriptor()->name(), "the last band is not open");
}

void CheckEventCopies(Checks& checks) {
    std::map<int, int> ranks;
    checks.Each<Config::event_copy>([&](const auto& copy, const Say& say) {
        if (copy.type() < 1 || copy.type() > 4) say("type", "is 1 to 4");
        // Ranks rise within a type, whatever other types stand between. The map gives 0 for a new
        // type, so its first rank must be 1 or more.
        if (copy.rank() <= ranks[copy.type()]) say("rank", "does not rise");
        if (copy.boss_id_size() < 1 || copy.boss_id_size() > 5) say("boss_id", "1 to 5 bosses");
        if (copy.award_type_size() > 3) say("award", "the row shows three");
        ranks[copy.type()] = copy.rank();
    });
    if (ranks.size() != 4) checks.Fault("event_copy", "all four kinds have ranks");
}

// The squad stands on the place itself, the enemies on the first of next_id.
template <class T>
void CheckEnemyPoint(Checks& checks) {
    checks.Each<T>([&](const typename T::Record& copy, const Say& say) {
        const auto place = checks.Find<Config::map>(copy.map_id());
        // The test for null comes first, so an unknown map_id gets the same complaint as a place
        // without a next point.
        if (!place || place->next_id_size() == 0)
            say("map_id", "names no place with a point for the enemies");
    });
}

void CheckMythical(Checks& checks) {
    std::map<int, int> stages, chests, stars;
    std::map<int, std::string> scenes;
    checks.Each<Config::mythical_copy>([&](const auto& stage, const Say& say) {
        // Id 203 is stage 3 of copy 2.
        const int copy = stage.id() / 100;
        // The count of stages seen is also the number that the next must have. Stages therefore
        // stand in order in the table, and after a gap the later ones of that copy are reported as
        // well.
        if (stage.id() % 100 != ++stages[copy])
            say("id", "stages of a copy run from 1 without gaps");
        const auto place = checks.Find<Config::map>(stage.map_id());
        if (!place || place->boss_next_id_size() == 0)
            return say("map_id", "names no place with a point for the squad");
        // emplace keeps the scene that is already there, so the first stage with a usable place
        // sets it, and the others are compared with that one.
        if (scenes.emplace(copy, place->scene_name()).first->second != place->scene_name())
            say("map_id", "lies in another scene than the copy's first stage");
    });
    // The map yields the copies in rising order, so counting along finds a gap. With copies 1, 3
    // and 4, both 3 and 4 stand behind it.
    int next = 1;
    for (const auto& [copy, count] : stages)
        if (copy != next++)
            checks.Fault("mythical_copy", "copy " + Text(copy) + " stands behind a gap");
    checks.Each<Config::mythical_extra_award>([&](const auto& chest, const Say& say) {
        if (++chests[chest.copy_id()] > 5) say("copy_id", "a copy has five chests");
        // Compared within one copy, from 0 on, so two chests cannot ask for the same number of
        // stars.
        if (chest.req_star() <= stars[chest.copy_id()]) say("req_star", "does not rise");
        stars[chest.copy_id()] = chest.req_star();
    });
    // Needs both passes above. Three stars for each stage make 30 for a copy of 10 stages; a copy
    // without chests has 0 here and is reported too.
    for (const auto& [copy, count] : stages)
        if (stars[copy] != 3 * count)
            checks.Fault("mythical_extra_award", "the last chest of copy " + Text(copy) +
                                                     " needs all " + Text(3 * count) + " stars");
}

void CheckTrail(Checks& checks) {
    std::set<int> types;
    int highest = 0, last = 0;
    checks.Each<Config::trail>([&](const auto& stage, const Say& say) {
        types.insert(stage.type());
        if (stage.type() < 1 || stage.type() > 5) say("type", "is 1 to 5");
        // Stages of the types above 2 are counted among the types but need no award, and their
        // param is no floor.
        if (stage.type() > 2) return;
        if (stage.award_type_size() == 0) say("award", "a fight has one");
        last = stage.param();
        highest = std::max(highest, last);
    });
    if (types.size() != 5) checks.Fault("trail", "all five kinds of stages occur");
    // Floors may fall on the way, but not at the end: 5, 10, 8 is reported, while 5, 3, 10 passes.
    if (last != highest) checks.Fault("trail", "the last fight carries the highest floor");
}

void CheckMissions(Checks& checks) {
    std::set<int> grades;
    checks.Each<Config::hero_mission>([&](const auto& mission, const Say& say) {
        grades.insert(mission.star());
        if (mission.star() < 1) say("star", "is 1 or more");
        // The pairs hold pointers, so one loop serves both columns without copying the lists.
        for (const auto& [column, list] : {std::pair{"hero_camp", &mission.hero_camp()},
                                           {"hero_classes", &mission.hero_classes()}}) {
            if (list->empty()) say(column, "holds 0 when nothing is asked");
            // A set drops repeated values, so it is smaller than the list when something stands
            // twice.
            if (std::set<int>(list->begin(), list->end()).size() != size_t(list->size()))
                say(column, "asks twice for the same");
            // A list of just 0 asks for nothing; 0 beside another value would contradict it.
            if (list->size() > 1 && std::find(list->begin(), list->end(), 0) != list->end())
                say(column, "0 stands alone");
        }
    });
    for (const int grade : {3, 4, 5})
        if (!grades.count(grade))
            checks.Fault("hero_mission", "no mission of grade " + Text(grade));
}

void CheckGuild(Checks& checks) {
    if (!checks.Find<Config::guildConfig>(1)) checks.Fault("guildConfig", "no record 1");
    CheckRun<Config::guildExpData>(checks);
    CheckRun<Config::guild_boss>(checks);
    // The order types found for each guild level, filled by the orders and read by the levels
    // further down.
    std::map<int, std::set<int>> orders;
    checks.Each<Config::guildOrderData>([&](const auto& order, const Say& say) {
        if (order.order_type() < 0 || order.order_type() > 2) say("order_type", "is 0, 1 or 2");
        if (!orders[order.guild_lv()].insert(order.order_type()).second)
            say("order_type", "stands twice at this guild level");
        // The size is tested before each element is read. The second kind is compared only when
        // there is one, so coins alone are enough.
        if (order.goods_type_size() < 1 || order.goods_type(0) != 28 ||
            (order.goods_type_size() > 1 && order.goods_type(1) != 29))
            say("goods", "guild coins first, then guild experience");
    });
    checks.Each<Config::guildExpData>([&](const auto& level, const Say& say) {
        if (level.cost_size() < 2) say("cost", "holds two values");
        // Has to follow the pass over the orders. A level without any gets an empty set from the
        // map and is reported like one with too few.
        if (orders[level.id()].size() != 3)
            say("id", "guildOrderData has not three orders for this level");
    });
}

void CheckGuildFights(Checks& checks) {
    // The squad walks home when nothing is left above this line.
    constexpr float KGuardedFrom = -10;
    const auto& settings = config::GameConfigManager::instance();
    const auto home = checks.Find<Config::map>(settings.GuildBossMapID);
    // The two sides of the line: the squad's place must lie above -10, the portals of the waves at
    // -10 or lower. If the place is not found, this test is left out.
    if (home && home->position_z() <= KGuardedFrom)
        checks.Fault("map", "the squad at the guild's boss stands above z = -10");
    checks.Each<Config::guild_boss>([&](const auto& wave, const Say& say) {
        if (wave.monster_id_size() < 1 || wave.monster_id_size() > 9)
            say("monster_id", "1 to 9 monsters");
        const auto portal = checks.Find<Config::map>(wave.map());
        if (!portal || portal->position_z() > KGuardedFrom)
            say("map", "names no place below z = -10");
    });
    std::map<int, int> monsters;
    int prizes = 0;
    checks.Each<Config::guild_monster>([&](const auto& monster, const Say& say) {
        // Id 304 is monster 4 of level 3. The count goes up in the left half of the condition,
        // which runs for each record, so the monsters of a level must come as 1, 2, 3 and so on.
        if (monster.id() % 100 != ++monsters[monster.id() / 100] || monster.id() % 100 > 9)
            say("id", "each level has the monsters 1 to 9");
        // The first monster with prizes sets the number for those after it; 0 means that it is not
        // set yet.
        if (prizes == 0) prizes = monster.luck_type_size();
        if (monster.luck_type_size() != prizes) say("luck", "as many prizes for each monster");
        const auto place = checks.Find<Config::map>(monster.map_id());
        const auto hall = checks.Find<Config::map>(settings.ChallengeCopyMapID);
        if (!place || place->boss_next_id_size() == 0)
            say("map_id", "names no place with a point for the monster");
        else if (hall && place->scene_name() != hall->scene_name())
            say("map_id", "lies in another scene than place " + Text(hall->id()));
        if (monster.luck_type_size() < 2) say("luck", "two prizes or more");
        if (monster.hp() <= 0 || monster.power_skill() <= 0)
            say("hp", "health and power_skill are above 0");
    });
}

void CheckRankings(Checks& checks) {
    // The first three tables hold a single list each, so all their bands get the number 0;
    // activities have one list for each activity_type.
    CheckBands<Config::hunting_rank_award>(checks, [](const auto&) { return 0; });
    CheckBands<Config::guild_monster_rank_award>(checks, [](const auto&) { return 0; });
    CheckBands<Config::pvp_rank_award>(checks, [](const auto&) { return 0; });
    CheckBands<Config::activity_rank_award>(checks,
                                            [](const auto& band) { return band.activity_type(); });
    checks.Each<Config::pvp_rank_award>([](const auto& band, const Say& say) {
        if (band.ladder_daily_award_num_size() < 2) say("ladder_daily_award", "two or more");
        for (const int kind : band.ladder_daily_award_type())
            if (HasParameters(kind))
                say("ladder_daily_award", "the list shows no parameters of a " + ObjectWord(kind));
    });
    std::set<int> lists;
    checks.Each<Config::rank_node>([&](const auto& node, const Say& say) {
        lists.insert(node.id() / 100);
        if (node.id() < 100 || node.id() > 399) say("id", "is 100 to 399");
        // Only ids below 200 name a stage in requirement, so the other two lists are not looked up
        // in copy.
        if (node.id() < 200 && !checks.Find<Config::copy>(node.requirement()))
            say("requirement", "no stage " + Text(node.requirement()));
    });
    // The hundreds of an id number its list: 100 to 399 gives the lists 1, 2 and 3.
    if (lists.size() != 3) checks.Fault("rank_node", "all three lists have milestones");
    checks.Each<Config::ladder_achievement>([](const auto& award, const Say& say) {
        if (award.req_rank() < 1) say("req_rank", "is 1 or more");
    });
}

}  // namespace

void CheckModes(Checks& checks) {
    CheckRun<Config::challenge_copy>(checks);
    CheckRun<Config::hunting_boss>(checks);
    CheckRun<Config::trail>(checks);
    CheckEventCopies(checks);
    CheckEnemyPoint<Config::event_copy>(checks);
    CheckEnemyPoint<Config::challenge_copy>(checks);
    int before = 0;
    checks.Each<Config::challenge_extra_award>([&](const auto& award, const Say& say) {
        // Several awards may belong to one floor, so an equal copy_id passes and only a lower one
        // is reported.
        if (award.copy_id() < before) say("copy_id", "stands behind a higher floor");
        before = award.copy_id();
    });
    CheckMythical(checks);
    CheckTrail(checks);
    CheckMissions(checks);
    CheckGuild(checks);
    CheckGuildFights(checks);
    CheckRankings(checks);
}
