/*
 * Checks ground distance, direction and facing of nodes, and the delay and clock offset drawn from
 * one exchange of four times.
 */
#include <gtest/gtest.h>

#include "config/MathTool.h"
#include "config/TimeHelper.h"

using config::MathTool;

TEST(MathTool, MeasuresOnTheGround) {
    engine::Node a("a"), b("b");
    a.SetPosition({0, 5, 0});
    // The 5 units of height don't count: 3 along x and 4 along z give 5.
    b.SetPosition({3, 0, 4});
    EXPECT_FLOAT_EQ(MathTool::GetDistance(a, b), 5);
    EXPECT_EQ(MathTool::GetDirection(a, b), engine::Vec2(3, 4));
    EXPECT_TRUE(MathTool::IsFacingRight(a));
    MathTool::FacingLeft(a);
    EXPECT_FALSE(MathTool::IsFacingRight(a));
    MathTool::FacingRight(a);
    EXPECT_TRUE(MathTool::IsFacingRight(a));
}

TEST(TimeHelper, OneExchangeWithAServerCorrectsTheClock) {
    using config::TimeHelper;
    constexpr int32_t KNow = 1900000000;
    TimeHelper::AdjustTime exchange{KNow + 100, KNow + 160, KNow + 161, KNow + 103};
    // d is 3 - 1 = 2, and t is (60 + 58) / 2 = 59.
    EXPECT_EQ(exchange.d(), 2);
    EXPECT_EQ(exchange.t(), 59);
}
