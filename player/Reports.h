#pragma once

#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "config/Format.h"
#include "engine/core/FromAbove.h"

namespace player {

// What the player state reports to the maker's analytics and to the channel's SDK. Only the maker's
// channel reports; its mediators fill this.
class Reports : public engine::FromAbove<Reports> {
 public:
    using Value = std::variant<bool, int64_t, float, std::string, config::CalendarTime,
                               std::vector<float>, std::vector<std::string>>;

    // A player as the channel's SDK shows him to its users.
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

    // Values in the order of the event's parameters.
    virtual void SendEvent(std::string_view /*name*/, const std::vector<Value>& /*values*/) {}
    virtual void SendUserSet(std::string_view /*property*/, const Value& /*value*/) {}
    virtual void OnPurchase(const Purchase&) {}
    virtual void DoCreatRole(const Role&) {}
    virtual void DoEnterGame(const Role&) {}
    virtual void DoUpdateRoleInfo(const Role&) {}

    // On other channels one that does nothing.
    static Reports& Current();

    // An enum value as the analytics write it: EObjectSourceType_PVPBattle is
    // EobjectSourceTypePvpbattle there.
    static std::string NameOf(std::string_view value);
};

}  // namespace player
