/*
 * Fetches a guild's data first and opens its page from the callback.
 */
#include "ui/guild/ShowGuild.h"

#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "player/parts/Guild.h"
#include "proto/Guild.pb.h"
#include "ui/guild/GuildAUI.h"

namespace ui {

void ShowGuild(framework::BaseUIForm& asking, const Msg::GuildBaseInfo& guild) {
    player::PlayerData::instance().guild->FetchGuildInfo(
        guild.id(), &asking, [form = &asking, opened = asking.OpenedInFrame(), guild] {
            auto& forms = framework::UIManager::instance();
            // A form closed and opened again meanwhile is in sight, but its opening frame differs,
            // so the late answer opens nothing over it.
            if (forms.InSight(form->FormName()) && form->OpenedInFrame() == opened)
                forms.Show<GuildAUI>()->ShowOtherGuild(guild);
        });
}

}  // namespace ui
