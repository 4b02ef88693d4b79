#include "player/units/GuildMonsterData.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/guild_monster.pb.h"

using config::CfgMgr;

namespace player {

MonsterBase::Row GuildMonsterData::RowOf(const Config::guild_monster_Record& record) {
    Row row;
    row.id = record.id();
    row.star = record.star();
    row.classes = record.classes();
    row.camp = record.camp();
    row.skillID = record.skill_id();
    row.image = record.image();
    row.prepareAttack = record.prepare_attack();
    row.normalAttack = record.normal_attack();
    row.range = record.range();
    row.speed = record.speed();
    row.skillSpeed = record.skill_speed();
    row.hp = static_cast<float>(record.hp());
    row.atk = record.atk();
    row.def = record.def();
    row.crit = record.crit();
    row.critDamage = record.crit_damage();
    row.hit = record.hit();
    row.dodge = record.dodge();
    row.defBreak = record.def_break();
    row.damageReduce = record.damage_reduce();
    row.talents = {record.talent_id().begin(), record.talent_id().end()};
    return row;
}

GuildMonsterData::GuildMonsterData(int32_t static_id, int32_t level)
    : MonsterBase(static_id, level,
                  RowOf(*CfgMgr::NeedRecordById<Config::guild_monster>(static_id))),
      _record(CfgMgr::GetRecordById<Config::guild_monster>(static_id)) {}

void GuildMonsterData::SetRecord(config::RecordRef<Config::guild_monster_Record> record) {
    SetRow(record ? RowOf(*record) : Row());
    _record = std::move(record);
}

int32_t GuildMonsterData::MaxPower() const {
    return _record ? _record->power_skill() : MonsterBase::MaxPower();
}

}  // namespace player
