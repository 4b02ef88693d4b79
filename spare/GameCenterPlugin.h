#pragma once

#include <string>

#include "engine/core/Callback.h"
#include "engine/core/FromAbove.h"

namespace spare {

// The platform's own game service and its user.
class SocialPlatform : public engine::FromAbove<SocialPlatform> {
 public:
    virtual bool IsAuthenticated() const { return false; }
    virtual std::string UserName() const { return ""; }
    virtual std::string UserId() const { return ""; }
    virtual void Authenticate(engine::Callback<bool> /*ended*/) {}
};

// Signs in at the platform's game service.
class GameCenterPlugin : public engine::Tracked {
 public:
    GameCenterPlugin();

    engine::Callback<bool> GCLoginResult;  // whether there is a user with name and id
    void LoginIn();
    void LogOut() {}
    std::string GetUid() const;
    std::string GetName() const;

 private:
    void OnAuthenticated(bool success);
    void Report();

    bool mWaitingForAuth = false;
    std::string mStatusText = "Ready.";
};

// The same for a service that isn't there: it has no user.
class GooglePlugin {
 public:
    engine::Callback<bool> GPLoginResult;
    void LoginIn() {}
    void LogOut() {}
    std::string GetUid() const { return ""; }
    std::string GetName() const { return ""; }
    std::string GetMail() const { return ""; }
};

}  // namespace spare
