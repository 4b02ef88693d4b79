/*
 * Sends a recruiting message to the chat with a link to the player's guild, and limits how often
 * that can be done. Opening the form puts in a default message and tells the length of the pause.
 * Publish checks the text, the guild and the time in that order, and closes the form once the chat
 * has taken the line.
 */
#include "ui/guild/GuildRecruitUI.h"

#include "config/LanguageManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/guildConfig.pb.h"
#include "engine/ui/InputField.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "player/PlayerData.h"
#include "player/parts/Chat.h"
#include "player/parts/Guild.h"
#include "player/parts/ServerTime.h"
#include "proto/Guild.pb.h"

namespace ui {

using engine::InputField;
using framework::GetString;
using framework::TipsMgr;

COMPONENT(GuildRecruitUI) {}

namespace {

constexpr int32_t KHour = 3600;

int32_t SecondsBetweenCalls() {
    const auto rules = config::CfgMgr::GetRecordById<Config::guildConfig>(1);
    // Without the config record there is no pause between calls.
    return rules ? rules->zhaomu() : 0;
}

}  // namespace

void GuildRecruitUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnRelease", &GuildRecruitUI::Publish);
}

void GuildRecruitUI::OnOpen() {
    BaseUIForm::OnOpen();
    Need<InputField>("Message")->SetText(GetString("UI_Welcome"));
    // Whole hours, as the division drops the rest: 7200 seconds give 2, and so do 9000.
    framework::Fill(this).Text(
        "Pause", config::Format(GetString("UI_RecruitTimeTip"), SecondsBetweenCalls() / KHour));
}

void GuildRecruitUI::Publish() {
    const std::string& message = Need<InputField>("Message")->GetText();
    if (message.empty()) return TipsMgr::ShowTips(GetString("UI_RecruitContentTip"));
    const auto own = player::PlayerData::instance().guild->guildAllA;
    if (!own) return CloseUIForm();
    const auto& guild = own->guild();
    // With a last call at 1000 and a pause of 3600, 4599 is still too early and 4600 is allowed.
    if (player::PlayerData::instance().serverTime->GetCurrentTimestamp() <
        guild.zhaomutime() + SecondsBetweenCalls())
        return TipsMgr::ShowTips(GetString("UI_ReleaseTimeTip"));
    // The guild's id is the link's target and its name the visible text, as in "Join us<a
    // href=12>[Owls]</a>".
    const auto line = fmt::format("{}<a href={}>[{}]</a>", message, guild.baseinfo().id(),
                                  guild.baseinfo().name());
    if (!player::PlayerData::instance().chat->Send(Msg::EChatChannelType_Recruit, line,
                                                   player::Chat::Line::Recruiting))
        return;  // nobody would see it
    // Only the server's record of the guild tells when it called.
    player::PlayerData::instance().guild->FetchGuildInfo(guild.baseinfo().id(), this, [] {});
    CloseUIForm();
    TipsMgr::ShowTips(GetString("UI_ReleaseSuccess"));
}

}  // namespace ui
