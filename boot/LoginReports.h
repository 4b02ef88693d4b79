#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Callback.h"
#include "player/FunnelSteps.h"

namespace boot {

// Tells the services of the build's channel how the login goes. Nothing waits for them, and on the
// other channel nothing is told.
class LoginReports {
 public:
    static void Reached(const player::FunnelStep& step);

    static void Begin();
    static void LoggedIn(int64_t playerID);  // the answer is good
    static void Registered();                // it was the player's first
    static void Applied();                   // the answer was taken
    static void StoryBegins();               // it takes the place of the loading screen
    static void StoryEnds(const char* how);
    static void Entered();       // the player is in the game, or back in it
    static void FirstInScene();  // the first place of this login is set up
    static void LoggedOut();
    static void ChangedServer();
    static void QuitAfterLoss();

    static void AskForPackageAddress(engine::Callback<const std::string&> found);
    static std::string ChannelNumber();  // of the publisher's login
};

}  // namespace boot
