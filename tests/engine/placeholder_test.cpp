/*
 * Holds one test that passes without touching any engine code.
 */
#include <gtest/gtest.h>
TEST(A, B) { EXPECT_TRUE(true); }
