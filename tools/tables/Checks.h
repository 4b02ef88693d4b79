#pragma once

#include <functional>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "tools/tables/Drawn.h"
#include "tools/tables/TableSet.h"

// What a rule says about a record: the column and what is wrong with it.
using Say = std::function<void(const std::string& column, const std::string& reason)>;

// The tables under test and the list of what is wrong with them.
class Checks {
 public:
    Checks(const TableSet& tables, std::vector<std::string>& faults);

    // Runs the rule on every record of a table.
    template <class T>
    void Each(const std::function<void(const typename T::Record&, const Say&)>& rule) {
        const auto& name = T::descriptor()->name();
        const auto& places = _tables.Of(name).places;
        int i = 0;
        for (const auto& record : _tables.Get<T>().records()) rule(record, At(places[i++]));
    }
    void EachRecord(const std::string& table,
                    const std::function<void(const google::protobuf::Message&, const Say&)>& rule);

    // The record with an id, or null.
    template <class T>
    const typename T::Record* Find(int id) const {
        return static_cast<const typename T::Record*>(Find(T::descriptor()->name(), id));
    }
    const google::protobuf::Message* Find(const std::string& table, int id) const;
    bool HasText(const std::string& key) const { return _texts.count(key) > 0; }
    // The English text of a key; none reads empty.
    std::string TextOf(const std::string& key) const {
        const auto text = _texts.find(key);
        return text == _texts.end() ? std::string() : text->second;
    }

    const TableSet& Tables() const { return _tables; }

    // For what concerns a whole table.
    void Fault(const std::string& table, const std::string& reason) {
        _faults.push_back(table + ": " + reason);
    }

 private:
    const TableSet& _tables;
    std::vector<std::string>& _faults;
    std::map<std::string, std::map<int, const google::protobuf::Message*>> _records;
    std::map<std::string, std::string> _texts;
    std::set<std::string> _names;  // of the records whose id is a text: iap/com.example

    Say At(const std::string& place);
};

// Ids that run from a first one without gaps, in file order.
template <class T>
void CheckRun(Checks& checks, int first = 1) {
    int next = first;
    checks.Each<T>([&](const typename T::Record& record, const Say& say) {
        if (record.id() != next) say("id", "is not " + std::to_string(next));
        next = record.id() + 1;
    });
}

// For a column that names a record of another table.
inline void Need(const Checks& checks, const char* table, const char* column, int id,
                 const Say& say) {
    if (!checks.Find(table, id)) say(column, "no " + std::string(table) + " " + std::to_string(id));
}

// The rules, by subject.
void CheckTexts(Checks& checks);       // every key has its text, in all languages
void CheckAwards(Checks& checks);      // of all tables
void CheckReferences(Checks& checks);  // ids of other tables, lists that are read side by side
void CheckUnits(Checks& checks);       // heroes, monsters, skills, talents, buffs, pets
void CheckGrowth(Checks& checks);      // equipment, crystals, levels, books, technology
void CheckCampaign(Checks& checks);    // stages, maps, milestones, story
void CheckModes(Checks& checks);       // towers, trial, copies, hunts, guild fights, rankings
void CheckTasks(Checks& checks);       // quests, achievements, activities, gifts
void CheckCommerce(Checks& checks);    // products, wonder summon, shops
void CheckKindsInUse(Checks& checks);  // every effect, buff and trigger kind has a row
void CheckDrawn(Checks& checks, const Drawn& drawn);  // pictures, models and places exist

inline void CheckAll(Checks& checks, const Drawn& drawn) {
    for (const auto check : {CheckTexts, CheckAwards, CheckReferences, CheckUnits, CheckGrowth,
                             CheckCampaign, CheckModes, CheckTasks, CheckCommerce, CheckKindsInUse})
        check(checks);
    CheckDrawn(checks, drawn);
}
