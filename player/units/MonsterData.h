#pragma once

#include "player/units/MonsterBase.h"

namespace player {

// A monster of the campaign, a copy or a boss fight.
class MonsterData final : public MonsterBase {
 public:
    MonsterData(int32_t static_id, int32_t level);  // throws Error for an id without a record

    config::RecordRef<Config::monsters_Record> Record() const { return _record; }
    // Skill and talents stay those of the first record.
    void SetRecord(config::RecordRef<Config::monsters_Record> record);

 private:
    static Row RowOf(const Config::monsters_Record& record);

    config::RecordRef<Config::monsters_Record> _record;
};

}  // namespace player
