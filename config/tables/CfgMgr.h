#pragma once

#include <google/protobuf/message.h>

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>

#include "config/tables/RecordRef.h"
#include "engine/core/TypeName.h"

namespace config {

// The game's configuration tables. The first use loads them all: each from the writable folder
// when a downloaded file is there, else from the built-in set.
//
//     const auto hero = CfgMgr::GetRecordById<Config::heroes>(id);
//     if (hero) Show(hero->name());
class CfgMgr {
 public:
    template <class Table>
    static std::shared_ptr<const Table> GetTable() {
        return ChangeTable<Table>();
    }

    // For the dynamic texts, the one table that grows while the game runs.
    template <class Table>
    static std::shared_ptr<Table> ChangeTable() {
        static const auto name = engine::TypeName(typeid(Table));
        return std::static_pointer_cast<Table>(TableNamed(name));
    }

    // Empty when no record has the id; of two records with one id the later one.
    template <class Table, class Id>
    static RecordRef<typename Table::Record> GetRecordById(const Id& id) {
        return IndexOf<Table>().Find(GetTable<Table>(), id);
    }

    // For a record that has to be there: throws Error when it isn't.
    template <class Table, class Id>
    static RecordRef<typename Table::Record> NeedRecordById(const Id& id) {
        auto record = GetRecordById<Table>(id);
        *record;
        return record;
    }

    static int64_t GetTableVersion(const std::string& name);

    // Takes a table file as downloaded, first into memory, then into the writable folder: where
    // that is full, the game goes on with the new table all the same. Throws Error when it can't be
    // written, and when the file is damaged; that one changes nothing.
    static void SaveTable(const std::string& name, std::string_view file);

    // Writes the encoding of a table into the writable folder; the table in memory stays. On any
    // thread.
    static void SaveTableEncrypt(const std::string& name, std::string_view encoded);

    // Forgets all tables; the next use loads them again.
    static void Unload();

 private:
    template <class Table>
    class Index {
     public:
        using Record = typename Table::Record;

        template <class Id>
        RecordRef<Record> Find(const std::shared_ptr<const Table>& table, const Id& id) {
            if (table != _table || table->records_size() != _size) Build(table);
            const auto found = _records.find(Key(id));
            if (found == _records.end()) return RecordRef<Record>::Missing(Text(id));
            return {table, found->second};
        }

     private:
        using Key = std::decay_t<decltype(std::declval<const Record&>().id())>;

        std::shared_ptr<const Table> _table;
        int _size = 0;
        std::unordered_map<Key, const Record*> _records;

        void Build(const std::shared_ptr<const Table>& table) {
            _records.clear();
            for (const auto& record : table->records()) _records[record.id()] = &record;
            _table = table;
            _size = table->records_size();
        }
    };

    template <class Table>
    static Index<Table>& IndexOf() {
        static Index<Table> index;
        return index;
    }

    static std::string Text(int id) { return std::to_string(id); }
    static std::string Text(const std::string& id) { return id; }

    static std::shared_ptr<google::protobuf::Message> TableNamed(const std::string& name);
};

}  // namespace config
