#include "config/tables/CfgMgr.h"
#include "config/tables/achievement.pb.h"
#include "proto/Daily.pb.h"
#include "proto/Maps.h"
#include "tests/server/support/ServerTest.h"

namespace {

struct QuestsTest : ServerTest {
    QuestsTest() {
        Begin("veteran");
        LogIn("my phone");
    }
};

}  // namespace
