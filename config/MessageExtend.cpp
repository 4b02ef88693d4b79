/*
 * Turns table records into texts for the player. A key, fixed or from the record, fetches a
 * template from the language tables, and Format fills in the numbers and names. The descriptions
 * choose their arguments by the record's type, because the number wanted can be a count, a stage
 * or part of a hero's id. What isn't found mostly ends as an empty text, which callers here such
 * as GetIapName test for.
 */
#include "config/MessageExtend.h"

#include <array>

#include "config/Format.h"
#include "config/LanguageManager.h"
#include "config/StagePlace.h"
#include "config/ThingKinds.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/achievement.pb.h"
#include "config/tables/crystal.pb.h"
#include "config/tables/equip.pb.h"
#include "config/tables/frame.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/iap.pb.h"
#include "config/tables/item_usable.pb.h"
#include "config/tables/portrait.pb.h"
#include "config/tables/rookie_quest.pb.h"
#include "config/tables/title.pb.h"
#include "engine/core/Lists.h"
#include "proto/Enums.pb.h"

namespace config {
namespace {

std::string TextOf(const std::string& key) {
    return LanguageManager::instance().GetString(key);
}

// The text of a name that is one of a row: KCampName 3 is UI_CampType3.
std::string NumberedName(const char* key, int32_t number, int32_t last) {
    // A number outside the row gives no name: with last 6, number 6 reads UI_Quality6 and 7 gives
    // nothing.
    if (number < 1 || number > last) return "";
    return TextOf(key + std::to_string(number));
}

template <class Table>
std::string RecordName(int32_t id) {
    auto record = CfgMgr::GetRecordById<Table>(id);
    return record ? TextOf(record->name()) : "";
}

// What param means depends on kind: a camp, a class or a hero's id. For a random fragment it only
// chooses between two templates, zero or not.
std::string FragmentName(int32_t kind, int32_t param, int32_t star) {
    switch (kind) {
        case Msg::EFragmentType_Random:
            return Format(TextOf(param ? "UI_FragmentAdvanceName" : "UI_FragmentName"), star);
        case Msg::EFragmentType_CampRandom:
            // Param 0 shows UI_None, while one above 6 leaves its place empty.
            return Format(TextOf("UI_FragmentCampName"), star,
                          param ? NumberedName("UI_CampType", param, 6) : TextOf("UI_None"));
        case Msg::EFragmentType_ClassesRandom:
            return Format(TextOf("UI_FragmentClassesName"), star,
                          param ? NumberedName("UI_Classes", param, 6) : TextOf("UI_None"));
        case Msg::EFragmentType_Hero: {
            auto hero = CfgMgr::GetRecordById<Config::heroes>(param);
            if (!hero) return "";
            // The star comes from the hero's record here, not from the argument.
            return Format(TextOf("UI_FragmentHeroName"), hero->star(), TextOf(hero->name()));
        }
        default:
            return "";
    }
}

}  // namespace

std::string MessageExtend::GetCrystalName(const Config::crystal_Record& record) {
    // Begins with the word for star 0, so that a star is its own place in the list: 4 is IV.
    constexpr std::array<std::string_view, 7> KStars = {"无", "I", "II", "III", "IV", "V", "VI"};
    return Format("{0} {1}", TextOf(record.name()), engine::ShownAt(KStars, record.star()));
}

std::string MessageExtend::GetAchievementDesc(const Config::achievement_Record& record) {
    std::string text = TextOf(record.desc());
    int32_t wanted = record.req_num();
    switch (record.type()) {
        case Msg::EAchievementType_PlayerLevel:
        case Msg::EAchievementType_DecomposeHero:
        case Msg::EAchievementType_VipLevel:
        case Msg::EAchievementType_Wheel:
        case Msg::EAchievementType_HeroLevel:
        case Msg::EAchievementType_ArenaScore:
        case Msg::EAchievementType_TrailStage:
            return Format(text, wanted);
        case Msg::EAchievementType_PlayerTitle: {
            // The number wanted is a hero's id less 100: 5 reads hero 105 and shows its star, or 0
            // when there is no such hero.
            auto hero = CfgMgr::GetRecordById<Config::heroes>(wanted + 100);
            return Format(text, hero ? hero->star() : 0);
        }
        case Msg::EAchievementType_PassMap:
            return Format(text, LanguageManager::instance().StringRegion(wanted));
        case Msg::EAchievementType_GainEquip:
            // Param is a quality here and shown by name; the hero types below show it as a number.
            return Format(text, wanted, NumberedName("UI_Quality", record.param(), 6));
        case Msg::EAchievementType_GainHero:
        case Msg::EAchievementType_CompleteHeroMission:
            return Format(text, wanted, record.param());
        case Msg::EAchievementType_PassCopy:
            return Format(text, ShortNameOf(wanted));
        default:
            return "";
    }
}

std::string MessageExtend::GetRookieQuestDesc(const Config::rookie_quest_Record& record) {
    auto& language = LanguageManager::instance();
    std::string text = TextOf(record.desc());
    int32_t wanted = record.require_times();
    switch (record.quest_type()) {
        case Msg::ERookieQuestType_HeroMission:
        case Msg::ERookieQuestType_GainHero:
            return Format(text, wanted, record.param());
        case Msg::ERookieQuestType_PassMap:
            // The text names the chapter before the one that the wanted stage lies in: for a stage
            // of chapter 4 it shows 3.
            return Format(text, language.CopyChapter(wanted) - 1);
        case Msg::ERookieQuestType_PassChallenge:
            // One less here too: a wanted 51 is shown as 50.
            return Format(text, language.FormatNumber(wanted - 1));
        case Msg::ERookieQuestType_PR:
        case Msg::ERookieQuestType_HuntingBossHurt:
            return Format(text, language.FormatNumber(wanted));
        default:
            // Types without a case still show their number, whereas an achievement without one
            // gets no text.
            return Format(text, wanted);
    }
}

std::string MessageExtend::GetIapTrigger(const Config::iap_Record& record) {
    const int32_t param = record.activate_param();
    switch (record.activate_type()) {
        case 2:
            // Above 100 the hundreds count as tens: 305 becomes 5 + 30 = 35. Up to 100 the param
            // is shown as it stands.
            return Format(TextOf("UI_LimitPackCopy"),
                          param > 100 ? param % 100 + param / 100 * 10 : param);
        case 3:
            return Format(TextOf("UI_LevelShort"), param);
        case 4:
            return Format(TextOf("UI_RankNum"), param);
        default:
            return "";
    }
}

std::string MessageExtend::GetIapExplanation(const Config::iap_Record& record) {
    // Packs that require no VIP level have keys of their own, such as UI_LimitPackCustomsMini.
    const std::string size = record.activate_req_vip() == 0 ? "Mini" : "";
    switch (record.activate_type()) {
        case 2:
            return TextOf("UI_LimitPackCustoms" + size);
        case 3:
            return TextOf("UI_LimitPackUpgrade" + size);
        case 4:
            return TextOf("UI_LimitPackDungeon" + size);
        default:
            return "";
    }
}

std::string MessageExtend::GetIapName(const Config::iap_Record& record) {
    const auto trigger = GetIapTrigger(record);
    if (trigger.empty()) return "";
    return LanguageManager::instance().GetStringConcatenate(
        std::array<std::string, 2>{trigger, GetIapExplanation(record)});
}

// For a fragment the three params are its kind, param and star. The other types with a case read
// param1 as the id of a record, and the rest use none of them.
std::string MessageExtend::GetObjectName(Msg::TObjectType type, int32_t param1, int32_t param2,
                                         int32_t param3) {
    switch (type) {
        case Msg::EObject_Hero:
            return RecordName<Config::heroes>(param1);
        case Msg::EObject_Fragment:
            return FragmentName(param1, param2, param3);
        case Msg::EObject_Equip:
            return RecordName<Config::equip>(param1);
        case Msg::EObject_UsableItem:
            return RecordName<Config::item_usable>(param1);
        case Msg::EObject_PortraitSpecial:
            return RecordName<Config::portrait>(param1);
        case Msg::EObject_PortraitFrame:
            return RecordName<Config::frame>(param1);
        case Msg::EObject_Title:
            return RecordName<Config::title>(param1);
        default: {
            const std::string word(ThingKind::Of(type).word);
            // Without a word the key would be the bare UI_Name_, so nothing is looked up.
            return word.empty() ? "" : TextOf("UI_Name_" + word);
        }
    }
}

}  // namespace config
