/*
 * Gives a guild monster its figures from a row of its table, when it is built and when its record
 * is swapped.
 */
#include "player/units/GuildMonsterData.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/guild_monster.pb.h"

using config::CfgMgr;

namespace player {

MonsterBase::Row GuildMonsterData::RowOf(const Config::guild_monster_Record& record) {
    Row row = CommonRow(record);
    row.hp = static_cast<float>(record.hp());
    row.atk = record.atk();
    row.def = record.def();
    row.damageReduce = record.damage_reduce();
    return row;
}

// The base is built first, so an id without a record throws before _record is looked up.
GuildMonsterData::GuildMonsterData(int32_t static_id, int32_t level)
    : MonsterBase(static_id, level,
                  RowOf(*CfgMgr::NeedRecordById<Config::guild_monster>(static_id))),
      _record(CfgMgr::GetRecordById<Config::guild_monster>(static_id)) {}

void GuildMonsterData::SetRecord(config::RecordRef<Config::guild_monster_Record> record) {
    // Read before the move empties record; without one the figures are those of an empty Row.
    SetRow(record ? RowOf(*record) : Row());
    _record = std::move(record);
}

int32_t GuildMonsterData::MaxPower() const {
    return _record ? _record->power_skill() : MonsterBase::MaxPower();
}

}  // namespace player
