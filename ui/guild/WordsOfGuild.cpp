/*
 * Puts a guild's way of admission and its demanded power into one line of text.
 */
#include "ui/guild/WordsOfGuild.h"

#include "framework/GetString.h"
#include "proto/Guild.pb.h"

namespace ui {

using framework::GetString;
using framework::Number;

std::string RuleAndPower(const Msg::GuildBaseInfo& guild) {
    // 0 takes at once, 1 on request; other values read as closed.
    std::string rule = GetString(guild.jointype() == 0   ? "UI_Directaddition"
                                 : guild.jointype() == 1 ? "UI_Applicationforaccession"
                                                         : "UI_GuildClosed");
    // A demand of 0 adds nothing.
    if (guild.joinpr() > 0)
        rule += " · " + config::Format(GetString("UI_GuildTakes"), Number(guild.joinpr()));
    return rule;
}

}  // namespace ui
