#pragma once

#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "config/Format.h"
#include "engine/core/FromAbove.h"

namespace player {

// What the game reports to the maker's analytics. Only the maker's channel does.
class Reports : public engine::FromAbove<Reports> {
 public:
    using Value = std::variant<bool, int64_t, float, std::string, config::CalendarTime,
                               std::vector<float>, std::vector<std::string>>;

    // Values in the order of the event's parameters.
    virtual void SendEvent(std::string_view /*name*/, const std::vector<Value>& /*values*/) {}
    virtual void SendUserSet(std::string_view /*property*/, const Value& /*value*/) {}
    // Whose events these are.
    virtual void Login(const std::string& /*account*/) {}
    virtual void Logout() {}

    // On other channels one that does nothing.
    static Reports& Current();

    // An enum value as the analytics write it: EObjectSourceType_PVPBattle is
    // EobjectSourceTypePvpbattle there.
    static std::string NameOf(std::string_view value);
};

}  // namespace player
