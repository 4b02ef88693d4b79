#pragma once

#include <string>

namespace sdk {

class SdkMediater {
 public:
    // The id by which the server knows this installation. It opens the player's account: it is sent
    // to the game server only and never stands in a log.
    static std::string GetUUID();

    // Has the phone ask its owner for what the app may do.
    static void ReqPermission();

    // ---- for developers
    static std::string GetGPUidForTest();
    static std::string GetFBUidForTest() { return "test_fb_name"; }
    static void TestNotchScreen();
};

}  // namespace sdk
