/*
 * Checks the delay and clock offset that one exchange of four times with a server yields.
 */
#include <gtest/gtest.h>

#include "config/TimeHelper.h"

TEST(TimeHelper, OneExchangeWithAServerCorrectsTheClock) {
    using config::TimeHelper;
    // Two such times added overflow int32_t.
    constexpr int32_t KNow = 1900000000;
    TimeHelper::AdjustTime exchange{KNow + 100, KNow + 160, KNow + 161, KNow + 103};
    EXPECT_EQ(exchange.d(), 2);
    EXPECT_EQ(exchange.t(), 59);
}
