/*
 * Answers questions about the configuration tables. GetPrevCopyID and ExpOfLevel ask the tables
 * directly; the other lookups rest on function-local TableIndex objects, whose lambdas group,
 * count or reduce the rows into a map. Get makes that map on first use and again once the table's
 * pointer or row count has changed. References and pointers handed out lead into the map, so use
 * them at once and don't keep them across a table reload.
 */
#include "player/StaticData.h"

#include <algorithm>

#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "config/tables/daily_recharge_award.pb.h"
#include "config/tables/equip.pb.h"
#include "config/tables/event_copy.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/mythical_copy.pb.h"
#include "config/tables/mythical_extra_award.pb.h"
#include "config/tables/rookie_quest.pb.h"
#include "config/tables/upgrade_exp.pb.h"
#include "player/TableIndex.h"
#include "player/units/HeroData.h"

namespace player {

// A stage id is the region number times 100 plus the place, and the region number is grade times
// 100 plus region: grade 2, region 3, stage 4 is 20304.
constexpr int32_t KCopiesOfRegion = 100, KRegionsOfGrade = 100;

const std::map<int32_t, RecordList<Config::rookie_quest_Record>>&
StaticData::StaticDataRookieQuest() {
    using Quests = std::map<int32_t, RecordList<Config::rookie_quest_Record>>;
    // The lambda must capture nothing, because TableIndex takes a plain function pointer.
    static TableIndex<Config::rookie_quest, Quests> index([](const auto& rows) {
        Quests quests;
        for (auto& record : rows->records())
            quests[record.quest_type()].emplace_back(rows, &record);
        // Grouping leaves each list in table order, so it is sorted by id here, once for each
        // rebuild and not at each call.
        for (auto& [type, list] : quests)
            std::ranges::stable_sort(
                list, [](auto& one, auto& other) { return one->id() < other->id(); });
        return quests;
    });
    return index.Get();
}

const std::map<int32_t, RecordList<Config::mythical_extra_award_Record>>&
StaticData::StaticDataMythical() {
    using Chests = std::map<int32_t, RecordList<Config::mythical_extra_award_Record>>;
    static TableIndex<Config::mythical_extra_award, Chests> index([](const auto& rows) {
        Chests chests;
        for (auto& record : rows->records()) chests[record.copy_id()].emplace_back(rows, &record);
        return chests;
    });
    return index.Get();
}

// Type is a template parameter so that each type gets a static index of its own. As an ordinary
// argument it would leave both types sharing one index.
template <int Type>
static const StaticData::RechargeAwards& RechargeAwardsOf() {
    static TableIndex<Config::daily_recharge_award, StaticData::RechargeAwards> index(
        [](const auto& rows) {
            StaticData::RechargeAwards awards;
            // If two rows of a type name the same day, the later one stays.
            for (auto& record : rows->records())
                if (record.type() == Type) awards[record.day()] = {rows, &record};
            return awards;
        });
    return index.Get();
}

const StaticData::RechargeAwards& StaticData::StaticDataRechargeRookie() {
    return RechargeAwardsOf<0>();
}

const StaticData::RechargeAwards& StaticData::StaticDataRechargeActivity() {
    return RechargeAwardsOf<1>();
}

const std::map<int32_t, RecordList<Config::mythical_copy_Record>>&
StaticData::StaticDataMythicalCopy() {
    using Copies = std::map<int32_t, RecordList<Config::mythical_copy_Record>>;
    static TableIndex<Config::mythical_copy, Copies> index([](const auto& rows) {
        Copies copies;
        for (auto& record : rows->records())
            copies[record.id() / KCopiesOfRegion].emplace_back(rows, &record);
        return copies;
    });
    return index.Get();
}

static int32_t StagesOf(int32_t region) {
    using Stages = std::map<int32_t, int32_t>;
    // Counts the stages under the full region number, grade included; a region without rows is
    // answered with 0.
    static TableIndex<Config::copy, Stages> index([](const auto& rows) {
        Stages stages;
        for (auto& record : rows->records()) ++stages[record.id() / KCopiesOfRegion];
        return stages;
    });
    const auto found = index.Get().find(region);
    return found == index.Get().end() ? 0 : found->second;
}

int32_t StaticData::GetRegionCopyNum(int32_t grade, int32_t region) {
    return StagesOf(grade * KRegionsOfGrade + region);
}

int32_t StaticData::GetCopyNumFromStart(int32_t copyID) {
    int32_t stages = copyID % KCopiesOfRegion;
    // Adds up the regions before this one. With 10 stages each in regions 1 and 2, stage 304 gives
    // 4 + 10 + 10 = 24. Numbers that no region uses add 0, so the loop can run across grades.
    for (int32_t region = 1; region < copyID / KCopiesOfRegion; ++region)
        stages += StagesOf(region);
    return stages;
}

int32_t StaticData::GetPrevCopyID(int32_t copyID) {
    // Within a region the previous stage is one less: 305 follows 304. For a region's first stage
    // the id can't be reckoned that way, so the table is searched for the stage that leads to it.
    if (copyID % KCopiesOfRegion != 1) return copyID - 1;
    const auto stages = config::CfgMgr::GetTable<Config::copy>();
    for (auto& stage : stages->records())
        if (stage.next_id() == copyID) return stage.id();
    return 0;
}

const int32_t* StaticData::EventCopyMinLevel(int32_t copyType) {
    using Levels = std::map<int32_t, int32_t>;
    static TableIndex<Config::event_copy, Levels> index([](const auto& rows) {
        Levels levels;
        for (auto& record : rows->records()) {
            // The first row of a type seeds the minimum. Starting from a default 0 would hold the
            // result at 0 for positive levels.
            auto& level = levels.try_emplace(record.type(), record.req_level()).first->second;
            level = std::min(level, record.req_level());
        }
        return levels;
    });
    auto& levels = index.Get();
    auto level = levels.find(copyType);
    return level == levels.end() ? nullptr : &level->second;
}

RecordList<Config::heroes_Record> StaticData::HeroesOfBook(int32_t heroBookID) {
    using Heroes = std::map<int32_t, RecordList<Config::heroes_Record>>;
    static TableIndex<Config::heroes, Heroes> index([](const auto& rows) {
        Heroes heroes;
        for (auto& record : rows->records())
            heroes[HeroData::GetHeroBookID(record.id())].emplace_back(rows, &record);
        return heroes;
    });
    auto& heroes = index.Get();
    auto found = heroes.find(heroBookID);
    // Returns a copy of the list, unlike the lookups that return references, so the list itself
    // outlasts a rebuild of the index.
    return found == heroes.end() ? RecordList<Config::heroes_Record>() : found->second;
}

int32_t StaticData::NextEquipID(int32_t equipID) {
    using Next = std::map<int32_t, int32_t>;
    static TableIndex<Config::equip, Next> index([](const auto& rows) {
        Next next;
        // The row names the piece it is forged from, so the link is turned round: row 12 with
        // forward_id 11 is stored as 11 to 12. A forward_id of 0 is no link.
        for (auto& record : rows->records())
            if (record.forward_id()) next[record.forward_id()] = record.id();
        return next;
    });
    auto& next = index.Get();
    auto found = next.find(equipID);
    return found == next.end() ? 0 : found->second;
}

int64_t StaticData::ExpOfLevel(int32_t level) {
    const auto step = config::CfgMgr::GetRecordById<Config::upgrade_exp>(level);
    // The last level is known by the lack of a row after it. Whatever player_exp its own row holds
    // is not used.
    return step && config::CfgMgr::GetRecordById<Config::upgrade_exp>(level + 1)
               ? step->player_exp()
               : 0;
}

}  // namespace player
