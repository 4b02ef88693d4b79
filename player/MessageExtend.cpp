/*
 * Answers questions about server messages by looking up their config rows and, for pet prices and
 * the guild fight's time, the player's bag and clock. Nothing is kept between calls; only
 * SetActivitySellBought changes the message it is given, and GetPetAuraProperty fills the caller's
 * table. The pet functions build on each other: GetPetAuraInfo splits the skill level over the
 * talents, and both the property sums and the search for a talent to upgrade read that split.
 */
#include "player/MessageExtend.h"

#include <algorithm>

#include "config/HeroBook.h"
#include "config/LuaFunc.h"
#include "config/PetGrowth.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/activity_quest.pb.h"
#include "config/tables/equip.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/pet.pb.h"
#include "config/tables/pet_skill.pb.h"
#include "engine/core/Lists.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/parts/Bag.h"
#include "player/parts/ServerTime.h"
#include "proto/Activities.pb.h"
#include "proto/Arena.pb.h"
#include "proto/Guild.pb.h"
#include "proto/Player.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "proto/Records.pb.h"

using config::CfgMgr;
using config::LuaFunc;
using engine::ShownAt;

namespace player {

// ---------------------------------------------------------------- quests and activities

bool MessageExtend::IsQusetFinished(const Msg::ActivityQuestInfo& quest) {
    // A quest without a row counts as unfinished, however far its progress is.
    auto record = CfgMgr::GetRecordById<Config::activity_quest>(quest.questid());
    return record && quest.progress() >= record->require_times();
}

bool MessageExtend::IsQuestReceived(const Msg::ActivityQuestInfo& quest) {
    auto record = CfgMgr::GetRecordById<Config::activity_quest>(quest.questid());
    // Compares how often the quest was finished with how often it may be repeated, so one round of
    // a repeatable quest is not enough.
    return record && quest.finishedtimes() >= record->repeat_times();
}

static uint32_t BitOfItem(int32_t item) {
    // Item 1 has bit 0 and item 3 has bit 2, the value 4. The remainder keeps the shift below the
    // width of the type, and the unsigned 1 lets item 32 use the top bit.
    return 1u << (static_cast<uint32_t>(item - 1) % 32);
}

bool MessageExtend::IsActivitySellBought(const Msg::ActivityUnit& activity, int32_t item) {
    return static_cast<uint32_t>(activity.activitysellbought()) & BitOfItem(item);
}

void MessageExtend::SetActivitySellBought(Msg::ActivityUnit& activity, int32_t item) {
    // The other bits are kept, so marking an item twice changes nothing. This changes only the
    // message at hand and tells neither server nor screens.
    activity.set_activitysellbought(static_cast<int32_t>(
        static_cast<uint32_t>(activity.activitysellbought()) | BitOfItem(item)));
}

int32_t MessageExtend::GetCompletedDay(const Msg::DailyRechargeInfo& info) {
    // A day whose award has been received still counts as completed; otherwise the count would
    // fall with each award taken.
    return static_cast<int32_t>(std::ranges::count_if(info.rechargestatus(), [](auto& day) {
        return day.value() == Msg::EDailyRechargeStatus_Satisfied ||
               day.value() == Msg::EDailyRechargeStatus_Received;
    }));
}

// ---------------------------------------------------------------- things

int32_t MessageExtend::GetFragmentStar(const Msg::FragmentInfo& fragment) {
    // Only for hero fragments is param the id of a hero, whose row then decides the star; without
    // that row it is 1.
    if (fragment.fragmenttype() != Msg::EFragmentType_Hero) return fragment.star();
    auto hero = CfgMgr::GetRecordById<Config::heroes>(fragment.param());
    return hero ? hero->star() : 1;
}

// ---------------------------------------------------------------- pets

config::RecordRef<Config::pet_Record> MessageExtend::GetPetRecord(const Msg::PetInfo& pet) {
    return config::PetRecordOf(pet);
}

config::RecordRef<Config::pet_skill_Record> MessageExtend::GetPetSkillRecord(
    const Msg::PetInfo& pet) {
    auto record = GetPetRecord(pet);
    return record ? CfgMgr::GetRecordById<Config::pet_skill>(record->skill_id()) : nullptr;
}

// The pet's skill level is spread over its talents, one full after the other.
std::vector<MessageExtend::PetTalent> MessageExtend::GetPetAuraInfo(const Msg::PetInfo& pet) {
    // With a full level of 10 and a skill level of 23, three talents get 10, 10 and 3; a fourth
    // would be listed with 0.
    std::vector<PetTalent> talents;
    auto record = GetPetRecord(pet);
    if (!record) return talents;
    int32_t full = LuaFunc::instance().KPetSkillMaxLevel, left = pet.skilllevel();
    for (int32_t id : record->talent_id()) {
        // The inner max keeps the upper bound from falling below the lower one, for which clamp is
        // undefined. A negative skill level gives every talent 0.
        int32_t level = std::clamp(left, 0, std::max(full, 0));
        if (auto talent = CfgMgr::GetRecordById<Config::pet_skill>(id))
            talents.push_back({talent, level});
        // Outside the if on purpose: a talent without a row is left out of the list but still uses
        // up its share, so the later ones keep their levels.
        left -= level;
    }
    return talents;
}

// Starts from an empty table and adds up, as several effects may raise the same property. The
// effect lists of a row run in parallel: place i of each describes one effect. A growth of 2 at
// level 4 with a base of 3 adds 2 * 4 + 3 = 11.
void MessageExtend::GetPetAuraProperty(const Msg::PetInfo& pet, Properties& properties) {
    properties.Clear();
    for (auto& [record, level] : GetPetAuraInfo(pet)) {
        // Without this, a talent not yet begun would still give its base value.
        if (level <= 0) continue;
        for (int i = 0; i < record->effect_type_size(); ++i)
            if (record->effect_type(i) == Msg::EEffectType_PassiveProperty)
                properties[ShownAt(record->effect_param1(), i)] +=
                    ShownAt(record->effect_levelup(), i) * static_cast<float>(level) +
                    static_cast<float>(ShownAt(record->effect_param2(), i));
    }
}

bool MessageExtend::PetUpgradeAndAdvancedRP(const Msg::PetInfo* pet) {
    // The null test must come first, as the pet is dereferenced from here on.
    if (!pet || pet->level() < 1) return false;
    const auto step = config::NextPetStep(*pet);
    return step.kind != config::PetStep::None && PlayerData::instance().bag->Has(step.price);
}

int32_t MessageExtend::PetSkillUpgradeRPSKillRPID(const Msg::PetInfo* pet) {
    if (!pet) return 0;
    const auto step = config::NextTalentStep(*pet);
    if (step.kind == config::PetStep::None || !PlayerData::instance().bag->Has(step.price))
        return 0;
    // Talents fill in order, so the one in progress is begun but not full: of 10, 3 and 0 with a
    // full level of 10, it is the second.
    for (auto& [record, level] : GetPetAuraInfo(*pet))
        if (level >= 1 && level < LuaFunc::instance().KPetSkillMaxLevel) return record->id();
    return 0;
}

bool MessageExtend::CanPetGrow(const Msg::PetInfo& pet) {
    return PetUpgradeAndAdvancedRP(&pet) || PetSkillUpgradeRPSKillRPID(&pet) != 0;
}

// ---------------------------------------------------------------- the hero book

int32_t MessageExtend::GetHeroPropertyStaticID(const Msg::HeroBookUnit& unit) {
    // Group 12 at level 5 gives row 1205.
    return IdOf(config::BookGroupOf(unit.herobookid()), 100, unit.level());
}

int32_t MessageExtend::GetMaxLevel(const Msg::HeroBookUnit& unit) {
    return config::TopBookLevelOf(unit.herobookid());
}

bool MessageExtend::IsCanLevelUp(const Msg::HeroBookUnit& unit) {
    // The limit is the unit's own curtopstar, not the table's top level that GetMaxLevel tells.
    return unit.level() < unit.curtopstar();
}

config::RecordRef<Config::heroes_Record> MessageExtend::GetHeroRecord(
    const Msg::HeroBookUnit& unit) {
    return CfgMgr::GetRecordById<Config::heroes>(
        IdOf(config::BookGroupOf(unit.herobookid()), 10000, unit.herobookid()));
}

// ---------------------------------------------------------------- opponents, guild monsters

int32_t MessageExtend::GetCurMonsterStaticID(const Msg::GuildMonsterGInfo& guild) {
    auto boss = GetCurMonster(guild);
    return boss ? boss->bossid() : 0;
}

// The first boss in battle, in list order, or null. The pointer leads into the guild's message, so
// it must not outlive that message or a change to its list.
const Msg::GuildMonsterBoss* MessageExtend::GetCurMonster(const Msg::GuildMonsterGInfo& guild) {
    for (auto& boss : guild.bosslist())
        if (boss.state() == Msg::Battle) return &boss;
    return nullptr;
}

const Msg::GuildMonsterBoss* MessageExtend::GetMonsterByID(const Msg::GuildMonsterGInfo& guild,
                                                           int32_t bossID) {
    for (auto& boss : guild.bosslist())
        if (boss.bossid() == bossID) return &boss;
    return nullptr;
}

bool MessageExtend::IsAllMonsterKilled(const Msg::GuildMonsterGInfo& guild) {
    // True for an empty list, too.
    return std::ranges::all_of(guild.bosslist(),
                               [](auto& boss) { return boss.state() == Msg::Passed; });
}

bool MessageExtend::IsMonsterStart(const Msg::GuildMonsterGInfo& guild) {
    return PlayerData::instance().serverTime->GetDiffSeconds(guild.begintime()) <
           static_cast<float>(LuaFunc::instance().KGuildMonsterDuration);
}

}  // namespace player
