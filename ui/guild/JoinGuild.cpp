/*
 * Sends a player's request to join a guild and leads him into the hall once he is a member. A
 * direct admission gives no tip here, because WayToHall notices the new membership in a later call
 * of Watch and greets him there.
 */
#include "ui/guild/JoinGuild.h"

#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/parts/Guild.h"
#include "ui/hub/MainUIForm_New.h"

namespace ui {

using framework::GetString;
using framework::TipsMgr;
using framework::UIManager;

engine::Routine JoinGuild(Msg::GuildBaseInfo guild) {
    const auto& player = player::PlayerData::instance();
    // Power equal to the guild's demand is enough: at 40000 asked, 39999 is turned away and 40000
    // goes on to Apply.
    if (player.formations->GetTeamFighting(player.CurrentFormationIndex()) <
        static_cast<float>(guild.joinpr()))
        co_return TipsMgr::ShowTips(GetString("UI_Notsatisfiedwithconditions"));
    const bool isOpen = guild.jointype() == 0;
    if (co_await player.guild->Apply(guild.id(), isOpen) && !isOpen)
        TipsMgr::ShowTips(GetString("UI_FriendRequestSend"));
}

void GoToHall(std::string_view greeting) {
    UIManager::instance().CloseAllPopUpClearReverseUIStack();
    if (const auto hub = UIManager::instance().Get<MainUIForm_New>()) hub->GoToGuild();
    TipsMgr::ShowTips(GetString(greeting));
}

void WayToHall::Begin() {
    _isOutside = !player::PlayerData::instance().guild->HasGuild();
}

void WayToHall::Watch() {
    if (!_isOutside || !player::PlayerData::instance().guild->HasGuild()) return;
    // Cleared before the move, so one Begin leads to the hall once at most.
    _isOutside = false;
    GoToHall("UI_JoinGuildSuccess");
}

}  // namespace ui
