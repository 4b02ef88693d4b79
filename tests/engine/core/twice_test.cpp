/*
 * Checks that registering a taken component name throws an Error that names both places.
 */
#include <gmock/gmock.h>

#include "engine/core/Registry.h"

using namespace engine;

namespace {

struct TakenName : Component {};
COMPONENT(TakenName) {}

}  // namespace

TEST(Registry, ASecondComponentOfANameEndsTheStartWithBothPlaces) {
    try {
        Registry::Add<TakenName>("TakenName", [](ClassOf<TakenName>&) {});
        FAIL();
    } catch (const Error& error) {
        // COMPONENT comes first, Add second; moving either within the file changes the expected
        // text.
        EXPECT_THAT(error.what(), testing::MatchesRegex("there are two TakenName: .*twice_test.cpp:"
                                                        "10 and .*twice_test.cpp:16"));
    }
}
