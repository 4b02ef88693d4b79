/*
 * Checks the texts that MessageExtend makes from config records for skills, talents, quests, packs
 * and things. Each test adds the table rows it needs, builds a record from protobuf text and
 * compares the whole result. Tokens that cannot be filled stay in the text, while names that
 * cannot be found mostly become empty.
 */
#include <gtest/gtest.h>

#include "config/LanguageManager.h"
#include "config/MessageExtend.h"
#include "config/tables/achievement.pb.h"
#include "config/tables/buff_new.pb.h"
#include "config/tables/crystal.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/iap.pb.h"
#include "config/tables/language_data.pb.h"
#include "config/tables/language_ui.pb.h"
#include "config/tables/pet_skill.pb.h"
#include "config/tables/rookie_quest.pb.h"
#include "config/tables/skill.pb.h"
#include "config/tables/talent.pb.h"
#include "config/tables/trail_buff.pb.h"
#include "proto/Enums.pb.h"
#include "tests/config/support/GameFixture.h"

using config::MessageExtend;

namespace {

// Appears in the texts as FF7F00: half of 255 is 127.5 and is cut to 127, which is 7F.
const engine::Color KOrange{1, 0.5f, 0, 1};

struct DescriptionTest : GameFixture {
    // The manager is one for all tests and a test below switches it to English, so each test
    // starts by resetting it.
    DescriptionTest() { config::LanguageManager::instance().LanguageType = {}; }

    // Fields are given in protobuf text format. A misspelt field fails the test here, but the
    // record is still returned with what was read.
    template <class Record>
    static Record Made(const std::string& fields) {
        Record record;
        EXPECT_TRUE(google::protobuf::TextFormat::ParseFromString(fields, &record));
        return record;
    }
    // A description without an underscore is its own template.
    static std::string Plain(std::string text) {
        // Turns the colour tags into brackets, so "<color=#FF7F00>150</color>" reads "[150]". Only
        // this one colour is replaced: a figure in another colour would show its tag and fail the
        // comparison. The loop ends because a bracket never forms a new tag.
        for (std::string tag : {"<color=#FF7F00>", "</color>"})
            for (size_t at; (at = text.find(tag)) != text.npos;)
                text.replace(at, tag.size(), tag[1] == '/' ? "]" : "[");
        return text;
    }
};

// An effect of type 1 shows the skill's own effect_param1. For type 3 that number is the id of a
// buff, and the figures come from the buff's row.
TEST_F(DescriptionTest, SkillsTakeTheirFiguresFromRecordsAndBuffs) {
    AddRows<Config::buff_new>(
        "records { id: 7 effect_param1: 20 effect_param2: 3 duration: 2.5 max_stack: 4 }");
    auto skill = [](const std::string& fields) {
        return Plain(MessageExtend::GetSkillDesc(Made<Config::skill::Record>(fields), KOrange));
    };
    EXPECT_EQ(skill("desc: 'no tokens'"), "no tokens");
    // Both <ep1> are filled, and <ep10> must not be taken for <ep1> with a 0 behind it.
    EXPECT_EQ(skill("desc: '<ep1> <ep1> <ep10> <rp> <tn>' range: 6 target_number: 2 "
                    "effect_type: 1 effect_param1: 150"),
              "[150] [150] <ep10> [6] [2]");
    // The first effect points to buff 7 and takes 20, 3, 2.5 and 4 from it; the 40 is the skill's
    // own. The second points to buff 8, which has no row, so its tokens stay.
    EXPECT_EQ(skill("desc: '<ep1> <ex1> <bt1> <bs1> <ec1> <ep2> <bt2>' effect_type: 3 "
                    "effect_type: 3 effect_param1: 7 effect_param1: 8 effect_chance: 40"),
              "[20] [3] [2.5] [4] [40] <ep2> <bt2>");
    // With desc_param the numbered places are filled and <ep1> is left. The list has one entry, so
    // {1} becomes 0.
    EXPECT_EQ(skill("level: 3 desc: '{0} {1} <ep1>' desc_param: 5 effect_type: 1"), "5 0 <ep1>");
    EXPECT_EQ(skill("desc: '<ep1> <rp>' effect_type: 1"), "[0] [0]");  // lists that are too short
}

// Buff 7 grows by 0.25 a level here, which only the pet skill at level 4 makes visible.
TEST_F(DescriptionTest, TalentsPetSkillsAndTrialBuffsHaveRulesOfTheirOwn) {
    AddRows<Config::buff_new>("records { id: 7 effect_param1: 10 effect_levelup: 0.25 }");
    // An effect of type 13 with the parameter 2 is shown as 3; the other figures are taken over as
    // they stand.
    EXPECT_EQ(Plain(MessageExtend::GetTalentDesc(
                  Made<Config::talent::Record>(
                      "desc: '<tp> <ec> <lt> <ep1> <etn1>' trigger_param: 1 trigger_change: 30 "
                      "limit_times: 2 effect_type: 13 effect_param1: 2 effect_target_num: 5"),
                  KOrange)),
              "[1] [30] [2] [3] [5]");
    auto petSkill = Made<Config::pet_skill::Record>(
        "desc: '<ep1> <ep2> <ep3>' effect_type: 1 effect_type: 1 effect_type: 3 "
        "effect_levelup: 1.5 effect_levelup: 0.125 effect_levelup: 0 "
        "effect_param1: 10 effect_param1: 0 effect_param1: 7");
    // Each figure is base plus level times growth: 10 + 4 * 1.5 = 16 and 0 + 4 * 0.125 = .5,
    // without a leading zero. The third effect is of type 3, so base and growth come from buff 7:
    // 10 + 4 * 0.25 = 11.
    EXPECT_EQ(Plain(MessageExtend::GetPetSkillDesc(petSkill, 4, KOrange)), "[16] [.5] [11]");
    auto buff = [](const std::string& fields) {
        return Plain(MessageExtend::GetBuffDesc(Made<Config::trail_buff::Record>(fields), KOrange));
    };
    // No effect_param1 is given, so <ep> stays, while <ex> shows effect_param2.
    EXPECT_EQ(buff("desc: '<tn> <ep> <ex>' target_num: 3 effect_type: 1 effect_param2: 15"),
              "[3] <ep> [15]");
    // In these records it is type 9 that points to a buff: 7 gives its 10, and 99 in the next
    // check has no row and leaves the token.
    EXPECT_EQ(buff("desc: '<ep>' effect_type: 9 effect_param1: 7"), "[10]");
    EXPECT_EQ(buff("desc: '<ep>' effect_type: 9 effect_param1: 99"), "<ep>");
}

TEST_F(DescriptionTest, QuestsAndPacksNameTheirGoals) {
    AddRows<Config::heroes>("records { id: 105 star: 3 }");
    AddRows<Config::language_data>("records { id: 'DATA_Map4' en: 'Marsh' }");
    AddRows<Config::language_ui>(
        "records { id: 'UI_Quality3' en: 'blue' } records { id: 'UI_RankNum' en: 'No. {0}' }"
        "records { id: 'UI_LimitPackCopy' en: 'Stage {0}' }"
        "records { id: 'UI_LevelShort' en: 'Lv {0}' }"
        "records { id: 'UI_LimitPackCustoms' en: 'pack' }"
        "records { id: 'UI_LimitPackDungeonMini' en: 'small pack' }");
    // The type decides what req_num means. For type 2 it leads to a hero: 5 finds the row 105 with
    // 3 stars, 6 finds none and gives 0. Type 3 names a map, type 4 turns param 3 into the word
    // for that quality, and type 14 splits 305 into 3 and 5. A {1} stays where the type has no
    // second figure, and type 6 gives no text at all.
    for (auto& [fields, text] :
         std::vector<std::pair<std::string, std::string>>{{"type: 1 req_num: 5", "5/{1}"},
                                                          {"type: 2 req_num: 5", "3/{1}"},
                                                          {"type: 2 req_num: 6", "0/{1}"},
                                                          {"type: 3 req_num: 4", "Marsh/{1}"},
                                                          {"type: 4 req_num: 2 param: 3", "2/blue"},
                                                          {"type: 9 req_num: 2 param: 3", "2/3"},
                                                          {"type: 14 req_num: 305", "3-5/{1}"},
                                                          {"type: 6 req_num: 1", ""}})
        EXPECT_EQ(MessageExtend::GetAchievementDesc(
                      Made<Config::achievement::Record>("desc: '{0}/{1}' " + fields)),
                  text);
    // Types 9 and 14 shorten to thousands with one decimal: 12345 becomes 12.3K and 10001 becomes
    // 10.0K. Type 1 shows the same 12345 in full.
    for (auto& [fields, text] : std::vector<std::pair<std::string, std::string>>{
             {"quest_type: 7 require_times: 2 param: 3", "2/3"},
             {"quest_type: 8 require_times: 10301", "12/{1}"},
             {"quest_type: 9 require_times: 10001", "10.0K/{1}"},
             {"quest_type: 14 require_times: 12345", "12.3K/{1}"},
             {"quest_type: 1 require_times: 12345", "12345/{1}"}})
        EXPECT_EQ(MessageExtend::GetRookieQuestDesc(
                      Made<Config::rookie_quest::Record>("desc: '{0}/{1}' " + fields)),
                  text);
    // Stays set after this test; the constructor of the fixture resets it for the next one.
    config::LanguageManager::instance().LanguageType = config::LanguageManager::ELanguage_en;
    // The blanks at the ends belong to the results, so they have to match, too.
    for (auto& [fields, text] : std::vector<std::pair<std::string, std::string>>{
             {"activate_type: 2 activate_param: 205 activate_req_vip: 1", "Stage 25 pack "},
             {"activate_type: 4 activate_param: 9", "No. 9 small pack "},
             {"activate_type: 3 activate_param: 9", "Lv 9  "},
             {"activate_type: 1", ""}})
        EXPECT_EQ(MessageExtend::GetIapName(Made<Config::iap::Record>(fields)), text);
}

TEST_F(DescriptionTest, EveryKindOfThingHasAName) {
    AddRows<Config::heroes>("records { id: 5 name: 'Willa' star: 4 }");
    AddRows<Config::language_ui>(
        "records { id: 'UI_Name_LoopQuest2Money' en: 'seals' } records { id: 'UI_None' en: 'any' }"
        "records { id: 'UI_Name_Vrmb' en: 'diamonds' }"
        "records { id: 'UI_FragmentCampName' en: '{0} {1}' }"
        "records { id: 'UI_CampType2' en: 'fire' }"
        "records { id: 'UI_FragmentHeroName' en: '{0} {1}' }");
    // What the three parameters mean depends on the type, and those a type does not use are 0.
    struct Case {
        Msg::TObjectType type;
        int param1, param2, param3;
        std::string name;
    };
    // A hero is found by param1. For a fragment param1 decides how param2 is read: with 2 it is a
    // camp, where 0 means any, and with 4 it is the id of a hero. A hero without a row, a skill
    // book and an unknown type give an empty name.
    for (auto& [type, param1, param2, param3, name] :
         std::vector<Case>{{Msg::EObject_VRmb, 0, 0, 0, "diamonds"},
                           {Msg::EObject_LoopQuest2Money, 0, 0, 0, "seals"},
                           {Msg::EObject_Hero, 5, 0, 0, "Willa"},
                           {Msg::EObject_Hero, 6, 0, 0, ""},
                           {Msg::EObject_Fragment, 2, 2, 5, "5 fire"},
                           {Msg::EObject_Fragment, 2, 0, 5, "5 any"},
                           {Msg::EObject_Fragment, 4, 5, 0, "4 Willa"},
                           {Msg::EObject_Fragment, 4, 6, 0, ""},
                           {Msg::EObject_SkillBook, 0, 0, 0, ""},
                           {Msg::TObjectType(99), 0, 0, 0, ""}})
        EXPECT_EQ(MessageExtend::GetObjectName(type, param1, param2, param3), name) << type;
    // The stars follow the name as a Roman numeral.
    EXPECT_EQ(MessageExtend::GetCrystalName(Made<Config::crystal::Record>("name: 'Ruby' star: 4")),
              "Ruby IV");
}

}  // namespace
