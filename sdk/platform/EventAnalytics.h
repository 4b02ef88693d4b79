#pragma once

#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/FromAbove.h"
#include "player/Reports.h"

namespace sdk {

// Keeps events with their properties, and properties of each user.
class EventAnalytics : public engine::FromAbove<EventAnalytics> {
 public:
    using Properties = std::vector<std::pair<std::string, player::Reports::Value>>;

    virtual void Track(const std::string& /*event*/, const Properties&) {}
    virtual void UserSet(const Properties&) {}
    virtual void UserSetOnce(const Properties&) {}  // what has a value keeps it
    virtual void UserAdd(const Properties&) {}
    virtual void Login(const std::string& /*account*/) {}
    virtual void Logout() {}
    // Asked before each event, for what it adds to all of them.
    virtual void SetDynamicSuperProperties(std::function<Properties()>) {}

    enum AutoTracked { AppStart = 1, AppEnd = 2, AppCrash = 16, AppInstall = 32 };
    virtual void EnableAutoTrack(int /*events*/) {}
};

}  // namespace sdk
