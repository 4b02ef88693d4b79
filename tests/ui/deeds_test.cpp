/*
 * Reports one deed of each kind to the client and to the server's quests with the same details,
 * then expects both to agree after a login.
 */
#include "player/Deeds.h"

#include "server/Quests.h"
#include "tests/ui/support/GameTest.h"

namespace {

struct DeedsTest : GameTest {
    DeedsTest() : GameTest("collector") {}
};

}  // namespace

TEST_F(DeedsTest, CountTheSameForClientAndServer) {
    for (int deed = 0; deed < static_cast<int>(config::Deed::Count); ++deed) {
        const config::How how{.grade = 4, .camp = 2, .count = 3};
        player::Did(static_cast<config::Deed>(deed), how);
        server::Quests(there()).Did(static_cast<config::Deed>(deed), how);
    }
    ExpectTheSameAfterALogin();
}
