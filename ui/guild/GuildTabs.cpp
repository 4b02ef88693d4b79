/*
 * Switches between the three pages of the guild, each of which is a form of its own. The members'
 * form stays open beneath the others, so going back to it means closing the one on top. The tab
 * bar belongs to the form it stands in and compares that form's name with KPages.
 */
#include "ui/guild/GuildTabs.h"

#include "engine/ui/Toggle.h"
#include "framework/BaseUIForm.h"
#include "framework/Fill.h"
#include "player/Dots.h"
#include "player/PlayerData.h"
#include "player/parts/Guild.h"
#include "proto/Enums.pb.h"

namespace ui {

using engine::Toggle;
using framework::BaseUIForm;
using player::PlayerData;

COMPONENT(GuildTabs) {}

namespace {

constexpr const char* KMembers = "GuildAUI";

struct Page {
    const char *tab, *form;
};
constexpr Page KPages[] = {{"Members", KMembers},
                           {"applicationListButton", "GuildCUI"},
                           {"guildJournalButton", "GuildJournalUI"}};

}  // namespace

void GuildTabs::OnCreate() {
    for (auto& page : KPages) Need<Toggle>(page.tab)->changed.Add(this, &GuildTabs::Choose);
    Draw(&GuildTabs::ShowMarks);
    Dot("applicationListButton/RedDot", framework::Dots::GuildApplicants);
}

void GuildTabs::ShowMarks() {
    // A plain member can't use the tab of applications; any higher post can.
    framework::Fill(this).Usable("applicationListButton", PlayerData::instance().guild->Position() >
                                                              Msg::EGuildPositionType_Member);
}

// The tab that was on is so again when the player comes back here.
void GuildTabs::Choose() {
    const auto form = Host().Above<BaseUIForm>();
    const Page* chosen = nullptr;
    // The tab of the form itself doesn't count, so switching it on or off leads nowhere.
    for (auto& page : KPages)
        if (page.form != form->FormName() && Need<Toggle>(page.tab)->IsOn()) chosen = &page;
    if (!chosen) return;
    for (auto& page : KPages)
        if (page.form == form->FormName()) Need<Toggle>(page.tab)->SetOn(true);
    // From GuildCUI to the journal, the first closes and the second opens; from the journal to the
    // members, it just closes.
    if (form->FormName() != KMembers) form->CloseUIForm();
    // The string_view makes this compare the letters; two bare const char pointers would be
    // compared by address.
    if (chosen->form != std::string_view(KMembers)) BaseUIForm::OpenUIForm(chosen->form);
}

}  // namespace ui
