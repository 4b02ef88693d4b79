/*
 * Checks the texts the player reads: which one a key yields in each language, how texts from the
 * server are kept, and how numbers, times, stages, functions and auras are worded. Tests add a few
 * made-up rows to the language tables, choose a language through the stored preference or
 * LanguageType, and compare the finished text. Many rows come from AddTexts, whose texts repeat
 * their own key and placeholders. The result thus shows both which key was looked up and which
 * values were put into it.
 */
#include <gmock/gmock.h>

#include "config/GameConfigManager.h"
#include "config/LanguageManager.h"
#include "config/PlayerSource.h"
#include "config/XPlayerPrefs.h"
#include "config/tables/aura_hunting.pb.h"
#include "config/tables/language_data.pb.h"
#include "config/tables/language_ui.pb.h"
#include "engine/core/Files.h"
#include "proto/Enums.pb.h"
#include "tests/config/support/GameFixture.h"

using config::LanguageManager;
using testing::SizeIs;

namespace {

struct LanguageTest : GameFixture {
    // In English, each key's text is the key's last part with {0} and {1} behind it.
    static void AddTexts(const std::vector<std::string>& keys) {
        // The first three characters are cut off, so keys need a prefix as long as UI_:
        // UI_HeroBook becomes HeroBook({0},{1}). A {1} left in a result means that no second value
        // was given.
        for (auto& key : keys)
            AddRows<Config::language_ui>("records { id: '" + key + "' en: '" + key.substr(3) +
                                         "({0},{1})' }");
    }
    LanguageManager& Language() { return LanguageManager::instance(); }
};

TEST_F(LanguageTest, FindsTheTextOfTheKeyInThePlayersLanguage) {
    AddRows<Config::language_ui>(
        "records { id: 'UI_Day' en: 'd' cn: '天' ja: '日' tw: '日子' kr: '' }");
    config::XPlayerPrefs::instance().SetRecordLanguage(LanguageManager::Elanguage_ja);
    EXPECT_EQ(Language().GetString("UI_Day"), "日");
    // 0 and 9 name no language and fall back to English. 5 is Korean, whose text exists but is
    // empty, so it comes back empty instead of giving way to the default.
    for (auto [language, text] : std::vector<std::pair<int, const char*>>{
             {1, "d"}, {2, "天"}, {3, "日子"}, {5, ""}, {0, "d"}, {9, "d"}}) {
        Language().LanguageType = LanguageManager::TLanguageType(language);
        EXPECT_EQ(Language().GetString("UI_Day", "designed"), text) << language;
    }
}

TEST_F(LanguageTest, TellsMissingTextsFromEmptyOnes) {
    // A text that does not look like a key is returned as it stands, which lets callers pass plain
    // words.
    EXPECT_EQ(Language().GetString("Lv. 5"), "Lv. 5");
    EXPECT_EQ(Language().GetString(""), "");
    EXPECT_EQ(Language().GetString("UI_None", "designed"), "designed");
    // The prefix counts by its case: neither key has a row, yet only the one in small letters is
    // reported as missing.
    EXPECT_FALSE(Language().GetString("UI_None").IsMissing());
    EXPECT_TRUE(Language().GetString("ui_None").IsMissing());
    EXPECT_EQ(Language().GetString("_None", "designed"), "designed");
}

TEST_F(LanguageTest, JoinsWithSpacesWhereWordsArePartedByThem) {
    std::vector<std::string> texts = {"a", "b"};
    Language().LanguageType = LanguageManager::ELanguage_en;
    // A space follows each word, the last one included; Chinese gets none at all.
    EXPECT_EQ(Language().GetStringConcatenate(texts), "a b ");
    Language().LanguageType = LanguageManager::Elanguage_kr;
    EXPECT_EQ(Language().GetStringConcatenate(texts), "a b ");
    Language().LanguageType = LanguageManager::ELanguage_cn;
    EXPECT_EQ(Language().GetStringConcatenateByKey(texts), "ab");
}

TEST_F(LanguageTest, TheMakersChannelIsChineseWhateverIsStored) {
    // English is stored first, so the Chinese below can only come from the channel.
    config::XPlayerPrefs::instance().SetRecordLanguage(LanguageManager::ELanguage_en);
    config::GameConfigManager::instance().Channel = config::GameConfigManager::Tarn;
    EXPECT_EQ(Language().LanguageType, LanguageManager::ELanguage_cn);
}

TEST_F(LanguageTest, ATextFromTheServerOutlivesTheProgram) {
    config::XPlayerPrefs::instance().SetRecordLanguage(LanguageManager::Elanguage_tw);
    EXPECT_EQ(Language().GetString("DYNC_5", "--update--"), "--update--");
    // The texts are ordered by language, with Traditional Chinese third. The second call uses the
    // same key and has to replace the first.
    Language().AddDyncLanguageData("DYNC_5", {"old", "旧", "舊", "古", "헌"});
    Language().AddDyncLanguageData("DYNC_5", {"news", "新闻", "新聞", "ニュース", "소식"});
    EXPECT_EQ(Language().GetString("DYNC_5"), "新聞");
    // After this the text can only come from what was stored on disk.
    Restart();
    EXPECT_EQ(Language().GetString("DYNC_5"), "新聞");
}

TEST_F(LanguageTest, ATextThatCannotBeKeptIsShownAllTheSame) {
    // A plain file under the folder's name keeps the folder from being created, so saving fails
    // while the text in memory stays usable.
    engine::Files::Write(engine::Folders::writable + "/staticdata0_9",
                         "where the folder should be");
    Language().AddDyncLanguageData("DYNC_5", {"news", "", "", "", ""});
    EXPECT_EQ(Language().GetString("DYNC_5"), "news");
    Restart();
    EXPECT_THAT(log, SizeIs(1));
}

TEST_F(LanguageTest, WritesCountsShort) {
    // Counts are shortened from 10000 on, with one decimal below a hundred units and none above.
    // 12345 gives 12.3K, and 99950 is rounded up to 100.0K, while 9999999 is cut to 9999K. 10250
    // shows that a half is rounded up, not to the even digit. From a million million on, the plain
    // digits return.
    for (auto& [number, text] :
         std::vector<std::pair<int64_t, std::string>>{{-12345, "-12345"},
                                                      {9999, "9999"},
                                                      {10000, "10.0K"},
                                                      {12345, "12.3K"},
                                                      {10250, "10.3K"},
                                                      {99950, "100.0K"},
                                                      {99999, "100.0K"},
                                                      {100000, "100K"},
                                                      {9999999, "9999K"},
                                                      {10000000, "10.0M"},
                                                      {99999999, "100.0M"},
                                                      {100000000, "100M"},
                                                      {9999999999, "9999M"},
                                                      {10000000000, "10.0B"},
                                                      {100000000000, "100B"},
                                                      {999999999999, "999B"},
                                                      {1000000000000, "1000000000000"}})
        EXPECT_EQ(Language().FormatNumber(number), text);
}

TEST_F(LanguageTest, WritesSecondsAsClockTexts) {
    AddRows<Config::language_ui>("records { id: 'UI_Day' en: 'd' }");
    // A full day still reads as 24 hours, and days appear one second later: 86401 - 86400 leaves
    // 00:00:01. Negative times count as zero.
    for (auto& [seconds, text] :
         std::vector<std::pair<int32_t, std::string>>{{-1, "00:00:00"},
                                                      {0, "00:00:00"},
                                                      {59, "00:00:59"},
                                                      {3661, "01:01:01"},
                                                      {86400, "24:00:00"},
                                                      {86401, "1d 00:00:01"}})
        EXPECT_EQ(Language().FormatTime(seconds), text);
    // Exactly one day still counts as less than a day; 172800 / 86400 gives the 2 of the next
    // line.
    EXPECT_EQ(Language().FormatGuildTime(86400), "小于1天");
    EXPECT_EQ(Language().FormatGuildTime(172800), "2天前");
}

TEST_F(LanguageTest, NamesStages) {
    AddRows<Config::language_data>("records { id: 'DATA_Map3' en: 'Marsh' }");
    AddTexts({"UI_RegionHard", "UI_LadderGuard1", "UI_LadderGuard2", "UI_LadderGuard3",
              "UI_LadderGuard4"});
    // A stage id holds region, map and stage as 1|01|01. The chapter joins the first two, so 10101
    // gives 1 * 10 + 1 = 11, and 20305 gives chapter 23, stage 5.
    EXPECT_EQ(Language().CopyChapter(10101), 11);
    EXPECT_EQ(Language().StringCopyShort(20305), "23 - 5");
    EXPECT_EQ(Language().StringCopyRegion(20305), "23. Marsh (RegionHard({0},{1}))");
    // The same map 3 in region 4 gets no word for the difficulty, unlike region 2 above.
    EXPECT_EQ(Language().StringCopyRegion(40305), "43. Marsh");
    // The pairs sit on both sides of each border between guards. The text begins with LadderGuard,
    // eleven letters, so the character at index 11 is the guard's number.
    for (auto [guard, digit] : std::vector<std::pair<int, char>>{
             {405, '1'}, {406, '2'}, {605, '2'}, {606, '3'}, {805, '3'}, {806, '4'}})
        EXPECT_EQ(Language().StringLadderGuardName(guard)[11], digit) << guard;
}

TEST_F(LanguageTest, NamesFunctionsWithTheStageThatOpensThem) {
    struct Player : config::PlayerSource {
        std::string StringGameFunctionUnlockCopy(int) const override { return "3-5"; }
    } player;
    config::PlayerSource::SetCurrent(&player);
    AddTexts({"UI_CopyUnlockFunc", "UI_HeroBook"});
    // The function's name is looked up without values and then put into the outer text, which is
    // why its own {0} and {1} are still there.
    EXPECT_EQ(Language().GameFunctionUnlockCopy(Msg::EGameFunction_HeroBook),
              "CopyUnlockFunc(3-5,HeroBook({0},{1}))");
    EXPECT_FALSE(Language().GameFunctionName(Msg::EGameFunction_RandomAward).IsMissing());
    for (int none : {0, 22, 29, 31, 33, 42, -1})
        EXPECT_TRUE(Language().GameFunctionName(Msg::TGameFunction(none)).IsMissing()) << none;
}

TEST_F(LanguageTest, TellsWhatAHuntingAuraWantsAndGives) {
    AddTexts({"UI_HeroAssistStar", "UI_HeroAssistClasses3", "UI_Classes3"});
    AddRows<Config::language_ui>(
        "records { id: 'UI_Property_HP' en: 'HP' } records { id: 'UI_Property_ATK' en: 'ATK' }");
    // The first row has two properties but only one number, so ATK ends in a bare plus. In the
    // second, param 3 becomes part of the key and only num is passed as a value, which leaves {1}
    // in place.
    AddRows<Config::aura_hunting>(
        "records { type: 1 param: 5 num: 3 property_type: 1 property_type: 2 property_num: 2.5 }"
        "records { type: 2 param: 3 num: 2 property_type: 99 }");
    auto table = config::CfgMgr::GetTable<Config::aura_hunting>();
    EXPECT_EQ(Language().StringHeroAssist(&table->records(0)), "HeroAssistStar(3,5)");
    EXPECT_EQ(Language().StringHeroAssistProperty(&table->records(0)), "HP+2.5%  ATK+");
    EXPECT_EQ(Language().StringHeroAssist(&table->records(1)), "HeroAssistClasses3(2,{1})");
    EXPECT_EQ(Language().StringHeroAssistProperty(&table->records(1)), "Classes3(2,{1}) +");
    // No row at all gives an empty text.
    EXPECT_EQ(Language().StringHeroAssist(nullptr), "");
}

}  // namespace
