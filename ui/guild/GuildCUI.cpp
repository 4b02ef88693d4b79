/*
 * Lists those who ask to join the player's guild and lets him accept or reject them one by one.
 * AskForApplicants fetches them into _applicants and redraws; it runs on opening, when the number
 * told by the server changes and after a decision that went through. The rows show _applicants by
 * index, while the joining rule and the room left come from the guild itself.
 */
#include "ui/guild/GuildCUI.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/guildExpData.pb.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Guild.h"
#include "ui/widgets/ItemRolePortrait.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using framework::Number;
using player::PlayerData;

COMPONENT(GuildCUI) {}

void GuildCUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("Applicants")->filled.Add(this, &GuildCUI::FillRow);
    OnRowClick("Applicants", "DisAgreeBtn",
               [this](int row) { Run(Decide(row, Msg::apply_reject)); });
    OnRowClick("Applicants", "AgreeBtn", [this](int row) { Run(Decide(row, Msg::apply_agree)); });
    Draw(&GuildCUI::ShowApplicants);
}

void GuildCUI::OnOpen() {
    BaseUIForm::OnOpen();
    // Last time's applicants must neither be seen nor decided on while the new answer is under
    // way.
    _applicants.Clear();
    // Taken over before asking; otherwise the next OnUpdate would see a difference and send the
    // same request again.
    _number = PlayerData::instance().guild->guildApplyNum;
    Run(AskForApplicants());
}

// Others may ask to join while he decides.
void GuildCUI::OnUpdate() {
    const int32_t number = PlayerData::instance().guild->guildApplyNum;
    // The exchange stores the new number as it compares, so one change leads to one request and
    // not to one at every update. Going from 3 down to 2 counts as much as going up.
    if (std::exchange(_number, number) != number) Run(AskForApplicants());
}

Routine GuildCUI::AskForApplicants() {
    const auto end = co_await player::Answer<Msg::GuildApplyA>(Msg::GuildApplyR());
    // A failed request leaves the list as it is; the next change of the number asks again.
    if (!end) co_return;
    _applicants = *end;
    Redraw();
}

void GuildCUI::ShowApplicants() {
    const auto guild = PlayerData::instance().guild->guildAllA;
    if (!guild) return CloseUIForm();
    const auto& base = guild->guild().baseinfo();
    const auto level = config::CfgMgr::GetRecordById<Config::guildExpData>(base.lv());
    // A level for 30 members with 28 in the guild leaves room for 2; with 31 it is held at 0
    // instead of -1. A level without a record counts as full.
    const int32_t room = level ? std::max(0, level->member() - guild->list_size()) : 0;
    Fill(this)
        .Text("Rule",
              GetString(base.jointype() == 0 ? "UI_Directaddition" : "UI_Applicationforaccession"))
        .Text("Room", config::Format(GetString("UI_GuildRoomLeft"), room))
        .Shown("NoApplicants", _applicants.list().empty());
    Need<RecyclingList>("Applicants")->SetCount(_applicants.list_size());
}

void GuildCUI::FillRow(Ref<Node> row, int index) {
    const auto& who = _applicants.list(index);
    Fill(row).Text("applicantNameText", who.name()).Text("applicantPowerText", Number(who.pr()));
    row->Need<ItemRolePortrait>("Portrait")
        ->SetData(who.icon(), who.lv(), who.showportrait(), who.showframe());
}

Routine GuildCUI::Decide(int index, Msg::TGuildType decision) {
    // The id is read before the first wait: a fresh answer can replace _applicants meanwhile, and
    // the same index would then mean somebody else.
    const int64_t who = _applicants.list(index).role_id();
    auto& guild = *PlayerData::instance().guild;
    // The form may have been closed during the wait, and then neither the guild nor the applicants
    // need to be fetched for it.
    if (!co_await guild.Decide(decision, who) || !IsStillOpen()) co_return;
    if (decision == Msg::apply_agree && guild.guildAllA)  // there is one place less
        guild.FetchGuildInfo(guild.guildAllA->guild().baseinfo().id(), this, [this] { Redraw(); });
    co_await AskForApplicants();
}

}  // namespace ui
