/*
 * Checks quests, achievements, gifts and activities, mostly for rules that no single record can
 * show: chains that rise, days without gaps, numbers that stand only once. For these a map or set
 * lives outside the walk over a table, is filled record by record, and is searched for absent
 * entries afterwards. The comparisons with an earlier record depend on the order in which the
 * records are visited. A message goes through say when a record can be blamed and through
 * checks.Fault when something is missing from the table. The four groups share no state.
 */
#include "config/tables/All.h"
#include "proto/Enums.pb.h"
#include "tools/tables/Checks.h"

namespace {

std::string Text(int number) {
    return std::to_string(number);
}

void CheckQuests(Checks& checks) {
    // Row count, last score and last id for each award type. Reading an unseen type creates a 0,
    // so the first row of a type must ask for a score above 0, and of the scores 20, 40, 40 the
    // third is reported.
    std::map<int, int> chests, scores, ids;
    checks.Each<Config::quest_award>([&](const auto& award, const Say& say) {
        const int type = award.type();
        ++chests[type];
        if (award.require_score() <= scores[type]) say("require_score", "does not rise");
        // ids[type] is still 0 at the first row of a type, which skips the test there. After that
        // only the next number will do: 302 may follow 301, but 303 may not.
        if (type > 2 && ids[type] && award.id() != ids[type] + 1)
            say("id", "levels of a pass follow each other");
        if (type > 2 && award.award_type_size() < 2)
            say("award", "a free one first, then those of the pass");
        // Stored even when the row was reported, so that the next row is compared with its real
        // neighbour.
        scores[type] = award.require_score();
        ids[type] = award.id();
    });
    // This stands after the walk because a type without any row can't be noticed inside it; its
    // count then reads as 0 and is reported.
    for (const int type : {1, 2})
        if (chests[type] != 5) checks.Fault("quest_award", "five chests of type " + Text(type));

    // The id of the last quest seen for each quest_type, updated at the end of each step.
    std::map<int, int> chains;
    checks.Each<Config::rookie_quest>([&](const auto& quest, const Say& say) {
        // This is 0 for the first quest of a kind. If quests 5 and 6 are neighbours in one kind, 6
        // must be the greater id and also the next_id of 5, so a second chain of the same kind
        // shows up as a broken link.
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
        // The hundreds of a stage number count the region, so 201 is the lowest number that lies
        // behind the first.
        if (quest.quest_type() == 8 && quest.require_times() < 201)
            say("require_times", "is a stage behind the first region");
        chains[quest.quest_type()] = quest.id();
    });
    checks.Each<Config::achievement>([&](const auto& step, const Say& say) {
        // Role units have ids from 100 on, so the wanted number is shifted: a req_num of 203 looks
        // for record 303.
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
        // An id is a list number followed by a two-digit day: 203 is day 3 of list 2. The counter
        // is raised before the comparison, so a list starts at 1; in 201, 202, 204 the last is
        // reported because 3 was due.
        if (award.id() % 100 != ++lists[award.id() / 100])
            say("id", "the days of a list run from 1 without gaps");
    });
    checks.Each<Config::rookie_checkin>([](const auto& day, const Say& say) {
        if (day.type_size() != 1) say("award", "one a day");
    });
    // The loop finds missing days and the count below finds surplus rows. Together they leave room
    // for the ids 1 to 7 and no others.
    for (int day = 1; day <= 7; ++day)
        if (!checks.Find<Config::rookie_checkin>(day))
            checks.Fault("rookie_checkin", "no day " + Text(day));
    if (checks.Tables().Get<Config::rookie_checkin>().records_size() != 7)
        checks.Fault("rookie_checkin", "seven days");
    std::set<std::pair<int, int>> days;
    // emplace reports false in second when the pair of type and day is already there, which marks
    // the later of two equal rows.
    checks.Each<Config::daily_recharge_award>([&](const auto& award, const Say& say) {
        if (!days.emplace(award.type(), award.day()).second) say("day", "stands twice");
    });
    // Twelve pairs must exist, days 0 to 5 for both types.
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
    // The id holds the activity and the row in it: 1205 is row 5 of activity 12, which must exist
    // and have the type passed in. 1200 and 1233 are refused for their last two digits.
    checks.Each<T>([&](const typename T::Record& record, const Say& say) {
        const auto activity = checks.Find<Config::activity>(record.id() / 100);
        if (!activity || activity->activity_type() != type)
            say("id", "no activity " + Text(record.id() / 100) + " of this type");
        if (record.id() % 100 < 1 || record.id() % 100 > 32) say("id", "ends in 01 to 32");
    });
}

bool HasMission(const Checks& checks, int grade) {
    // The grade is in the star column and is not the id of a mission, so a lookup by id can't
    // answer this and the rows are searched.
    for (const auto& mission : checks.Tables().Get<Config::hero_mission>().records())
        if (mission.star() == grade) return true;
    return false;
}

// A quest counts what happens only when both parameters are the same.
bool CanCount(const Checks& checks, const Config::activity_quest::Record& quest) {
    const int first = quest.param1(), second = quest.param2();
    // Each case lists the pairs of parameters that can occur for that kind of quest. For
    // HeroStarUp, 5 and 0 pass but 5 and 1 don't.
    switch (quest.quest_type()) {
        case Msg::EActivityQuestType_HeroCollection:
            return first > 0 && second >= 1 && second <= 5;
        case Msg::EActivityQuestType_HeroStarUp:
            return first > 0 && second == 0;
        case Msg::EActivityQuestType_HeroMission:
            return HasMission(checks, first) && second == 0;
        case Msg::EActivityQuestType_CompleteQuest:
            return checks.Find<Config::activity>(first) && second == 0;
        default:
            // Kinds not named above have no parameters, so a new kind that uses them needs its own
            // case or its quests are reported.
            return first == 0 && second == 0;
    }
}

void CheckActivities(Checks& checks) {
    CheckRowsOfActivity<Config::activity_quest>(checks, 1);
    CheckRowsOfActivity<Config::activity_sell>(checks, 2);
    CheckRowsOfActivity<Config::activity_accumulation>(checks, 4);
    checks.Each<Config::activity_quest>([&](const auto& quest, const Say& say) {
        const auto activity = checks.Find<Config::activity>(quest.id() / 100);
        // A missing activity is passed over here because CheckRowsOfActivity has already reported
        // it for the same quest.
        if (activity && activity->repeat_times() > 1 && quest.repeat_times() != 1)
            say("repeat_times", "is 1 in an activity that repeats");
        if (!CanCount(checks, quest)) say("param1", "nothing that happens has these parameters");
    });
}

// Stages and floors that a task waits for, and missions that it counts.
void CheckGoals(Checks& checks) {
    checks.Each<Config::rookie_quest>([&](const auto& quest, const Say& say) {
        if (quest.quest_type() == Msg::ERookieQuestType_PassMap)
            Need(checks, "copy", "require_times", quest.require_times(), say);
        if (quest.quest_type() == Msg::ERookieQuestType_PassChallenge)
            Need(checks, "challenge_copy", "require_times", quest.require_times(), say);
    });
    checks.Each<Config::achievement>([&](const auto& step, const Say& say) {
        if (step.type() == Msg::EAchievementType_PassCopy)
            Need(checks, "copy", "req_num", step.req_num(), say);
        // param is a grade here and not a record id, hence the search with HasMission.
        if (step.type() == Msg::EAchievementType_CompleteHeroMission &&
            !HasMission(checks, step.param()))
            say("param", "no mission of grade " + Text(step.param()));
    });
}

}  // namespace

void CheckTasks(Checks& checks) {
    CheckQuests(checks);
    CheckGifts(checks);
    CheckActivities(checks);
    CheckGoals(checks);
}
