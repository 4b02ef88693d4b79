// The formatters of LanguageManager.

#include <array>

#include "config/Format.h"
#include "config/LanguageManager.h"
#include "config/PlayerSource.h"
#include "config/StagePlace.h"
#include "config/tables/aura_hunting.pb.h"
#include "engine/core/Lists.h"
#include "proto/Enums.pb.h"

namespace config {
namespace {

constexpr int32_t KDay = 86400;

// Hours are not cut at a day: 86400 seconds read 24:00:00.
std::string ClockText(int32_t seconds) {
    return Format("{0:D2}:{1:D2}:{2:D2}", seconds / 3600, seconds % 3600 / 60, seconds % 60);
}

// By Msg::TGameFunction. None: the function has no name.
constexpr std::array<const char*, 42> KFunctionKeys = {
    nullptr,
    "UI_DailyQuest",
    "UI_LimitTask",
    "",
    "UI_LoginAward",
    "UI_HeroSummon",
    "UI_HeroDecompose",
    "UI_EquipCompose",
    "UI_HeroMission",
    "UI_EventCopy",
    "UI_ChallengeCopy",
    "UI_Arena",
    "UI_HeroAdvance",
    "UI_CampSummon",
    "UI_Shop",
    "UI_Friend",
    "UI_Mail",
    "UI_Recharge",
    "UI_Alchemy",
    "UI_Wheel",
    "UI_Activity",
    "UI_City",
    nullptr,
    "UI_Ranking",
    "UI_Trail",
    "UI_Guild",
    "UI_QuickHangTitle",
    "UI_PetTitle",
    "UI_DragonTitle",
    nullptr,
    "UI_RookieQuest",
    nullptr,
    nullptr,
    nullptr,
    "UI_SecretLand",
    "UI_RoleArmorLvUp",
    "UI_LadderPvP",
    "UI_HeroCollegeTitle",
    "UI_AssistFightingBuff",
    "UI_GuildTechnology",
    "UI_GuildAltar",
    "UI_HeroBook",
};

// By Msg::THeroPropertyType.
constexpr std::array<const char*, 14> KPropertyKeys = {
    "",
    "UI_Property_HP",
    "UI_Property_ATK",
    "UI_Property_DEF",
    "UI_Property_Speed",
    "UI_Property_Crit",
    "UI_Property_CritDamage",
    "UI_Property_Hit",
    "UI_Property_Dodge",
    "UI_Property_DEFBreak",
    "UI_Property_DamageReduce",
    "UI_Property_SkillEffect",
    "UI_Property_CampDamage",
    "UI_Property_HealEffect",
};

// Values of the record's type. They decide what param means: a number put into the text for stars,
// the choice of the text itself for classes.
enum AuraType { StarsWanted = 1, ClassesWanted = 2 };

// Texts for classes have param in their key, as in UI_Classes3. Both formatters below ask here
// before they build such a key.
bool WantsClass(const Config::aura_hunting_Record& record) {
    return record.type() == ClassesWanted && record.param() >= 2 && record.param() <= 6;
}

}  // namespace

// Keeps at most four digits before the unit: 9999 stays 9999, 12345 becomes 12.3K, 250000 becomes
// 250K and 10000000 becomes 10.0M. A unit ends where ten of the next begin, so there is no gap
// between them. From 1000B on no unit fits and the digits are written out.
std::string LanguageManager::FormatNumber(int64_t num) const {
    struct Unit {
        int64_t size;
        const char *oneDecimal, *whole;
    };
    constexpr Unit KUnits[] = {{1000, "{0:F1}K", "{0:D}K"},
                               {1000000, "{0:F1}M", "{0:D}M"},
                               {1000000000, "{0:F1}B", "{0:D}B"}};
    for (auto& unit : KUnits) {
        // Only numbers below 10000, negative ones among them, leave here; they are written in
        // full.
        if (num < unit.size * 10) break;
        if (num < unit.size * 100)
            return Format(unit.oneDecimal, static_cast<float>(num) / static_cast<float>(unit.size));
        // The last unit has no larger one to hand over to, so it stops at 1000 and the others at
        // 10000.
        bool isLast = &unit == std::end(KUnits) - 1;
        if (num < unit.size * (isLast ? 1000 : 10000)) return Format(unit.whole, num / unit.size);
    }
    return Format("{0:D}", num);
}

std::string LanguageManager::FormatTime(int32_t time) const {
    // A full day still reads as a clock, and a negative time as 00:00:00. Beyond that the days are
    // split off: 90061 seconds are 1 day and 01:01:01.
    if (time <= KDay) return ClockText(std::max(time, 0));
    return Format("{0:D}{1} {2}", time / KDay, GetString("UI_Day"), ClockText(time % KDay));
}

std::string LanguageManager::FormatGuildTime(int32_t time) const {
    if (time <= 0) return "00:00:00";
    // Exactly a day still counts as less than one. The division drops the rest, so 200000 seconds
    // are 2 days.
    return time <= KDay ? "小于1天" : Format("{0:D}天前", time / KDay);
}

int32_t LanguageManager::CopyChapter(int32_t copyID) const {
    const auto place = PlaceOf(copyID);
    // Region 3 of grade 2 gives 3 + 2 * 10 = 23. The number is unique only while regions stay
    // below 10, as region 13 of grade 1 would give 23, too.
    return place.region + place.grade * 10;
}

std::string LanguageManager::StringCopyChapter(int32_t copyID) const {
    return std::to_string(CopyChapter(copyID));
}

std::string LanguageManager::StringCopyShort(int32_t copyID) const {
    return Format("{0} - {1}", CopyChapter(copyID), PlaceOf(copyID).number);
}

std::string LanguageManager::StringCopyRegion(int32_t copyID) const {
    constexpr const char* KRegionKeys[] = {"UI_RegionNormal", "UI_RegionHard",
                                           "UI_RegionNightmare"};
    std::string name =
        Format("{0}. {1}", CopyChapter(copyID), StringRegion(PlaceOf(copyID).region));
    int32_t grade = PlaceOf(copyID).grade;
    // Keeps the index into the three keys in range; another grade shows the name alone.
    if (grade < 1 || grade > 3) return name;
    return Format("{0} ({1})", name, GetString(KRegionKeys[grade - 1]));
}

std::string LanguageManager::StringRegion(int32_t region) const {
    return GetString(Format("DATA_Map{0}", region));
}

std::string LanguageManager::StringChallengeCopy(int32_t challengeID) const {
    return Format(GetString("UI_RankNum"), challengeID);
}

std::string LanguageManager::StringLadderGuardName(int32_t copyID) const {
    // The bounds belong to the next guard: 405 has guard 1, 406 has guard 2, 606 has guard 3, and
    // 806 and above have guard 4.
    int guard = copyID < 406 ? 1 : copyID < 606 ? 2 : copyID < 806 ? 3 : 4;
    return GetString(Format("UI_LadderGuard{0}", guard));
}

Text LanguageManager::GameFunctionName(Msg::TGameFunction gameFunction) const {
    // The function's value is its place in the table, so a key must stand at its enum number.
    auto key = engine::ShownAt(KFunctionKeys, gameFunction);
    return key ? GetString(key) : Text::Missing();
}

std::string LanguageManager::GameFunctionUnlockCopy(Msg::TGameFunction gameFunction) const {
    return Format(GetString("UI_CopyUnlockFunc"),
                  PlayerSource::Current().StringGameFunctionUnlockCopy(gameFunction),
                  GameFunctionName(gameFunction));
}

std::string LanguageManager::StringHeroAssist(const Config::aura_hunting_Record* record) const {
    if (!record) return "";
    if (record->type() == StarsWanted)
        return Format(GetString("UI_HeroAssistStar"), record->num(), record->param());
    if (!WantsClass(*record)) return "";
    return Format(GetString(Format("UI_HeroAssistClasses{0}", record->param())), record->num());
}

std::string LanguageManager::StringHeroAssistProperty(
    const Config::aura_hunting_Record* record) const {
    if (!record) return "";
    std::string text;
    if (WantsClass(*record))
        text = Format(GetString(Format("UI_Classes{0}", record->param())), record->num()) + " ";
    for (int i = 0; i < record->property_type_size(); ++i) {
        // The key is tested for null below because a string_view cannot be made from a null
        // pointer.
        auto key = engine::ShownAt(KPropertyKeys, record->property_type(i));
        text += GetString(key ? key : "") + "+";
        // Types and numbers are two lists read side by side. A type without a number keeps its
        // name and plus sign and gets no percentage.
        if (i < record->property_num_size()) text += Format("{0}%  ", record->property_num(i));
    }
    return text;
}

}  // namespace config
