#include <gtest/gtest.h>
#include <sys/stat.h>

#include <cstdlib>

#include "engine/core/Files.h"
#include "engine/core/Lists.h"
#include "engine/core/OrderedMap.h"

using namespace engine;

TEST(OrderedMap, IsWalkedInTheOrderInWhichKeysCame) {
    OrderedMap<int, std::string> map{{5, "five"}, {1, "one"}, {9, "nine"}};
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
    EXPECT_EQ(ShownAt(prices, 2), 0);
    EXPECT_EQ(ShownAt(prices, -1), 0);
    EXPECT_EQ(DecidingAt(prices, 1), 20);
    EXPECT_THROW(DecidingAt(prices, 2), Error);
}

TEST(Files, AWriteThatFailsLeavesTheOldContent) {
    char folder[] = "/tmp/files-XXXXXX";
    ASSERT_TRUE(mkdtemp(folder));
    std::string path = std::string(folder) + "/deep/er/file";
    Files::Write(path, "old");
    ASSERT_EQ(mkdir((path + ".new").c_str(), 0755), 0);  // in the way of the new file
    EXPECT_THROW(Files::Write(path, "new"), Error);
    EXPECT_EQ(Files::Read(path), "old");
    Files::Remove(folder);
    EXPECT_FALSE(Files::Exists(folder));
    EXPECT_EQ(Files::Read(path), std::nullopt);
}

TEST(Files, NamesFromOutsideStayBelowTheirFolder) {
    for (auto name : {"a", "a/b.txt", "..a/b..", "UIForm/邮件"})
        EXPECT_TRUE(Files::IsSafeName(name)) << name;
    for (std::string_view name : std::initializer_list<std::string_view>{
             "", "/a", "..", "../a", "a/../b", "a/..", "a\\b", std::string_view("a\0b", 3)})
        EXPECT_FALSE(Files::IsSafeName(name)) << name;
}
