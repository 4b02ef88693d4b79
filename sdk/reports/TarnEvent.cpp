/*
 * Checks the game's reports against the tables of known names and passes them to EventAnalytics.
 * SendEvent pairs bare values by position with the names listed for the event; SendUserSet looks
 * up how a property is to be kept. What fails a check goes to Drop instead of the analytics.
 * GetEvent reads the common properties from the player's data, and UpdateBaseData registers it as
 * their source.
 */
#include "sdk/reports/TarnEvent.h"

#include "config/TimeHelper.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/parts/Guild.h"
#include "proto/Guild.pb.h"
#include "proto/Player.pb.h"
#include "sdk/platform/ServiceLog.h"
#include "sdk/reports/ReportTables.h"

namespace sdk {

static void Drop(std::string_view what, const std::string& why) {
    // An empty std::function throws when called, so without a listener the report is dropped
    // silently.
    if (TarnEvent::onDropped) TarnEvent::onDropped(std::string(what) + ": " + why);
}

TarnEvent::TarnEvent() {
    using Analytics = EventAnalytics;
    Analytics::Current().EnableAutoTrack(Analytics::AppStart | Analytics::AppEnd |
                                         Analytics::AppCrash);
}

void TarnEvent::SendEvent(std::string_view name, const std::vector<Value>& values) {
    EventAnalytics::Properties properties;
    // An event without values needs no names and goes out even if the table doesn't list it.
    if (!values.empty()) {
        const auto event = KEventParamMap.find(name);
        if (event == KEventParamMap.end()) return Drop(name, "no such event");
        const auto& names = event->second;
        // Pairing goes by position, so the counts must agree. Three values for two names drop the
        // whole event, not just the third value.
        if (names.size() != values.size())
            return Drop(name,
                        config::Format("{0} values for {1} names", values.size(), names.size()));
        for (size_t i = 0; i < names.size(); ++i) properties.emplace_back(names[i], values[i]);
    }
    EventAnalytics::Current().Track(std::string(name), properties);
}

void TarnEvent::SendUserSet(std::string_view property, const Value& value) {
    const auto known = KUserSetMap.find(property);
    if (known == KUserSetMap.end()) return Drop(property, "no such property");
    auto& analytics = EventAnalytics::Current();
    const EventAnalytics::Properties properties = {{std::string(property), value}};
    switch (known->second) {
        case UserMode::Set:
            return analytics.UserSet(properties);
        case UserMode::SetOnce:
            return analytics.UserSetOnce(properties);
        case UserMode::Add:
            return analytics.UserAdd(properties);
    }
}

void TarnEvent::Login(const std::string& account) {
    EventAnalytics::Current().Login(account);
}

void TarnEvent::Logout() {
    EventAnalytics::Current().Logout();
}

// ---------------------------------------------------------------- what all events can carry

EventAnalytics::Properties TarnEvent::GetEvent() {
    auto& player = player::PlayerData::instance();
    auto& info = *player.PlayerInfo;
    // Both can be null and are tested apart. Without the first, the guild's id and level are 0;
    // without the second, its name is "0".
    const auto& guild = player.guild->guildSelf;
    const auto& all = player.guild->guildAllA;
    // With a player id of 0, no team's strength is asked for and the role's name is sent as "0".
    const bool isKnown = info.id() != 0;
    const float power =
        isKnown ? player.formations->GetTeamFighting(player.CurrentFormationIndex()) : 0;
    return {{"server_id", std::to_string(info.serverid())},
            {"account", "todo"},
            {"role_id", std::to_string(info.id())},
            {"role_name", isKnown ? info.name() : "0"},
            {"guild_id", std::to_string(guild ? guild->guild_id() : 0)},
            {"guild_name", all ? all->guild().baseinfo().name() : "0"},
            {"guild_level", guild ? guild->guild_lv() : 0},
            {"vip_level", info.viplevel()},
            {"coins_amount", info.money()},
            {"diamond_amount", info.vrmb()},
            {"fighting_capacity", static_cast<int64_t>(power)},
            {"personal_ranking", 0},
            {"platform_id", "todo"}};
}

void TarnEvent::UpdateBaseData() {
    // Hands over the function, not its result, so no player data is read in this line.
    EventAnalytics::Current().SetDynamicSuperProperties(&TarnEvent::GetEvent);
}

// ---------------------------------------------------------------- for developers

void TarnEvent::Test() {
    for (auto& [name, value] : GetEvent())
        engine::Log::Info("base_event key = {}, value = {}", name, ServiceLog::Text(value));
}

void TarnEvent::Test2() {
    // Tries a number, a text, a list and a time. It calls Track itself, so the table of events
    // isn't consulted.
    EventAnalytics::Current().Track(
        "eventtest01",
        {{"inttest", 1},
         {"stringtest", "abcde"},
         {"listtest", std::vector<std::string>{"aaa", "bbb", "ccc"}},
         {"timetest", config::TimeHelper::GetLocalTime(engine::Clock::UtcSeconds())}});
}

void TarnEvent::Test3() {
    EventAnalytics::Current().UserSet({{"usertest", "testvalue"}});
}

}  // namespace sdk
