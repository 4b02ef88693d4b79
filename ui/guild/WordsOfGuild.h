#pragma once

#include <string>

namespace Msg {
class GuildBaseInfo;
}

namespace ui {

// Who may join a guild, and from which power on: "On request · from 40K".
std::string RuleAndPower(const Msg::GuildBaseInfo& guild);

}  // namespace ui
