#pragma once

#include <cstdint>
#include <string>

#include "engine/core/FromAbove.h"
#include "player/FunnelSteps.h"

namespace player {

// What the services of the build's channel want to hear of the player's way into the game, beside
// his own reports (player/Reports.h). The channels' mediators fill it; without one nobody listens.
class ChannelReports : public engine::FromAbove<ChannelReports> {
 public:
    // ---- the maker's
    virtual void Login(const std::string& /*account*/) {}
    virtual void Logout() {}
    virtual void SendItemList() {}  // as the player's property "items_list_cur"
    virtual void SendHeroList() {}  // "hero_list_cur"
    virtual void AdservingInit() {}
    virtual void AdservingRegister(int32_t /*player*/) {}
    virtual void AdservingLogin(int32_t /*player*/) {}
    virtual void OnRangersRegister() {}
    virtual void OnRangersLogin() {}
    // Finds the address of a newer client and gives it to LoadingManager::UpdateUrl.
    virtual void AdservingApkUrl() {}

    // ---- the publisher's
    // Steps on the way into the game count until the first entry on this device.
    virtual void SendEvent(const FunnelStep&) {}
    virtual void LoginReport() {}
    virtual void InitStoreList() {}
    virtual std::string ChannelNo() const { return ""; }
};

}  // namespace player
