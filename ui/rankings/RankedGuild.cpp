/*
 * Fills one row of the guild ranking with place, badge, name and level. The guild is only read
 * during SetData; the component keeps nothing of it.
 */
#include "ui/rankings/RankedGuild.h"

#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/Plain.h"
#include "framework/XConsts.h"
#include "proto/Records.pb.h"
#include "ui/widgets/GuildBanner.h"
#include "ui/widgets/PlaceSign.h"

namespace ui {

COMPONENT(RankedGuild) {}

void RankedGuild::SetData(int32_t place, const Msg::GuildBaseInfo& guild) {
    // Passed on as it is, even below 1; PlaceSign decides how that looks.
    Need<PlaceSign>("Place")->SetPlace(place);
    framework::Fill(this)
        .Picture("Badge", framework::XConsts::KAtlasGuildIcon, GuildBanner::NameOf(guild.icon()))
        .Text("Name", framework::Plain(guild.name(), framework::KLongestName))
        .Text("Value/Text", framework::GetString("UI_LevelShort", guild.lv()));
}

}  // namespace ui
