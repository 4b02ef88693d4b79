#include <gmock/gmock.h>

#include "config/ConfigManagerByJson.h"
#include "config/LauguageMgr.h"
#include "config/MathTool.h"
#include "config/RandomOperate.h"
#include "config/TimeHelper.h"
#include "engine/core/Files.h"
#include "tests/config/support/GameFixture.h"

using config::MathTool;
using config::RandomOperate;
using testing::ElementsAre;
using testing::EndsWith;
using testing::MatchesRegex;

TEST(MathTool, MeasuresOnTheGround) {
    engine::Node a("a"), b("b");
    a.SetPosition({0, 5, 0});
    b.SetPosition({3, 0, 4});
    EXPECT_FLOAT_EQ(MathTool::GetDistance(a, b), 5);
    EXPECT_EQ(MathTool::GetDirection(a, b), engine::Vec2(3, 4));
    EXPECT_TRUE(MathTool::IsFacingRight(a));
    MathTool::FacingLeft(a);
    EXPECT_FALSE(MathTool::IsFacingRight(a));
    MathTool::FacingRight(a);
    EXPECT_TRUE(MathTool::IsFacingRight(a));
}

TEST(RandomOperate, CodesHaveTheirLengthAndLetters) {
    EXPECT_THAT(RandomOperate::GenerateCheckCode(14), MatchesRegex("[0-9A-Z]{14}"));
    EXPECT_THAT(RandomOperate::GenerateCheckCodeNum(9), MatchesRegex("[0-9]{9}"));
    EXPECT_EQ(RandomOperate::GenerateCheckCode(-1), "");
    EXPECT_THAT(RandomOperate::GetRandomCode("a,b", 6), MatchesRegex("(ab){3}|(ba){3}"));
    EXPECT_EQ(RandomOperate::GetRandomCode("x1", 2), "x1x1");
}

TEST(TimeHelper, OneExchangeWithAServerCorrectsTheClock) {
    using config::TimeHelper;
    constexpr int32_t KNow = 1900000000;
    TimeHelper::AdjustTime exchange{KNow + 100, KNow + 160, KNow + 161, KNow + 103};
    EXPECT_EQ(exchange.d(), 2);
    EXPECT_EQ(exchange.t(), 59);
}

using LauguageMgr = GameFixture;

TEST_F(LauguageMgr, KeepsItsTextsWhenAnotherFileIsRead) {
    engine::Files::Write(engine::Folders::builtIn + "/LauguageJSONConfig.json",
                         R"({"ConfigInfo": [{"Key": "ok", "Value": "Fine"}]})");
    auto& texts = config::LauguageMgr::GetInstance();
    config::ConfigManagerByJson("");
    EXPECT_EQ(texts.ShowText("ok"), "Fine");
    EXPECT_TRUE(texts.ShowText("").IsMissing());
    EXPECT_TRUE(texts.ShowText("no").IsMissing());
    EXPECT_THAT(log, ElementsAre(EndsWith("lauguageID: no")));
}
