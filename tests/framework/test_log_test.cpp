/*
 * Checks that a warning nobody took fails the test, while an info line and an error already
 * fetched with Take don't.
 */
#include <gtest/gtest-spi.h>

#include "engine/core/Log.h"
#include "tests/framework/support/TestLog.h"

using engine::Log;

TEST(TestLog, FailsForEachLineThatNobodyExpected) {
    EXPECT_NONFATAL_FAILURE(
        {
            TestLog log;
            Log::Error("a row threw");
            Log::Info("the form opened");
            log.Take();
            Log::Warning("a picture is missing");
        },
        "unexpected line in the log: a picture is missing");
}
