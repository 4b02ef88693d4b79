/*
 * Signs a user in and reports the outcome through GCLoginResult. LoginIn reports at once when the
 * user is already authenticated; otherwise it starts a request that ends in OnAuthenticated. Both
 * ways meet in Report.
 */
#include "spare/GameCenterPlugin.h"

#include "engine/core/Log.h"
#include "sdk/publisher/KestovaSdk.h"

namespace spare {

GameCenterPlugin::GameCenterPlugin() {
    sdk::KestovaSdk::Instance().Init();
}

void GameCenterPlugin::LoginIn() {
    auto& platform = SocialPlatform::Current();
    if (platform.IsAuthenticated()) return Report();
    // exchange sets the flag and returns the old one, so a second call during a pending request
    // starts no other.
    if (std::exchange(mWaitingForAuth, true)) return;
    platform.Authenticate({this, &GameCenterPlugin::OnAuthenticated});
}

void GameCenterPlugin::OnAuthenticated(bool success) {
    // Cleared before Report, so that whoever hears of a failure can call LoginIn again from within
    // the callback.
    mWaitingForAuth = false;
    mStatusText =
        success ? "Welcome " + SocialPlatform::Current().UserName() : "Authentication failed.";
    engine::Log::Info("{}", mStatusText);
    Report();
}

void GameCenterPlugin::Report() {
    auto& platform = SocialPlatform::Current();
    // Name and id decide, not the success flag: if either is empty, the result is false.
    GCLoginResult(!platform.UserName().empty() && !platform.UserId().empty());
}

std::string GameCenterPlugin::GetUid() const {
    auto& platform = SocialPlatform::Current();
    return platform.IsAuthenticated() ? platform.UserId() : "";
}

std::string GameCenterPlugin::GetName() const {
    auto& platform = SocialPlatform::Current();
    return platform.IsAuthenticated() ? platform.UserName() : "";
}

}  // namespace spare
