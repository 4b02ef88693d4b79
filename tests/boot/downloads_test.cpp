/*
 * Checks that newer tables, scripts and patches are fetched at login, take effect at once and
 * aren't fetched again without need. The fixture puts newer files into the server's download
 * folder before the login. The tests then compare the requests heard by the server with the
 * versions and values the game uses, also after failed downloads and a lost connection. The last
 * test fetches stored battles over the same folder.
 */
#include <gmock/gmock.h>

#include "battle/BattleRecords.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/TableKey.h"
#include "config/tables/Xxtea.h"
#include "config/tables/aura.pb.h"
#include "config/tables/title.pb.h"
#include "engine/core/Files.h"
#include "engine/core/Scenes.h"
#include "resources/HotPatch.h"
#include "tests/boot/support/LoginTest.h"

using namespace engine;
using config::CfgMgr;
using config::LuaFunc;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

// Takes the place of the real patch loader and joins all it is given, so a patch that was loaded
// twice would show as "patchpatch".
struct Runtime : resources::HotPatch {
    void Load(std::string_view patch) override { loaded += patch; }
    std::string loaded;
};

// The server has a newer file of each kind.
struct DownloadsTest : LoginTest {
    DownloadsTest() {
        resources::HotPatch::SetCurrent(&runtime);
        OfferTable<Config::aura>();
        OfferTable<Config::title>();
        auto script = Files::Read(Folders::builtIn + "/xshare.luac").value();
        // The line is added at the end, so that it overrides the value the script sets before it.
        Offer(LuaFunc::KLuaCFileName, script + "\nKMaxFriendNum = 77\n");
        Offer("tavern.patch.bytes", "patch");
    }
    // The tables are shared by the whole process; without this the next test would start with the
    // newer ones.
    ~DownloadsTest() { CfgMgr::Unload(); }
    void Offer(const std::string& name, const std::string& bytes) {
        Files::Write(Folders::writable + "/../server/downloads/" + name, bytes);
    }
    template <class Table>
    void OfferTable() {
        // Works on a copy, so the table in use keeps its version. The offered file is one version
        // ahead and enciphered with the key for tables.
        Table table = *CfgMgr::GetTable<Table>();
        table.set_version(table.version() + 1);
        Offer(Table::descriptor()->name() + ".bytes",
              XxteaEncipher(table.SerializeAsString(), KTableKey));
    }
    // What was asked for between the check of the tables and the player's login.
    std::string Fetched() {
        auto all = Heard();
        // Looks from the end, so it is the latest login that counts. 12 is the length of
        // "TableCheckR " with its space.
        auto from = all.rfind("TableCheckR ") + 12;
        return all.substr(from, all.find(" PlayerLoginR", from) - from);
    }
    Runtime runtime;
};

}  // namespace

TEST_F(DownloadsTest, AreFetchedInTheirOrderAndUsedAtOnce) {
    LogIn();
    EXPECT_EQ(Fetched(), "aura.bytes title.bytes xshare.luac tavern.patch.bytes");
    EXPECT_EQ(CfgMgr::GetTableVersion("aura"), 2);
    EXPECT_EQ(LuaFunc::instance().KMaxFriendNum, 77);
    EXPECT_EQ(runtime.loaded, "patch");

    // Forgets the first login, so that the search below sees only what the reconnect asked for.
    // All files are up to date by then, and none may be fetched.
    heard.clear();
    server->troubles.Add("cut Ping");
    WaitUntil("the loss", [&] { return !IsPlaying(); });
    AnswerUntilPlaying();
    EXPECT_EQ(Scenes::ActiveName(), "LanternWood");
    EXPECT_EQ(Heard().find(".bytes"), std::string::npos) << Heard();
}

// Whatever came before stays; the next login fetches the rest.
TEST_F(DownloadsTest, OneThatFailsIsToldAndFetchedAnew) {
    for (auto trouble : {"missing title.bytes", "damage title.bytes", "damage xshare.luac",
                         "damage tavern.patch.bytes"}) {
        server->troubles.Add(trouble);
    }
    EnterLoginScene();
    AnswerUntilPlaying();
    EXPECT_EQ(dialogs, std::vector<std::string>(4, "DialogPromptUI"));
    EXPECT_TRUE(server->troubles.IsEmpty());
    EXPECT_EQ(Fetched(), "tavern.patch.bytes");
    EXPECT_EQ(CfgMgr::GetTableVersion("title"), 2);
    EXPECT_EQ(LuaFunc::instance().KMaxFriendNum, 77);
    EXPECT_EQ(runtime.loaded, "patch");
    EXPECT_THAT(log.Take(), ElementsAre(HasSubstr("title.bytes: HTTP 404"),
                                        HasSubstr("table title: the file is cut"),
                                        HasSubstr("xshare.luac: the download is not signed"),
                                        HasSubstr("patch.bytes: the download is not signed")));
}

TEST_F(DownloadsTest, AReconnectFetchesNothingButReturnsToTheLoginScene) {
    LogIn();
    // The first login brought version 2, so this offers version 3 while the player is in the game.
    OfferTable<Config::aura>();
    heard.clear();
    server->troubles.Add("cut Ping");
    WaitUntil("the loss", [&] { return !IsPlaying(); });
    AnswerUntilPlaying();
    // Position 0 means that the new connection begins with the whole login, from the version check
    // on.
    EXPECT_EQ(Heard().find("VersionCheckR DeviceLoginNewR TableCheckR ResourceUpdate"), 0u)
        << Heard();
    EXPECT_EQ(Fetched(), "aura.bytes");
}

TEST_F(LoginTest, StoredBattlesComeAsTheyAreOrNotAtAll) {
    LogIn();
    // Only battle 7 has a file. The request for 8 must still call back, with no success and no
    // bytes.
    Files::Write(Folders::writable + "/../server/downloads/battle_records/7.br", "fight");
    std::string records;
    for (int64_t id : {7, 8})
        battle::BattleRecords::GetBattleRecordByHttps(
            id, {&engine.Root(), [&](bool success, int64_t battle, std::string_view bytes) {
                     records += std::to_string(battle) + (success ? " yes " : " no ") +
                                std::string(bytes) + ";";
                 }});
    // Both answers end with a semicolon, so two of them mean that all is there. The limit of 2000
    // steps keeps a lost answer from hanging the test.
    for (int i = 0; i < 2000 && std::ranges::count(records, ';') < 2; ++i) {
        Step();
        ::usleep(500);
    }
    // The answers may come in either order, so each is looked for by itself.
    EXPECT_THAT(records, testing::AllOf(HasSubstr("7 yes fight;"), HasSubstr("8 no ;")));
}
