#pragma once

#include "framework/BaseUIForm.h"

namespace Msg {
class GuildBaseInfo;
}

namespace ui {

// Asks for a guild and opens its page, unless the asking form has closed meanwhile.
void ShowGuild(framework::BaseUIForm& asking, const Msg::GuildBaseInfo& guild);

}  // namespace ui
