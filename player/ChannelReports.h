#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Callback.h"
#include "engine/core/FromAbove.h"
#include "player/FunnelSteps.h"

namespace player {

// What the build's channel and its services want to hear of the player, beside the events and
// figures of Reports.h. The channels' mediators fill it; without one nobody listens.
class ChannelReports : public engine::FromAbove<ChannelReports> {
 public:
    // A player as the app stores show him to their users.
    struct Role {
        std::string ServerName, ServerID, gameRoleName, gameRoleID, gameRoleBalance, VipLevel,
            gameRoleLevel, partyName, roleCreateTime, gameRoleGender, gameRolePower, partyId,
            professionId, profession, partyRoleId, partyRoleName, friendlist;
    };
    struct Purchase {
        std::string orderId, productId, name;
        int32_t productType = 0, price = 0;
        int64_t account = 0;
        bool isFirst = false;
    };

    // ---- the maker's
    virtual void AdservingInit() {}
    virtual void AdservingRegister(int32_t /*account*/) {}
    virtual void AdservingLogin(int32_t /*account*/) {}
    virtual void OnRangersRegister() {}
    virtual void OnRangersLogin() {}
    virtual void OnPurchase(const Purchase&) {}
    virtual void DoCreatRole(const Role&) {}
    virtual void DoEnterGame(const Role&) {}
    virtual void DoUpdateRoleInfo(const Role&) {}
    // Looks for a newer client, and may find its address later.
    virtual void AdservingApkUrl(engine::Callback<const std::string&> /*found*/) {}

    // ---- the publisher's
    // Steps on the way into the game count until the first entry on this device.
    virtual void SendEvent(const FunnelStep&) {}
    virtual void LoginReport() {}
    virtual void LevelUpReport() {}
    virtual void InitStoreList() {}
    virtual std::string ChannelNo() const { return ""; }
};

}  // namespace player
