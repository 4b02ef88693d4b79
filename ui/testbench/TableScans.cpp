/*
 * Checks the config tables for references that lead nowhere and writes what it finds to the log.
 * ScanHeroModel looks for heroes and monsters whose figure has no asset; ScanBuff looks for skills
 * and talents that add a buff without a record. Both walk whole tables and change nothing, and the
 * helpers get a text that names the owner, so each log line can be traced to its row.
 */
#include "config/tables/CfgMgr.h"
#include "config/tables/buff_new.pb.h"
#include "config/tables/challenge_copy.pb.h"
#include "config/tables/copy.pb.h"
#include "config/tables/event_copy.pb.h"
#include "config/tables/guild_boss.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/monsters.pb.h"
#include "config/tables/skill.pb.h"
#include "config/tables/talent.pb.h"
#include "engine/core/Assets.h"
#include "engine/core/Log.h"
#include "framework/GetString.h"
#include "proto/Enums.pb.h"
#include "ui/testbench/TestHeroMgr.h"

namespace ui {

using config::CfgMgr;
using engine::Log;
using framework::GetString;

namespace {

bool HasModel(const std::string& name) {
    return engine::Assets::Has("Hero/" + name + ".xml");
}

// The text says whose monster it is.
template <class Ids>
void ScanMonsters(const Ids& ids, const std::string& owner) {
    // An id without a monster record is passed over in silence here; only a record whose figure is
    // missing is logged.
    for (auto id : ids) {
        const auto monster = CfgMgr::GetRecordById<Config::monsters>(id);
        if (monster && !HasModel(monster->prefab()))
            Log::Error("{}{}{}", owner, id, monster->prefab());
    }
}

// A template, as skills and talents are different record types that share the fields read here.
template <class Record>
void ScanEffects(const Record& record, const std::string& owner) {
    // The types and their first parameters are parallel lists: if type 1 adds a buff, parameter 1
    // is the buff's id. The parameters may be the shorter list, hence the size check before the
    // read.
    for (int i = 0; i < record.effect_type_size(); ++i) {
        if (record.effect_type(i) != Msg::EEffectType_AddBuff || i >= record.effect_param1_size())
            continue;
        const int32_t buff = record.effect_param1(i);
        if (!CfgMgr::GetRecordById<Config::buff_new>(buff))
            Log::Info("{}{} Buff{}不存在", owner, GetString(record.name()), buff);
    }
}

}  // namespace

void TestHeroMgr::ScanHeroModel() {
    for (auto& hero : CfgMgr::GetTable<Config::heroes>()->records())
        if (!HasModel(hero.prefab()))
            Log::Error("英雄模型预设未找到： {}{}", hero.id(), hero.prefab());
    for (auto& copy : CfgMgr::GetTable<Config::copy>()->records()) {
        ScanMonsters(copy.enemy_ids(), fmt::format("copy: {} 小怪模型预设未找到：", copy.id()));
        ScanMonsters(copy.boss_id(), fmt::format("copy: {} 怪模型预设未找到：", copy.id()));
    }
    for (auto& copy : CfgMgr::GetTable<Config::event_copy>()->records())
        ScanMonsters(copy.boss_id(), fmt::format("event_copy: {} 怪模型预设未找到： ", copy.id()));
    for (auto& copy : CfgMgr::GetTable<Config::challenge_copy>()->records())
        ScanMonsters(copy.boss_id(),
                     fmt::format("challenge_copy: {} 怪模型预设未找到： ", copy.id()));
    for (auto& boss : CfgMgr::GetTable<Config::guild_boss>()->records()) {
        // Guild bosses get a pass of their own for ids without a record, which ScanMonsters would
        // skip.
        for (auto id : boss.monster_id())
            if (!CfgMgr::GetRecordById<Config::monsters>(id))
                Log::Error("guild_boss: 怪数据设未找到：{}", id);
        ScanMonsters(boss.monster_id(),
                     fmt::format("guild_boss: {}怪模型预设未找到： ", boss.id()));
    }
}

void TestHeroMgr::ScanBuff() {
    for (auto& hero : CfgMgr::GetTable<Config::heroes>()->records()) {
        const auto skill = CfgMgr::GetRecordById<Config::skill>(hero.skill_id());
        // Without a skill record the hero's talents are not looked at either.
        if (!skill) continue;
        const auto owner = fmt::format("Hero{} {}", hero.id(), GetString(hero.name()));
        ScanEffects(*skill, owner + " Skill ");
        // Talent ids without a record are skipped, not logged.
        for (auto id : hero.talent_id())
            if (const auto talent = CfgMgr::GetRecordById<Config::talent>(id))
                ScanEffects(*talent, owner + " Talent ");
    }
}

}  // namespace ui
