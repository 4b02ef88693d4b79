/*
 * Shows how many fights against the guild's boss the player has left, the time until the next day
 * and the possible drops, and starts a fight with a team that he chooses. ShowBoss takes its
 * numbers from the player's data and the settings at each draw.
 */
#include "ui/guild/GuildGuardWarUI.h"

#include "config/LuaFunc.h"
#include "engine/core/Lists.h"
#include "framework/Fill.h"
#include "player/PlayerData.h"
#include "player/parts/Guild.h"
#include "player/parts/ServerTime.h"
#include "proto/Guild.pb.h"
#include "proto/Player.pb.h"
#include "ui/copies/ChooseTeam.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/Countdown.h"

namespace ui {

using player::PlayerData;

COMPONENT(GuildGuardWarUI) {}

namespace {

// Gold and coins come with every fight.
std::vector<Msg::LootObject> Drops() {
    // Only the kinds are set, without amounts; these two stand first, and what GameConf adds
    // follows.
    std::vector<Msg::LootObject> drops(2);
    drops[0].set_objtype(Msg::EObject_Money);
    drops[1].set_objtype(Msg::EObject_GuildCoin);
    const auto& more = PlayerData::instance().GameConf->guildbossloot();
    drops.insert(drops.end(), more.begin(), more.end());
    return drops;
}

}  // namespace

void GuildGuardWarUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("battleButton", [] {
        // Tested again at the click, as the button only shows the state of the last draw.
        if (PlayerData::instance().guild->GetGuildBossLeftTimes() > 0)
            FightWithChosenTeam<Msg::GuildBossStartA>(Msg::GuildBossStartR());
    });
    Draw(&GuildGuardWarUI::ShowBoss);
}

void GuildGuardWarUI::ShowBoss() {
    if (!PlayerData::instance().guild->HasGuild()) return CloseUIForm();
    const auto& player = PlayerData::instance();
    const int32_t left = player.guild->GetGuildBossLeftTimes();
    // The limit depends on the VIP level; with 1 fight left of 3 the text is "1/3".
    const int32_t limit = engine::ShownAt(config::LuaFunc::instance().KHuntingBossVipTimes,
                                          player.PlayerInfo->viplevel());
    framework::Fill(this)
        .Text("attemptsLeftText", std::to_string(left) + "/" + std::to_string(limit))
        .Usable("battleButton", left > 0);
    Need<Countdown>("countdownTimeText")->SetEnd(player.serverTime->NextDay());
    Need<AwardGrid>("Content")->SetData(Drops(), false);
}

}  // namespace ui
