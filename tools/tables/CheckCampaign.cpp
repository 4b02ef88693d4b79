/*
 * Checks the tables behind the campaign: the stages and their order, the ways over the map, the
 * grounds of other battles, the milestone awards and the talks of the tutorial. Ids that must
 * exist are looked up one by one, because a loop over the rows can't notice a row that is absent.
 * The five checks pass no results to each other and report through Checks, going on after a fault
 * so that one run shows many.
 */
#include "config/GameConfigManager.h"
#include "config/tables/All.h"
#include "tools/tables/Checks.h"

namespace {

using Config::copy;
using Config::guide_text;
using Config::map;

std::string Text(int number) {
    return std::to_string(number);
}

void CheckStages(Checks& checks) {
    checks.Each<copy>([&](const copy::Record& stage, const Say& say) {
        // An id ending in 01 begins a chapter and has no stage before it; 205 needs 204.
        const bool first = stage.id() % 100 == 1;
        if (!first && !checks.Find<copy>(stage.id() - 1))
            say("id", "stage " + Text(stage.id() - 1) + " is missing");
        // A stage may name itself as the next one; only a lower id is a fault.
        if (stage.next_id() < stage.id()) say("next_id", "leads back");
        if (stage.boss_id_size() == 0 || stage.boss_id(0) == 0) say("boss_id", "has no boss");
        if (!checks.Find<Config::copy_loot>(stage.id())) say("id", "has no row in copy_loot");
        if (!checks.Find<map>(stage.map_id())) say("map_id", "has no place");
        if (stage.reference_power() <= 0 || stage.enemy_kills() <= 0 || stage.battle_level() <= 0)
            say("reference_power", "power, waves and battle level are above 0");
    });
    for (const int id : {101, 102, 103, 104, 105, 106, 107, 108, 201, 301, 406, 606, 806})
        if (!checks.Find<copy>(id)) checks.Fault("copy", "no stage " + Text(id));
}

// One point of an idle stage: waves wander over its neighbours, a boss stands beside it.
std::string WavePointFault(const Checks& checks, const map::Record& point) {
    if (point.next_id_size() < 2) return "a wave point has two neighbours or more";
    // The first boss_next_id is followed twice: from the wave point to the boss's point, and from
    // there to the place of the squad.
    const auto boss = point.boss_next_id_size() ? checks.Find<map>(point.boss_next_id(0)) : nullptr;
    if (!boss) return "leads to no boss";
    const auto squad =
        boss->boss_next_id_size() ? checks.Find<map>(boss->boss_next_id(0)) : nullptr;
    if (!squad) return "its boss point " + Text(boss->id()) + " has no place for the squad";
    // The squad's place can stand among the boss's neighbours too, but doesn't count as a way
    // back. With the squad at 21, neighbours 21 and 11 are fine because of 11, while 21 alone is a
    // fault.
    for (const int next : boss->next_id())
        if (next != squad->id()) return {};
    return "its boss point " + Text(boss->id()) + " has no way back to the waves";
}

void CheckPaths(Checks& checks) {
    // A set, so that stages sharing a place have its paths walked once.
    std::set<int> starts;
    for (const auto& stage : checks.Tables().Get<copy>().records()) starts.insert(stage.map_id());
    for (const int start : starts) {
        // Everything that the waves can reach from here has to let them go on.
        std::set<int> seen;
        // Points still to visit. What was seen is kept for each start apart, so a bad point is
        // reported for every start that reaches it.
        std::vector<int> open{start};
        while (!open.empty()) {
            const int id = open.back();
            open.pop_back();
            const auto point = checks.Find<map>(id);
            // The insert fails for a point already visited, which ends the walk on maps that lead
            // round in circles.
            if (!point || !seen.insert(id).second) continue;
            const auto fault = WavePointFault(checks, *point);
            if (!fault.empty())
                checks.Fault("map",
                             "point " + Text(id) + ", reached from " + Text(start) + ": " + fault);
            open.insert(open.end(), point->next_id().begin(), point->next_id().end());
            const auto boss =
                point->boss_next_id_size() ? checks.Find<map>(point->boss_next_id(0)) : nullptr;
            // After a boss the waves go on from its neighbours, except the squad's place, so these
            // are walked too. The conditions on the boss stand in the loop's head and make it run
            // zero times without one.
            for (int i = 0; boss && boss->boss_next_id_size() && i < boss->next_id_size(); ++i)
                if (boss->next_id(i) != boss->boss_next_id(0)) open.push_back(boss->next_id(i));
        }
    }
}

// The grounds of the other battles. Replays know the arena's by its number.
void CheckPlaces(Checks& checks) {
    const auto& settings = config::GameConfigManager::instance();
    // The caller passes how to count the points, as some battles need next_id and others
    // boss_next_id.
    const auto need = [&](int id, const std::string& column, auto pointsOf) {
        const auto place = checks.Find<map>(id);
        if (!place || pointsOf(*place) == 0)
            checks.Fault("map", "no place " + Text(id) + " with a point in " + column);
    };
    for (const int id : {settings.EventCopyMapID, settings.ChallengeCopyMapID, settings.ArenaMapID,
                         settings.TrailMapID, 3001})
        need(id, "next_id", [](const auto& place) { return place.next_id_size(); });
    for (const int id : settings.HuntingBossMapID)
        need(id, "boss_next_id", [](const auto& place) { return place.boss_next_id_size(); });
}

void CheckMilestones(Checks& checks) {
    int before = 0, place = 0;
    bool early = false;
    checks.Each<Config::copy_extra_award>([&](const auto& award, const Say& say) {
        // The place is counted in table order, so id 6 has to be among the first 20 rows.
        if (++place > 20 && award.id() == 6) say("id", "the tutorial needs it on the first page");
        if (award.copy_id() < before) say("copy_id", "stands behind a later stage");
        // Counts from 1: with three awards, 3 is still good and 4 is not.
        if (award.award_show() > award.award_type_size())
            say("award_show", "shows an award that isn't there");
        before = award.copy_id();
        early |= award.copy_id() <= 104;
    });
    const auto tutorial = checks.Find<Config::copy_extra_award>(6);
    if (!early) checks.Fault("copy_extra_award", "the tutorial needs an award up to stage 104");
    if (!tutorial || tutorial->copy_id() != 212)
        checks.Fault("copy_extra_award", "the tutorial needs id 6 at stage 212");
}

constexpr int KFirstLines[] = {101,  401,  501,  601,  605,  701,  801,  901,  1001,
                               1101, 1201, 1301, 1401, 1501, 1701, 1901, 2001, 2101,
                               2201, 2401, 2501, 2601, 2701, 2801, 2901, 2903, 3001,
                               3101, 3201, 3301, 3401, 3501, 3601, 3701, 13001};

void CheckLines(Checks& checks) {
    for (const int id : KFirstLines)
        if (!checks.Find<guide_text>(id))
            checks.Fault("guide_text", "the tutorial begins a talk at " + Text(id));
    std::set<int> stages;
    checks.Each<guide_text>([&](const guide_text::Record& line, const Say& say) {
        // 0 means that the line belongs to no stage, so many lines may have it; any other stage
        // may begin one talk only.
        if (line.copy_id() && !stages.insert(line.copy_id()).second)
            say("copy_id", "another line begins at this stage");
        auto next = checks.Find<guide_text>(line.next_id());
        // Follows the talk until an id is not in the table, which is its normal end. The limit
        // stops lines that lead back to each other, as 5 to 6 to 5, and reports a talk with more
        // than 100 further lines as well.
        for (int steps = 0; next; next = checks.Find<guide_text>(next->next_id()))
            if (++steps > 100) return say("next_id", "the talk never ends");
    });
}

}  // namespace

void CheckCampaign(Checks& checks) {
    CheckStages(checks);
    CheckPaths(checks);
    CheckPlaces(checks);
    CheckMilestones(checks);
    CheckLines(checks);
}
