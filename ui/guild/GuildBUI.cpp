/*
 * Lists guilds, all or by name, and lets the player look at one or join it. FindGuilds keeps the
 * server's answer in _found and sets the row count from it; FillRow, the click handlers and Join
 * then read _found by row index, so both have to change together. An empty name is what opening
 * and refreshing send.
 */
#include "ui/guild/GuildBUI.h"

#include "config/LanguageManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/guildExpData.pb.h"
#include "engine/ui/InputField.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "ui/guild/ShowGuild.h"
#include "ui/guild/WordsOfGuild.h"
#include "ui/widgets/GuildBanner.h"

namespace ui {

using namespace engine;
using framework::Fill;

COMPONENT(GuildBUI) {}

void GuildBUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("Guilds")->filled.Add(this, &GuildBUI::FillRow);
    OnRowClick("Guilds", "", [this](int row) { ShowGuild(*this, _found.list(row)); });
    OnRowClick("Guilds", "JoinBtn", &GuildBUI::Join);
    // Both buttons lead to the same Join; FillRow shows one of them, depending on jointype.
    OnRowClick("Guilds", "AskBtn", &GuildBUI::Join);
    OnClick("BtnSearch", [this] { Run(FindGuilds(Need<InputField>("Name")->GetText())); });
    OnClick("BtnRefresh", [this] { Run(FindGuilds("")); });
    OnClick("BtnGuildCreate", [this] {
        CloseUIForm();
        OpenUIForm("GuildCreateUI");
    });
}

void GuildBUI::OnOpen() {
    BaseUIForm::OnOpen();
    _way.Begin();
    Need<InputField>("Name")->SetText("");
    Run(FindGuilds(""));
}

Routine GuildBUI::FindGuilds(std::string name) {
    Msg::GuildFindR wish;
    wish.set_name(name);
    const auto end = co_await player::Answer<Msg::GuildFindA>(wish);
    // Without an answer the former list stays, and its rows still match _found.
    if (!end) co_return;
    _found = *end;
    Fill(this).Shown("NoGuilds", _found.list().empty());
    Need<RecyclingList>("Guilds")->Rewind();
    Need<RecyclingList>("Guilds")->SetCount(_found.list_size());
}

void GuildBUI::FillRow(Ref<Node> row, int index) {
    const auto& guild = _found.list(index);
    const auto level = config::CfgMgr::GetRecordById<Config::guildExpData>(guild.lv());
    // Without a record for the level the guild's own number serves as the maximum, so 17 members
    // read "17/17" with a full bar.
    const int32_t most = level ? level->member() : guild.num();
    Fill(row)
        .Picture("Badge", framework::XConsts::KAtlasGuildIcon, GuildBanner::NameOf(guild.icon()))
        .Text("Level/Text", std::to_string(guild.lv()))
        .Text("Name", guild.name())
        .Text("Rule", RuleAndPower(guild))
        .Text("Members/Text", std::to_string(guild.num()) + "/" + std::to_string(most))
        .Bar("Members", guild.num(), most)
        .Shown("JoinBtn", guild.jointype() == 0)
        .Shown("AskBtn", guild.jointype() != 0);
}

Routine GuildBUI::Join(int index) {
    // A copy, because another search can overwrite _found while JoinGuild is waited for.
    const auto guild = _found.list(index);
    // Types 0 and 1 go on to JoinGuild. FillRow shows AskBtn for 2 and above as well, so those are
    // turned down here.
    if (guild.jointype() > 1)
        co_return framework::TipsMgr::ShowTips(
            framework::GetString("UI_Notsatisfiedwithconditions"));
    co_await JoinGuild(guild);
}

}  // namespace ui
