/*
 * Checks how the game takes its constants and formulas from a Lua script, from reading single
 * globals up to swapping the whole script for a signed download. The fixture installs a fresh key
 * and writes a tiny built-in xshare.luac, which takes effect once a test calls Reload. Tests then
 * run a small script of their own beside it through Run, or send a replacement through Download,
 * and compare the fields of LuaFunc with the files on disk. Failures show either as lines in log
 * or as engine::Error, and which of the two is expected is part of each test.
 */
#include <gmock/gmock.h>

#include "config/GameConfigManager.h"
#include "config/LuaBridge.h"
#include "config/LuaFunc.h"
#include "config/SignedDownload.h"
#include "engine/core/Digest.h"
#include "engine/core/Files.h"
#include "engine/core/Signature.h"
#include "proto/Records.pb.h"
#include "tests/config/support/GameFixture.h"

using config::LuaBridge;
using config::LuaFunc;
using engine::Folders;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

struct FormulaTest : GameFixture {
    // Its 40 differs from the 50 and 99 of the downloads, so the constant alone tells which script
    // is in use.
    static constexpr auto KBuiltIn = "KMaxFriendNum = 40 function get_ladder_guard() return 1 end";

    FormulaTest() {
        keys = engine::Signature::MakeKeys();
        config::GameConfigManager::instance().DownloadKey = keys.open;
        engine::Files::Write(Folders::builtIn + "/xshare.luac", KBuiltIn);
    }

    // Runs a script of its own beside the game's.
    void Run(const std::string& script) {
        // Each call overwrites the same file, but the globals of earlier runs stay in the Lua
        // state. A script that changes something lasting, such as the metatable of _G, needs
        // another run to undo it.
        engine::Files::Write(Folders::builtIn + "/test.lua", script);
        bridge.Load("test.lua");
    }
    void Download(const std::string& script) {
        // The file name is signed along with the text. A signature over the text alone is refused,
        // as OnlyTheBuildsKeyMaySendScripts checks.
        auto content = config::SignedContent("xshare.luac", script);
        LuaFunc::instance().SaveAndReloadLua(script, engine::Signature::Sign(content, keys.secret));
    }

    engine::Signature::Keys keys;
    LuaBridge& bridge = LuaBridge::instance();
    LuaFunc& functions = LuaFunc::instance();
};

TEST_F(FormulaTest, ValuesOfTheScriptBecomeNumbersByCuttingOff) {
    Run("a = 2.9 b = -2.9 c = '12' d = {} e = 1e300 f = -1e300 g = 0/0 s = 'text' "
        "list = {10, 20.7, nil, 40} pairs_ = {[3] = 5} long = {} for i = 1, 150 do long[i] = i "
        "end");
    EXPECT_EQ(bridge.GetIntValue("a"), 2);
    EXPECT_EQ(bridge.GetIntValue("b"), -2);
    EXPECT_EQ(bridge.GetIntValue("c"), 12);
    EXPECT_EQ(bridge.GetIntValue("d"), 0);
    EXPECT_EQ(bridge.GetIntValue("e"), 2147483647);
    // The lowest int is written as a difference because 2147483648 does not fit an int and could
    // not simply be negated.
    EXPECT_EQ(bridge.GetIntValue("f"), -2147483647 - 1);
    EXPECT_EQ(bridge.GetIntValue("g"), 0);
    EXPECT_EQ(bridge.GetStringValue("s"), "text");
    // The nil in third place ends the list, so the 40 behind it is not reached, and 20.7 is cut to
    // 20.
    EXPECT_THAT(bridge.GetIntArray("list"), ElementsAre(10, 20));
    EXPECT_THAT(bridge.GetDoubleDict("pairs_"), ElementsAre(std::pair(3.0, 5.0)));
    // Checked before the long list is read, so the single line expected below can only come from
    // cutting its 150 entries to 100.
    EXPECT_THAT(log, IsEmpty());
    EXPECT_THAT(bridge.GetIntArray("long"), SizeIs(100));
    EXPECT_THAT(log, ElementsAre(HasSubstr("long")));
}

TEST_F(FormulaTest, WhatIsMissingOrFailsIsOneLineAndTheGameGoesOn) {
    // The addition in deep keeps it from being a tail call, so each level holds its stack frame
    // until Lua runs out of them. number is there to be misused, once as a function and once as a
    // list.
    Run("function fails() error('no luck') end function deep() return 1 + deep() end "
        "function twice(x) return x * 2 end function list() return {1, 2} end number = 5");
    EXPECT_EQ(bridge.ExecFuncRetInt("fails", {}), 0);
    EXPECT_EQ(bridge.ExecFuncRetInt("deep", {}), 0);
    EXPECT_EQ(bridge.ExecFuncRetInt("number", {}), 0);
    EXPECT_THAT(bridge.GetIntArray("number"), IsEmpty());
    EXPECT_THAT(log, ElementsAre(HasSubstr("no luck"), HasSubstr("stack overflow"),
                                 HasSubstr("number"), HasSubstr("number")));
    log.clear();
    // With this metatable the mere lookup of an unknown global raises an error, before anything
    // could be called.
    Run("setmetatable(_G, {__index = function(_, name) error('no ' .. name) end})");
    EXPECT_EQ(bridge.GetIntValue("nothing"), 0);
    EXPECT_EQ(bridge.ExecFuncRetInt("nothing", {}), 0);
    EXPECT_THAT(log, SizeIs(2));
    Run("setmetatable(_G, nil)");
    // If each lookup left a value on Lua's stack, a thousand would pile up here and the calls
    // below would have to work on top of them.
    for (int i = 0; i < 1000; ++i) bridge.GetIntValue("nothing");  // leaves nothing behind
    EXPECT_EQ(bridge.ExecFuncRetDouble("twice", {1.25}), 2.5);
    EXPECT_THAT(bridge.ExecFuncRetIntArray("list", {}), ElementsAre(1, 2));
}

TEST_F(FormulaTest, ScriptsReachOtherScriptsAndNothingElse) {
    engine::Files::Write(Folders::builtIn + "/part.lua", "part = 1 return 5");
    engine::Files::Write(Folders::cache + "/part.lua", "part = 2 return 6");
    Run("a = dofile('part.lua') b = loadfile('part.lua')() c = require('part')");
    EXPECT_EQ(bridge.GetIntValue("part"), 2);
    // The cached copy returns 6 and the built-in one 5, so only three reads of the cached copy add
    // up to 18.
    EXPECT_EQ(bridge.GetIntValue("a") + bridge.GetIntValue("b") + bridge.GetIntValue("c"), 18);
    for (auto attempt :
         {"dofile('../writable/settings')", "dofile('/etc/passwd')", "require('os_tools')",
          "io.open('/etc/passwd')", "io.popen('id')", "os.execute('id')", "os.exit()",
          "for l in io.lines('/etc/passwd') do end", "package.loadlib('libc.so.6', 'system')"})
        EXPECT_THROW(Run(attempt), engine::Error) << attempt;
    // loadfile reports a failure by returning nil instead of raising an error, so the script turns
    // the outcome into a number that can be read back.
    Run("gone = loadfile('/etc/passwd') == nil and 1 or 0");
    EXPECT_EQ(bridge.GetIntValue("gone"), 1);
}

TEST_F(FormulaTest, ADownloadedScriptTakesOverAndIsKept) {
    functions.Reload();
    EXPECT_EQ(functions.KMaxFriendNum, 40);
    EXPECT_EQ(functions.KLuaMD5, engine::Md5(KBuiltIn));
    Download("KMaxFriendNum = 50");
    EXPECT_EQ(functions.KMaxFriendNum, 50);
    EXPECT_EQ(functions.GetLadderGuard(1), 1);  // of the script before
    // Reads the script anew from disk; a 40 afterwards would mean that the download had not been
    // kept.
    functions.Reload();
    EXPECT_EQ(functions.KMaxFriendNum, 50);
    EXPECT_EQ(functions.KLuaMD5, engine::Md5("KMaxFriendNum = 50"));
}

TEST_F(FormulaTest, ABadDownloadLeavesTheScriptInUse) {
    functions.Reload();
    // The scripts fail while running, while being parsed, by endless recursion, by endless loops,
    // by memory and by reaching for the debug hook. Two of the loops hide inside pcall and a
    // coroutine, where a limit could be swallowed or not apply. The doubled string would pass a
    // gigabyte after 30 rounds. Those that set 99 first show that a half-run script leaves no
    // constants behind.
    for (auto bad : {"KMaxFriendNum = 99 error('half-way')", "KMaxFriendNum = = 1",
                     "KMaxFriendNum = 99 local function f() return f() + 1 end f()",
                     "KMaxFriendNum = 99 while true do end",
                     "while true do pcall(function() while true do end end) end",
                     "while true do coroutine.wrap(function() while true do end end)() end",
                     "local all = 'x' while true do all = all .. all end",
                     "debug.sethook() KMaxFriendNum = 99"}) {
        EXPECT_THROW(Download(bad), engine::Error) << bad;
        EXPECT_EQ(functions.KMaxFriendNum, 40);
        EXPECT_EQ(functions.KLuaMD5, engine::Md5(KBuiltIn));
        EXPECT_FALSE(engine::Files::Exists(Folders::cache + "/xshare.luac"));
    }
    Download("KMaxFriendNum = 50");
    // The fallback is now the last accepted download with its 50, not the built-in script with its
    // 40.
    EXPECT_THROW(Download("KMaxFriendNum = 99 error('half-way')"), engine::Error);
    EXPECT_EQ(functions.KMaxFriendNum, 50);
    EXPECT_EQ(engine::Files::Read(Folders::cache + "/xshare.luac"), "KMaxFriendNum = 50");
}

TEST_F(FormulaTest, AFormulaThatNeverEndsIsAskedOnce) {
    // With this many levels, asking the endless function once per level would never finish, even
    // with a time limit on each call. After the first timeout the remaining entries have to be
    // filled without asking again.
    Run("KRoleSkillMaxLevel = 2147483647 function get_role_skill_book_req_num() while true do end "
        "end");
    functions.Reload();
    EXPECT_EQ(functions.KRoleSkillLevelUpReqBook[1][1], 0);
    EXPECT_THAT(log, testing::Contains(HasSubstr("runs for too long")).Times(1));
    // Takes the huge maximum out of the Lua state again.
    Run("KRoleSkillMaxLevel = nil");
}

TEST_F(FormulaTest, OnlyTheBuildsKeyMaySendScripts) {
    functions.Reload();
    std::string script = "KMaxFriendNum = 99";
    auto stranger = engine::Signature::MakeKeys();
    auto content = config::SignedContent("xshare.luac", script);
    // In order: no signature, one that is too short, one by another key, one without the file
    // name, and one over content that is a space longer. The last two use the right key, so they
    // fail on the content alone.
    for (auto& signature :
         {std::string(), std::string("AAAA"), engine::Signature::Sign(content, stranger.secret),
          engine::Signature::Sign(script, keys.secret),
          engine::Signature::Sign(content + " ", keys.secret)})
        EXPECT_THROW(functions.SaveAndReloadLua(script, signature), engine::Error);
    // Download signs the empty text properly, so it is refused for being empty and not for its
    // signature.
    EXPECT_THROW(Download(""), engine::Error) << "nothing came";
    config::GameConfigManager::instance().DownloadKey = "";
    EXPECT_THROW(Download(script), engine::Error);
    EXPECT_EQ(functions.KMaxFriendNum, 40);
    EXPECT_FALSE(engine::Files::Exists(Folders::cache + "/xshare.luac"));
}

TEST_F(FormulaTest, ABrokenStoredScriptGivesWayToTheBuiltInOne) {
    // It sets 99 before failing, so reading 40 afterwards shows that the built-in script was run
    // in its place.
    engine::Files::Write(Folders::cache + "/xshare.luac", "KMaxFriendNum = 99 error('old')");
    functions.Reload();
    EXPECT_EQ(functions.KMaxFriendNum, 40);
    EXPECT_THAT(log[0], HasSubstr("old"));

    std::string before = functions.KLuaMD5;
    engine::Files::Remove(Folders::builtIn + "/xshare.luac");
    // The stored script is broken and the built-in one is gone, so there is nothing to fall back
    // on; the digest must still be that of the last good load.
    EXPECT_THROW(functions.Reload(), engine::Error);
    EXPECT_EQ(functions.KLuaMD5, before);
}

TEST_F(FormulaTest, CompoundConstantsAreBuiltFromTheirParts) {
    engine::Files::Write(
        Folders::builtIn + "/xshare.luac",
        "KSuperMonthAwards = {4, 0, 0, 0, 100, 14, 1, 2, 3, 5} KRoleSkillMaxLevel = 3 "
        "KHuntingBossEquipNightmare = {7} KHuntingBossEquipNormal = {1} "
        "function get_camp_buff(camp) return camp == 2 and {3, 2500} or {3} end "
        "function get_role_skill_book_req_num(skill, level) return skill * 10 + level end "
        "function get_role_skill_money_req_num() return 1 end");
    functions.Reload();
    // Five numbers make one award, so the ten give {4, 0, 0, 0, 100} and {14, 1, 2, 3, 5}; in the
    // second, param3 is 3 and num is 5.
    ASSERT_THAT(functions.KSuperMonthCardDailyAward, SizeIs(2));
    EXPECT_EQ(functions.KSuperMonthCardDailyAward[1].param3(), 3);
    EXPECT_EQ(functions.KSuperMonthCardDailyAward[1].num(), 5);
    // Only camp 2 answers with a value behind the 3, so the other camps add no entry. 2500 is in
    // ten-thousandths: 2500 / 10000 = 0.25.
    ASSERT_THAT(functions.KCampBuffMap, SizeIs(1));
    EXPECT_EQ(functions.KCampBuffMap.begin()->second.num, 0.25f);
    EXPECT_EQ(functions.KRoleSkillLevelUpReqBook[6][3], 63);
    EXPECT_THAT(functions.GetHuntingBossEquipLootShow(35001), ElementsAre(7));
    EXPECT_THAT(functions.GetHuntingBossEquipLootShow(9999), ElementsAre(1));
    EXPECT_THAT(functions.GetHuntingBossEquipLootShow(45001), IsEmpty());
    EXPECT_EQ(functions.KMonsterFormationSpaceX, 3.f);

    // Three numbers are too few for one award, and the two awards of the previous load must not
    // linger.
    engine::Files::Write(Folders::builtIn + "/xshare.luac", "KSuperMonthAwards = {4, 0, 0}");
    functions.Reload();
    EXPECT_THAT(functions.KSuperMonthCardDailyAward, IsEmpty());
}

}  // namespace
