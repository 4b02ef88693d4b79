#pragma once

#include <memory>

#include "config/tables/CfgMgr.h"

namespace player {

// Something made of a whole table once, and made anew when a download has replaced the table.
template <class Table, class Made>
class TableIndex {
 public:
    using Rows = std::shared_ptr<const Table>;
    explicit TableIndex(Made (*make)(const Rows& rows)) : _make(make) {}

    const Made& Get() {
        auto rows = config::CfgMgr::GetTable<Table>();
        if (rows != _rows || rows->records_size() != _size) {
            _made = _make(rows);
            _rows = rows;
            _size = rows->records_size();
        }
        return _made;
    }

 private:
    Made (*_make)(const Rows& rows);
    Made _made;
    Rows _rows;
    int _size = 0;
};

}  // namespace player
