/*
 * Holds what one hero is: the server's record, the table rows that follow from it, his equipment
 * and his owner. A new server record is taken in by SetRecord and then TakeWhatHeHas, which look
 * up row, skill, pieces and crystal. Worn pieces and crystal are summed at once, talents when a
 * figure is next asked for; NoteChange marks those as stale. Readers go through Row, so a hero
 * without a row still answers.
 */
#include "player/units/HeroData.h"

#include "config/HeroBook.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/equip.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/skill.pb.h"
#include "config/tables/talent.pb.h"
#include "engine/core/Lists.h"
#include "engine/core/Log.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "player/Change.h"
#include "player/MessageExtend.h"
#include "player/Numbers.h"
#include "player/parts/College.h"
#include "proto/Arena.pb.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"
#include "proto/Replay.pb.h"

using config::CfgMgr;
using engine::ShownAt;
using framework::GetString;
using framework::XConsts;

namespace player {

// The owner is set last: until then NoteChange has nobody to tell, so building a hero isn't a
// change of his owner.
HeroData::HeroData(Kept<Msg::HeroInfo> info, PlayerBase* owner)
    : _heroInfo(std::move(info)),
      _equipOnList(std::make_shared<EquipList>()),
      _crystalPropertyList(std::make_shared<Properties>()) {
    SetRecord(CfgMgr::GetRecordById<Config::heroes>(_heroInfo->staticid()));
    TakeWhatHeHas();
    _owner = owner ? owner : &PlayerData::instance();
}

// A role unit has no record of the server: it is made here.
HeroData::HeroData(int32_t level, int32_t armorID, int32_t star, PlayerBase* owner)
    : _heroInfo(std::make_shared<Msg::HeroInfo>()),
      _owner(owner),
      _equipOnList(std::make_shared<EquipList>()),
      _crystalPropertyList(std::make_shared<Properties>()) {
    // A null owner stays null here, unlike for a hero: the figures then go without an owner's
    // bonuses.
    Change(_heroInfo).set_level(level);
    SetRecord(RoleRecord(armorID, star));
}

HeroData::HeroData(const Msg::PlayerInfo& player)
    : HeroData(player.level(), player.armorid(), player.star(), &PlayerData::instance()) {
    engine::Log::Info("主角技能：{}", _recordSkill ? _recordSkill->name() : "");
}

HeroData::HeroData(const Msg::PVPOpponentInfo& opponent, PlayerBase* owner)
    : HeroData(opponent.level(), opponent.armorid(), opponent.star(), owner) {}

// Built at level 0, so growth by level adds nothing to its figures.
HeroData::HeroData(const Msg::PVPPlayerInfo& player, PlayerBase* owner)
    : HeroData(0, player.armorid(), player.star(), owner) {}

// The server's record is copied, but the lists of pieces and crystal are shared: SetHeroInfo or
// SetCrystalInfo on either hero would rewrite them for both.
HeroData::HeroData(const HeroData& hero, PlayerBase* owner)
    : _heroInfo(std::make_shared<Msg::HeroInfo>(*hero._heroInfo)),
      _record(hero._record),
      _recordSkill(hero._recordSkill),
      _owner(owner ? owner : &PlayerData::instance()),
      _equipOnList(hero._equipOnList),
      _crystalPropertyList(hero._crystalPropertyList),
      _crystalLevel(hero._crystalLevel) {
    // The sums aren't copied: those of the pieces are made here, those of talents when first
    // needed.
    SumWornEquip();
}

config::RecordRef<Config::heroes_Record> HeroData::RoleRecord(int32_t armorID, int32_t star) {
    auto record = CfgMgr::GetRecordById<Config::heroes>(IdOf(armorID, 100, star));
    if (!record) engine::Log::Error("主角数据不存在: {}, {}", armorID, star);
    return record;
}

void HeroData::TakeWhatHeHas() {
    _equipOnList->Clear();
    for (int32_t id : _heroInfo->equiponlist())
        if (auto equip = CfgMgr::GetRecordById<Config::equip>(id))
            _equipOnList->Set(equip->location_type(), equip);
    SumWornEquip();
    auto& crystal = _heroInfo->crystal();
    SetCrystalInfo(crystal.level(), {crystal.propertylist().begin(), crystal.propertylist().end()});
}

void HeroData::SetHeroInfo(Kept<Msg::HeroInfo> info) {
    _heroInfo = std::move(info);
    SetRecord(CfgMgr::GetRecordById<Config::heroes>(_heroInfo->staticid()));
    TakeWhatHeHas();
}

// The row comes first, since GetSkillID reads it. _talentsUpTo is reset because another row can
// have other talents at the same tier, and SumWhatHasChanged would otherwise keep the old sum.
void HeroData::SetRecord(config::RecordRef<Config::heroes_Record> record) {
    _record = std::move(record);
    _recordSkill = CfgMgr::GetRecordById<Config::skill>(GetSkillID());
    _talentsUpTo = KNotSummed;
    NoteChange();
}

void HeroData::SetOwner(PlayerBase* owner) {
    _owner = owner;
    // The count of changes belongs to one owner: the new one may stand at the same number, and the
    // old sums would pass for fresh.
    _lookedAt = KNotSummed;
}

void HeroData::NoteChange() {
    // KNotSummed is -1, which differs even from the 0 that stands for no owner.
    _lookedAt = KNotSummed;
    if (_owner) _owner->NoteChange();
}

// ---------------------------------------------------------------- who he is

const Config::heroes_Record& HeroData::Row() const {
    // An empty row reads as 0 and empty strings, so callers need no check for null.
    return _record ? *_record : Config::heroes::Record::default_instance();
}

int32_t HeroData::StaticID() const {
    return Row().id();
}

int64_t HeroData::DyncID() const {
    return _heroInfo->id();
}

Msg::TCampType HeroData::Camp() const {
    return static_cast<Msg::TCampType>(Row().camp());
}

Msg::TClassesType HeroData::Classes() const {
    return static_cast<Msg::TClassesType>(Row().classes());
}

int32_t HeroData::Star() const {
    return Row().star();
}

std::string HeroData::ImageIcon() const {
    return Row().image();
}

bool HeroData::IsRoleHero() const {
    return DyncID() == XConsts::KRoleHeroID;
}

int32_t HeroData::ArmorID() const {
    return IsRoleHero() ? StaticID() / 100 : 0;
}

// Ids from 5000000 on, so a group of 5 or more: 5050012 passes, 4990012 doesn't.
bool HeroData::IsOrangeQuality() const {
    return StaticID() > 4999999;
}

bool HeroData::IsInColloge() const {
    if (IsRoleHero() || !_owner) return false;
    auto& player = PlayerData::instance();
    // An opponent's hero is never looked up here, even with an id that one of the player's heroes
    // has.
    return _owner == &player && player.college->IsHeroInCollege(DyncID());
}

int32_t HeroData::Level() const {
    if (!IsInColloge()) return _heroInfo->level();
    // His own level is ignored here: with a limit of 100 by stars, a college level of 140 gives
    // 100 and one of 60 gives 60.
    return std::min(GetMaxLevel(Star()), PlayerData::instance().college->HeroCollegeLevel());
}

void HeroData::SetLevel(int32_t level) {
    Change(_heroInfo).set_level(level);
    NoteChange();
}

int32_t HeroData::Tier() const {
    if (!IsInColloge()) return _heroInfo->tier();
    return std::min(GetMaxTier(), PlayerData::instance().college->HeroCollegeTier());
}

void HeroData::SetTier(int32_t tier) {
    Change(_heroInfo).set_tier(tier);
    NoteChange();
}

int32_t HeroData::GetHeroBookID(int32_t staticID) {
    return config::BookIdOf(staticID);
}

int32_t HeroData::GetHeroStar(int32_t staticID) {
    return config::StarOf(staticID);
}

// ---------------------------------------------------------------- what is told of him

std::string HeroData::GetName() const {
    return _record ? GetString(_record->name()) : "";
}

std::string HeroData::GetSkillName() const {
    return _recordSkill ? GetString(_recordSkill->name()) : "";
}

std::string HeroData::GetSkillDesc(const engine::Color& color) const {
    return _recordSkill ? MessageExtend::GetSkillDesc(*_recordSkill, color) : "";
}

// Tells his own level and tier, not those of the college.
std::string HeroData::GetAnalyticsString() const {
    return std::to_string(Star()) + "星" + GetName() + ", " + std::to_string(_heroInfo->level()) +
           "级, " + std::to_string(_heroInfo->tier()) + "品阶";
}

int32_t HeroData::GetSkillID() const {
    return Row().skill_id();
}

int32_t HeroData::GetTalentID(int32_t index) const {
    return ShownAt(Row().talent_id(), index);
}

// The same column is held against the level for the role and against the tier for others.
bool HeroData::IsTalentActive(int32_t index) const {
    return Reaches(IsRoleHero() ? Level() : Tier(), Row().talent_unlock_tier(), index);
}

TalentList HeroData::GetActiveTalent() const {
    TalentList active;
    for (int i = 0; i < Row().talent_id_size(); ++i) {
        if (!IsTalentActive(i)) continue;
        if (auto talent = CfgMgr::GetRecordById<Config::talent>(GetTalentID(i)))
            active.push_back(talent);
    }
    return active;
}

}  // namespace player
