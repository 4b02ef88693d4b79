/*
 * Sends a link to the hero into a chat channel, chosen by one of two buttons. SetData must come
 * before the tap; without a hero, or with the player's own unit, a tap does nothing.
 */
#include "ui/heroes/HeroShareUI.h"

#include "config/tables/heroes.pb.h"
#include "framework/TipsMgr.h"
#include "player/PlayerData.h"
#include "player/parts/Chat.h"
#include "player/parts/Guild.h"
#include "player/units/HeroData.h"
#include "proto/Chat.pb.h"
#include "proto/Guild.pb.h"
#include "proto/Player.pb.h"

namespace ui {

using framework::GetString;
using framework::TipsMgr;

COMPONENT(HeroShareUI) {}

void HeroShareUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnWorld", [this] { ShareIn(Msg::EChatChannelType_World); });
    OnClick("BtnGuild", [this] { ShareIn(Msg::EChatChannelType_Guild); });
}

void HeroShareUI::ShareIn(Msg::TChatChannelType channel) {
    if (!_heroData || _heroData->IsRoleHero()) return;
    auto& player = player::PlayerData::instance();
    if (channel == Msg::EChatChannelType_Guild && !player.guild->HasGuild())
        return TipsMgr::ShowTips(GetString("UI_NoGuild"));
    // Id, tier and level are joined by dashes: hero 10012 of tier 3 and level 40 has 10012-3-40 as
    // the link's target, and his name as its text.
    const auto link =
        fmt::format("<a href={}-{}-{}>[{}]</a>", _heroData->StaticID(), _heroData->Tier(),
                    _heroData->Level(), _heroData->Record()->name());
    // If Send refuses, the form stays open, so that the player can try again.
    if (!player.chat->Send(channel, link, player::Chat::Line::Hero)) return;
    TipsMgr::ShowTips(GetString("UI_Share"));
    CloseUIForm();
}

}  // namespace ui
