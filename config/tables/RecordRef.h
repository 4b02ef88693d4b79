#pragma once

#include <memory>
#include <string>

#include "engine/core/Error.h"

namespace config {

// A record of a table, or nothing. It keeps its table alive when a download replaces that. Reading
// a record that isn't there throws Error, so test it where it may be missing:
//
//     RecordRef<Config::heroes_Record> hero = CfgMgr::GetRecordById<Config::heroes>(id);
//     if (hero) Show(hero->name());
template <class Record>
class RecordRef {
 public:
    RecordRef(std::nullptr_t = nullptr) {}
    template <class Table>
    RecordRef(std::shared_ptr<Table> table, const Record* record)
        : _record(std::move(table), record) {}
    // Nothing, and the id that no record has.
    static RecordRef Missing(std::string id) {
        RecordRef none;
        none._missingId = std::move(id);
        return none;
    }

    explicit operator bool() const { return _record != nullptr; }
    const Record* get() const { return _record.get(); }
    const Record* operator->() const { return &**this; }
    const Record& operator*() const {
        if (_record) return *_record;
        throw engine::Error("table {} has no record {}",
                            Record::descriptor()->containing_type()->name(),
                            _missingId.empty() ? "(none)" : _missingId);
    }
    bool operator==(const RecordRef& other) const { return _record == other._record; }

 private:
    std::shared_ptr<const Record> _record;
    std::string _missingId;
};

}  // namespace config
