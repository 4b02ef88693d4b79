#include "ui/guild/ShowGuild.h"

namespace ui {

void ShowGuild(framework::BaseUIForm& /*asking*/, const Msg::GuildBaseInfo& /*guild*/) {
    framework::BaseUIForm::OpenUIForm("GuildUI");
}

}  // namespace ui
