#pragma once

#include <functional>
#include <string>

#include "player/Reports.h"
#include "sdk/platform/EventAnalytics.h"

namespace sdk {

// Hands the maker's reports to his event analytics, with the names that ReportTables.h gives them.
class TarnEvent final : public player::Reports {
 public:
    TarnEvent();

    void SendEvent(std::string_view name, const std::vector<Value>& values) override;
    void SendUserSet(std::string_view property, const Value& value) override;
    void Login(const std::string& account) override;
    void Logout() override;

    // What all events can carry: server, player, guild, purse. None does until UpdateBaseData.
    static EventAnalytics::Properties GetEvent();
    void UpdateBaseData();

    // Told what isn't sent, and why.
    static inline std::function<void(const std::string&)> onDropped;

    // ---- for developers
    void Test();
    void Test1() { UpdateBaseData(); }
    void Test2();
    void Test3();
};

}  // namespace sdk
