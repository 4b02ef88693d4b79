#pragma once

#include "player/units/MonsterBase.h"

namespace player {

// A monster that a whole guild fights. Its level changes none of its figures.
class GuildMonsterData final : public MonsterBase {
 public:
    GuildMonsterData(int32_t static_id, int32_t level);  // throws Error for an id without a record

    config::RecordRef<Config::guild_monster_Record> Record() const { return _record; }
    // Skill and talents stay those of the first record.
    void SetRecord(config::RecordRef<Config::guild_monster_Record> record);
    int32_t MaxPower() const override;

 private:
    static Row RowOf(const Config::guild_monster_Record& record);

    config::RecordRef<Config::guild_monster_Record> _record;
};

}  // namespace player
