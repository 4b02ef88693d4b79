/*
 * Checks the shipped tables and the tool that packs them. The first test loads the built-in set
 * within this process; the others start programs through Execute and judge them by exit status and
 * output. Two of these write small faulty tables into a temporary folder and look for the tool's
 * complaints. The last three hand the packed tables to Python scripts, whose output is shown if
 * they fail.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <array>
#include <cstdio>
#include <filesystem>

#include "config/tables/CfgMgr.h"
#include "config/tables/Tables.h"
#include "config/tables/copy.pb.h"
#include "engine/core/Files.h"
#include "tests/Places.h"

using testing::HasSubstr;

namespace {

struct Run {
    // The status as pclose returns it, which on Linux is not the bare exit code: exit 1 arrives as
    // 256. The tests therefore only compare it with 0.
    int result;
    std::string output;
};

// Error output joins the same pipe, so messages are found whichever stream they went to. The pipe
// is read to its end before pclose, because a program with much to say would otherwise be cut off.
Run Execute(const std::string& command) {
    const auto pipe = popen((command + " 2>&1").c_str(), "r");
    std::string output;
    std::array<char, 4096> part;
    while (const auto size = fread(part.data(), 1, part.size(), pipe))
        output.append(part.data(), size);
    return {pclose(pipe), output};
}

TEST(PackedTables, AllLoadFromTheBuiltInSet) {
    // The folders are shared by the whole test program, so they are remembered here and put back
    // at the end.
    const auto builtIn = engine::Folders::builtIn, writable = engine::Folders::writable;
    engine::Folders::builtIn = Places::assets;
    engine::Folders::writable = testing::TempDir() + "no_downloads";
    // Drops tables that earlier tests loaded from elsewhere; the second Unload likewise keeps the
    // shipped ones from reaching later tests.
    config::CfgMgr::Unload();
    EXPECT_GE(config::TableNames().size(), 72u);
    for (const auto& name : config::TableNames())
        EXPECT_GT(config::CfgMgr::GetTableVersion(name), 0) << name;
    EXPECT_EQ(config::CfgMgr::NeedRecordById<Config::copy>(101)->next_id(), 102);
    config::CfgMgr::Unload();
    engine::Folders::builtIn = builtIn;
    engine::Folders::writable = writable;
}

// Faults planted beside the game's own rows, and what the packing tool has to say about them.
struct Planted {
    const char* table;
    const char* rows;
    const char* answer;
};

constexpr Planted KPlanted[] = {
    {"shop_goods", "id|goods\n1|money*1", "shop_goods.planted.txt:2: id: 1 stands here twice"},
    {"monsters", "id|skill_id\n9|77", "monsters.planted.txt:2: skill_id: no skill 77"},
    {"pet", "id|image|prefab\n900|crumb|unicorn", "pet.planted.txt:2: prefab: no figure unicorn"},
    {"guild_monster", "id|prefab\n999|innkeeper", "prefab: no look of the skill of innkeeper"},
    {"equip", "id|image_name\n81|spoon", "image_name: no picture Atlas_Equip/spoon"},
    {"title", "id|name\n99|DATA_Nobody",
     "title.planted.txt:2: name: no language table has DATA_No"},
    {"gift_code_award", "id|award\n9|equip:999*1",
     "gift_code_award.planted.txt:2: award: no equip"},
    {"suit", "id|property_type|property_num\n9|1 2|1", "property_num: is not as long as"},
    {"copy", "id|map_id|boss_id\n150|9001|0", "copy.planted.txt:2: boss_id: has no boss"},
    {"map", "id|next_id|boss_next_id\n9001|101|110", "a wave point has two neighbours"},
    {"guide_text", "id|next_id\n9|10\n10|9",
     "guide_text.planted.txt:2: next_id: the talk never ends"},
    {"language_ui", "id|en\nUI_Half|Half", "language_ui.planted.txt:2: kr: has no text"},
    {"language_error", "id|en|cn|tw|ja|kr\nUI_X|a|a|a|a|a",
     "language_error.planted.txt:2: id: begins with ERR_"},
    {"iap", "id|product_type|product_param\ncom.fund|6|1",
     "iap.planted.txt:2: product_param: no steps of type 1"},
    {"login_award", "id|award\n109|money*1", "login_award.planted.txt:2: id: the days of a list"},
    {"event_copy", "id|type|rank|boss_id|map_id\n999|1|99|6110|5001",
     "event_copy.planted.txt:2: map_id: names no place with a point"},
    {"language_data", "id|en|cn|tw|ja|kr\nDATA_X|{0} a|{0}|{0}|{1}|{0}",
     "language_data.planted.txt:2: ja: has other places for values than en"},
};

TEST(PackedTables, ThePackingToolFindsPlantedFaults) {
    const auto folder = testing::TempDir() + "planted";
    // Clears what an earlier run left, or an old out/copy could make the check for missing output
    // fail.
    std::filesystem::remove_all(folder);
    // All faults go into one run, so the tool passes only if it carries on after the first and
    // reports each of them.
    for (const auto& [table, rows, answer] : KPlanted)
        engine::Files::Write(folder + "/" + table + ".planted.txt", rows);
    // The planted folder follows the game's own rows, so its files add to those tables: the second
    // shop_goods row with id 1 clashes with a shipped one.
    const auto run = Execute(Places::packTables + " pack 1 " + folder + "/out " +
                             Places::tableRows + " " + folder);
    EXPECT_NE(run.result, 0);
    // One faulty table is enough to hold back the packed output.
    EXPECT_FALSE(engine::Files::Exists(folder + "/out/copy"));
    for (const auto& planted : KPlanted) EXPECT_THAT(run.output, HasSubstr(planted.answer));
}

TEST(PackedTables, ThePackingToolNamesCellsThatDontFit) {
    const auto folder = testing::TempDir() + "unreadable";
    std::filesystem::remove_all(folder);
    engine::Files::Write(folder + "/tables/heroes.txt", "id|star|wings\n1|many|2\n1|2");
    engine::Files::Write(folder + "/tables/frame.txt", "id|quality\n99999999999|1");
    engine::Files::Write(folder + "/tables/heros.txt", "id\n1");
    const auto run = Execute(Places::packTables + " pack 1 " + folder + "/out " + folder);
    EXPECT_NE(run.result, 0);
    EXPECT_THAT(run.output, HasSubstr("heroes.txt:3: 2 cells under 3 columns"));
    EXPECT_THAT(run.output, HasSubstr("frame.txt:2: id: \"99999999999\" is no 32-bit number"));
    EXPECT_THAT(run.output, HasSubstr("heros.txt: there is no table of this name"));
}

// Somebody who never pays plays the whole campaign; the script tells what breaks the plan.
TEST(PackedTables, TheBalanceHolds) {
    // The -B keeps Python from writing its bytecode cache into the source folder.
    const auto run = Execute("python3 -B " + Places::source + "/content/tables/play.py " +
                             Places::packTables + " " + Places::assets + "/Config");
    EXPECT_EQ(run.result, 0) << run.output;
}

TEST(PackedTables, TextsSayWhatTheTablesDoInEachLanguage) {
    const auto run = Execute("python3 -B " + Places::source + "/content/tables/compare_texts.py " +
                             Places::packTables + " " + Places::assets + "/Config");
    EXPECT_EQ(run.result, 0) << run.output;
}

TEST(PackedTables, BossesAreAsStrongAsTheirCardsSayAndDuelsEnd) {
    // This script needs the fight program as well, and expects it before the packing tool.
    const auto run =
        Execute("python3 -B " + Places::source + "/content/tables/real_fights.py " + Places::fight +
                " " + Places::packTables + " " + Places::assets + "/Config 104 210 418");
    EXPECT_EQ(run.result, 0) << run.output;
}

}  // namespace
