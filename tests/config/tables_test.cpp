/*
 * Covers how config tables are read from the built-in folder, overridden by downloaded files and
 * looked up by id. The tests run on folders of their own, in which heroes has two records and the
 * other tables are empty files. Tables stay in memory once read, so a test calls Unload where it
 * wants the files to be read again; SaveTable changes both the memory and the file.
 */
#include "config/tables/Tables.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>

#include "config/tables/CfgMgr.h"
#include "config/tables/TableKey.h"
#include "config/tables/Xxtea.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/language_dync.pb.h"
#include "engine/core/Files.h"

using config::CfgMgr;
using engine::Files;
using engine::Folders;
using testing::HasSubstr;
using testing::ThrowsMessage;

namespace {

// A heroes table file with one star for each id.
std::string HeroesFile(int version, const std::vector<std::pair<int, int>>& starOfId) {
    Config::heroes table;
    table.set_version(version);
    // The pairs keep their order and may repeat an id, which a map wouldn't allow.
    for (const auto& [id, star] : starOfId) {
        auto& hero = *table.add_records();
        hero.set_id(id);
        hero.set_star(star);
    }
    return XxteaEncipher(table.SerializeAsString(), KTableKey);
}

int StarOf(int id) {
    return CfgMgr::NeedRecordById<Config::heroes>(id)->star();
}

class Tables : public testing::Test {
 protected:
    std::string _root = testing::TempDir() + "tables_test";
    std::string _cached = _root + "/writable/staticdata0_9/heroes";

    void SetUp() override {
        std::filesystem::remove_all(_root);
        _builtIn = Folders::builtIn;
        _writable = Folders::writable;
        Folders::builtIn = _root + "/builtIn";
        Folders::writable = _root + "/writable";
        // An empty file reads as a table of version 0; skill is asked for that below.
        for (const auto& name : config::TableNames())
            Files::Write(Folders::builtIn + "/Config/" + name, "");
        Files::Write(Folders::builtIn + "/Config/heroes", HeroesFile(5, {{1, 3}, {2, 4}}));
        // Tables read by an earlier test would otherwise answer in place of these files.
        CfgMgr::Unload();
    }

    void TearDown() override {
        CfgMgr::Unload();
        Folders::builtIn = _builtIn;
        Folders::writable = _writable;
    }

 private:
    std::string _builtIn, _writable;
};

TEST_F(Tables, ADownloadedFileWinsWhateverItsVersion) {
    EXPECT_EQ(CfgMgr::GetTableVersion("heroes"), 5);
    CfgMgr::SaveTable("heroes", HeroesFile(2, {{1, 9}}));
    // Without this the 2 could come from memory; now it must come from the saved file, which wins
    // though the built-in one has 5.
    CfgMgr::Unload();
    EXPECT_EQ(CfgMgr::GetTableVersion("heroes"), 2);
    EXPECT_EQ(StarOf(1), 9);
    EXPECT_EQ(CfgMgr::GetTableVersion("skill"), 0);
}

TEST_F(Tables, AReplacedTableAnswersAtOnceAndOldRecordsLiveOn) {
    // Keeps the replaced table's record alive, so it still says 3 after the swap.
    const auto old = CfgMgr::GetRecordById<Config::heroes>(1);
    CfgMgr::SaveTable("heroes", HeroesFile(6, {{1, 7}, {2, 8}}));
    EXPECT_EQ(StarOf(1), 7);
    EXPECT_EQ(old->star(), 3);
}

TEST_F(Tables, ADamagedDownloadChangesNothing) {
    const auto good = HeroesFile(6, {{1, 7}});
    const auto foreign = XxteaEncipher("whatever", "another key");
    // This one has the right key, so only the parsing can refuse it.
    const auto noTable = XxteaEncipher("\x0a\x7fshort", KTableKey);
    for (const auto& bad : {std::string(), good.substr(0, good.size() - 4), foreign, noTable})
        EXPECT_THAT([&] { CfgMgr::SaveTable("heroes", bad); },
                    ThrowsMessage<engine::Error>(HasSubstr("table heroes")));
    EXPECT_EQ(StarOf(1), 3);
    EXPECT_FALSE(Files::Exists(_cached));
}

TEST_F(Tables, ADownloadThatCantBeWrittenServesUntilTheEnd) {
    // A file in the folder's place makes the write fail, but the new table serves from memory all
    // the same.
    Files::Write(Folders::writable + "/staticdata0_9", "a file where the folder should be");
    EXPECT_THROW(CfgMgr::SaveTable("heroes", HeroesFile(6, {{1, 7}})), engine::Error);
    EXPECT_EQ(StarOf(1), 7);
}

TEST_F(Tables, ADamagedCachedFileIsSetAsideAtStart) {
    for (const auto bad : {"cut", ""}) {
        // Written anew in each round, since the lookup takes the bad file away.
        Files::Write(_cached, bad);
        CfgMgr::Unload();
        EXPECT_EQ(StarOf(1), 3);
        EXPECT_FALSE(Files::Exists(_cached));
    }
}

TEST_F(Tables, OnlyTheNamesOfTablesBecomePaths) {
    for (const std::string name : {"../heroes", "Heroes", "", "heroes.bad"}) {
        // Only an exact table name passes; another case, a path or an added ending gets the same
        // error.
        EXPECT_THAT([&] { CfgMgr::SaveTable(name, HeroesFile(1, {})); },
                    ThrowsMessage<engine::Error>("no static config table:" + name));
        EXPECT_THROW(CfgMgr::SaveTableEncrypt(name, ""), engine::Error);
    }
}

TEST_F(Tables, AMissingRecordIsEmptyOrAnErrorAndALaterOneWins) {
    // Id 0 is an id like the others, and of the two records with id 3 the later one, with star 2,
    // is found.
    CfgMgr::SaveTable("heroes", HeroesFile(1, {{0, 1}, {3, 1}, {3, 2}}));
    EXPECT_EQ(StarOf(0), 1);
    EXPECT_EQ(StarOf(3), 2);
    const auto missing = CfgMgr::GetRecordById<Config::heroes>(4);
    EXPECT_FALSE(missing);
    // The empty reference still knows its table and id, so that using it can tell what was
    // missing.
    EXPECT_THAT([&] { missing->star(); },
                ThrowsMessage<engine::Error>("table heroes has no record 4"));
    EXPECT_THROW(CfgMgr::NeedRecordById<Config::heroes>(4), engine::Error);
    // A reference that no lookup has made throws as well.
    EXPECT_THROW(config::RecordRef<Config::heroes_Record>()->star(), engine::Error);
}

TEST_F(Tables, DynamicTextsAreFoundOnceAddedAndSurviveARestart) {
    EXPECT_FALSE(CfgMgr::GetRecordById<Config::language_dync>("DYNC_a"));
    const auto texts = CfgMgr::ChangeTable<Config::language_dync>();
    auto& text = *texts->add_records();
    text.set_id("DYNC_a");
    text.set_en("Hello");
    // Takes plain bytes, where SaveTable expects them enciphered.
    CfgMgr::SaveTableEncrypt("language_dync", texts->SerializeAsString());
    EXPECT_EQ(CfgMgr::GetRecordById<Config::language_dync>("DYNC_a")->en(), "Hello");
    EXPECT_FALSE(CfgMgr::GetRecordById<Config::language_dync>("dync_a"));
    CfgMgr::Unload();
    EXPECT_EQ(CfgMgr::GetRecordById<Config::language_dync>("DYNC_a")->en(), "Hello");
}

}  // namespace
