/*
 * Turns a record of the monsters table into the Row that the shared calculations use, when a
 * monster is made and when its record is exchanged.
 */
#include "player/units/MonsterData.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/monsters.pb.h"

using config::CfgMgr;

namespace player {

MonsterBase::Row MonsterData::RowOf(const Config::monsters_Record& record) {
    Row row = CommonRow(record);
    row.hp = record.hp_base();
    row.hpUp = record.hp_up();
    row.atk = record.atk_base();
    row.atkUp = record.atk_up();
    row.def = record.def_base();
    row.defUp = record.def_up();
    return row;
}

MonsterData::MonsterData(int32_t static_id, int32_t level)
    : MonsterBase(static_id, level, RowOf(*CfgMgr::NeedRecordById<Config::monsters>(static_id))),
      _record(CfgMgr::GetRecordById<Config::monsters>(static_id)) {}

void MonsterData::SetRecord(config::RecordRef<Config::monsters_Record> record) {
    // The row has to be made before the move below empties record. Null is allowed and gives a row
    // of zeros.
    SetRow(record ? RowOf(*record) : Row());
    _record = std::move(record);
}

}  // namespace player
