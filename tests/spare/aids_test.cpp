/*
 * Checks the small helpers of the spare parts: times as text, the count of faces in a chat text,
 * ids and random codes, and what reaches the log. The log tests put a listener in place first and
 * then compare the lines it gathered. Where a result is random, the tests check its length and
 * pattern instead of its value.
 */
#include <gmock/gmock.h>

#include "framework/Surroundings.h"
#include "spare/BattleTrace.h"
#include "spare/DebugUtil.h"
#include "spare/FaceCount.h"
#include "spare/RandomOperate.h"
#include "spare/XTools.h"
#include "tests/framework/support/FormTest.h"
#include "tests/spare/SpareTemplates.h"

using namespace engine;
using namespace spare;
using framework::Surroundings;
using testing::ElementsAre;
using testing::MatchesRegex;

// The templates are added after FormTest is set up and before the test's body opens a form.
struct AidsTest : FormTest {
    SpareTemplates templates;
};

TEST_F(AidsTest, SpansOfTimeReadAsTexts) {
    // 90061 seconds are 86400 + 3600 + 60 + 1: a day, an hour, a minute and a second, so each
    // place shows a 1.
    EXPECT_EQ(XTools::GetTimeStr(90061), "1D 01:01:01");
    // The whole day is dropped, not turned into 25 hours.
    EXPECT_EQ(XTools::GetTimeHMSStr(90061), "01:01:01");
    EXPECT_EQ(XTools::GetShortTimeStr(3600), "1HOUR");
    EXPECT_EQ(XTools::GetDayAndHourTimeStr(90061), "1D 01:01");
    // There and back again gives the same number, so the test needs no fixed time zone.
    EXPECT_EQ(XTools::DateTimeToStamp(XTools::StampToDateTime(1720000000)), 1720000000);
}

TEST_F(AidsTest, TheTenthFaceIsOneTooMany) {
    FaceCount count;
    const auto write = [&count](int faces) {
        std::string text = "Hi";
        for (int i = 0; i < faces; ++i) text += "[#emoji_3]";
        count.GetStringCheck(text);
        count.CaheckFace();
    };
    write(9);
    // Has to be checked before the longer text is written, to show that nine faces alone bring no
    // tip.
    EXPECT_FALSE(Sees("Tip"));
    write(30);
    EXPECT_TRUE(Sees("Tip"));
}

TEST_F(AidsTest, AnInstallationKeepsItsId) {
    const std::string id = XTools::GetUDID();
    EXPECT_EQ(id.size(), 16u);
    EXPECT_EQ(XTools::GetUDID(), id);
}

TEST_F(AidsTest, CodesHaveTheirLengthAndLetters) {
    EXPECT_THAT(RandomOperate::GenerateCheckCode(14), MatchesRegex("[0-9A-Z]{14}"));
    EXPECT_THAT(RandomOperate::GenerateCheckCodeNum(9), MatchesRegex("[0-9]{9}"));
    EXPECT_EQ(RandomOperate::GenerateCheckCode(-1), "");
    // The list is split at its commas, and the number counts pieces, not letters: six pieces of
    // one letter here, two pieces of two letters below. The order is drawn once and then repeated,
    // so abab can come but not abba.
    EXPECT_THAT(RandomOperate::GetRandomCode("a,b", 6), MatchesRegex("(ab){3}|(ba){3}"));
    EXPECT_EQ(RandomOperate::GetRandomCode("x1", 2), "x1x1");
}

TEST_F(AidsTest, TokensOfALoginReachNeitherLogNorScreen) {
    std::string lines;
    Log::SetListener([&](LogLevel, std::string_view line) { lines += line; });
    DebugUtil::ShowMsg(R"({"uid":"7","token":"secret","data":{"accessToken":"secret"}})");
    // The uid must still be there, or a log that dropped everything would pass too.
    EXPECT_NE(lines.find(R"("uid":"7")"), lines.npos);
    // The closing brace is left out on purpose: a text that can't be parsed must not show its
    // token either. The last check covers the lines of both calls.
    DebugUtil::ShowMsg(R"({"token":"secret")");
    EXPECT_EQ(lines.find("secret"), lines.npos);
}

TEST_F(AidsTest, ChosenHeroesAreTracedInArenaBattles) {
    struct Arena : Surroundings {
        bool IsInArenaBattle() const override { return isFighting; }
        bool isFighting = true;
    } arena;
    Surroundings::SetCurrent(&arena);
    std::vector<std::string> lines;
    Log::SetListener([&](LogLevel, std::string_view line) { lines.emplace_back(line); });
    auto cast = [](BattleTrace::Unit hero) {
        BattleTrace::printStart(hero, "Cast");
        BattleTrace::print("hits");
        BattleTrace::printEnd("done");
        // Comes after the end of the trace, so it must not appear in the log.
        BattleTrace::print("later");
    };
    const int traced = BattleTrace::destId[0];
    cast({traced, "Left", false});
    EXPECT_THAT(lines,
                ElementsAre("----------- Cast ------ id: 5083301  Left  -------", "hits", "done"));
    lines.clear();
    // Each of these three casts breaks one condition and keeps the others: the unit's flag, its
    // id, and the arena battle.
    cast({traced, "Left", true});
    cast({traced + 1, "Left", false});
    arena.isFighting = false;
    cast({traced, "Left", false});
    EXPECT_THAT(lines, ElementsAre());
}
