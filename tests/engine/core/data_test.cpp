/*
 * Tries the engine's small helpers one by one, without running an Engine: an ordered map, list
 * lookups, random numbers and dice, layer numbers and file access. The cases lean towards the
 * edges, such as missing entries, draws of exactly 1, failing writes and names that would leave
 * their folder.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <sys/stat.h>

#include <algorithm>
#include <cstdlib>

#include "engine/core/Dice.h"
#include "engine/core/Files.h"
#include "engine/core/Layers.h"
#include "engine/core/Lists.h"
#include "engine/core/OrderedMap.h"
#include "engine/core/Random.h"

using namespace engine;

TEST(OrderedMap, IsWalkedInTheOrderInWhichKeysCame) {
    OrderedMap<int, std::string> map{{5, "five"}, {1, "one"}, {9, "nine"}};
    // Setting a key that exists keeps its place, while removing and adding it again moves it to
    // the end: 5, 9, 1.
    map.Set(5, "again");
    map.Remove(1);
    map[1] = "back";
    std::string walked;
    for (auto& [key, value] : map) walked += value + " ";
    EXPECT_EQ(walked, "again nine back ");
    EXPECT_EQ(*map.Find(9), "nine");
    EXPECT_EQ(map.Find(2), nullptr);
}

TEST(Lists, AMissingEntryShowsNothingAndDecidesNothing) {
    std::vector<int> prices{10, 20};
    EXPECT_EQ(ShownAt(prices, 1), 20);
    // An index outside the list gives a plain 0 here, also for -1, whereas DecidingAt throws so
    // that no decision rests on a made-up value.
    EXPECT_EQ(ShownAt(prices, 2), 0);
    EXPECT_EQ(ShownAt(prices, -1), 0);
    EXPECT_EQ(DecidingAt(prices, 1), 20);
    EXPECT_THROW(DecidingAt(prices, 2), Error);
}

TEST(Random, ATestSetsTheDice) {
    Random::SetNext({0, 1, 0.5f, 0, 0.99f, 1});
    for (float draw : {0.f, 1.f, 0.5f}) EXPECT_EQ(Random::Unit(), draw);
    // The set draws are scaled: 0.99 * 10 is cut to 9, and a draw of 1 would give 10, which is out
    // of range, so it is held at 9.
    for (int draw : {0, 9, 9}) EXPECT_EQ(Random::Below(10), draw);
    EXPECT_EQ(Random::Below(0), 0);

    auto roll = [] {
        Random::Seed(7);
        std::vector<float> draws;
        for (int i = 0; i < 1000; ++i) draws.push_back(Random::Between(2, 4));
        return draws;
    };
    auto draws = roll();
    EXPECT_EQ(draws, roll());
    auto [least, most] = std::ranges::minmax(draws);
    EXPECT_NEAR(least, 2, 0.05f);
    EXPECT_NEAR(most, 4, 0.05f);
}

// Fights are told again on other machines.
TEST(Dice, OneSeedRollsTheSameEverywhere) {
    // This is the default seed of std::mt19937_64. Its first draw, 14514284786278117030, is 0.7868
    // of 2^64 and gives 786, so draws are scaled down and not taken modulo 1000, which would give
    // 30.
    Dice dice(5489);  // whose first draws anybody can look up
    std::vector<int> rolls;
    for (int i = 0; i < 5; ++i) rolls.push_back(dice.Below(1000));
    EXPECT_THAT(rolls, testing::ElementsAre(786, 250, 710, 946, 19));
}

TEST(Layers, HaveNamesOrNumbersThatDontMeet) {
    const int hero = Layers::Named("Hero");
    EXPECT_EQ(Layers::Named("Default"), 0);
    EXPECT_EQ(Layers::Named("Hero"), hero);
    EXPECT_EQ(Layers::Named("11"), 11);
    // Hero was named before 11 was asked for and still lies above it, so given names keep out of
    // the way of low numbers. 32 has no bit in a 32-bit mask.
    EXPECT_GT(hero, 11);
    EXPECT_EQ(Layers::Mask({"Hero", "9"}), 1u << hero | 1u << 9);
    EXPECT_THROW(Layers::Named("32"), Error);
}

TEST(Files, AWriteThatFailsLeavesTheOldContent) {
    // An array and not a literal, because mkdtemp writes the real name over the X's.
    char folder[] = "/tmp/files-XXXXXX";
    ASSERT_TRUE(mkdtemp(folder));
    std::string path = std::string(folder) + "/deep/er/file";
    Files::Write(path, "old");
    ASSERT_EQ(mkdir((path + ".new").c_str(), 0755), 0);  // in the way of the new file
    EXPECT_THROW(Files::Write(path, "new"), Error);
    EXPECT_EQ(Files::Read(path), "old");
    EXPECT_EQ(Files::Read(folder), std::nullopt) << "a folder is no file";
    Files::Remove(folder);
    EXPECT_FALSE(Files::Exists(folder));
    EXPECT_EQ(Files::Read(path), std::nullopt);
}

TEST(Files, NamesFromOutsideStayBelowTheirFolder) {
    for (auto name : {"a", "a/b.txt", "..a/b..", "UIForm/邮件"})
        EXPECT_TRUE(Files::IsSafeName(name)) << name;
    // The length of 3 keeps the zero byte in the name; as a plain C string it would end there and
    // pass as the harmless "a".
    for (std::string_view name : std::initializer_list<std::string_view>{
             "", "/a", "..", "../a", "a/../b", "a/..", "a\\b", std::string_view("a\0b", 3)})
        EXPECT_FALSE(Files::IsSafeName(name)) << name;
}
