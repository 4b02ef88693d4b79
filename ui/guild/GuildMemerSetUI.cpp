/*
 * Offers what the player may do with a member of his guild, judged by both their posts, and
 * carries it out. BuildMemberMenu must come first: it stores the member, his row and the entries
 * that ShowEntries draws and Choose picks from by index. An entry with a question goes to Decide,
 * which waits for the player's consent and then for the guild part, and has GuildAUI show the
 * guild anew; the one without a question only shows the member.
 */
#include "ui/guild/GuildMemerSetUI.h"

#include "framework/Confirmed.h"
#include "framework/ConstantTable.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/Plain.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "player/parts/Guild.h"
#include "proto/Guild.pb.h"
#include "ui/guild/GuildAUI.h"
#include "ui/pvp/ShowPlayer.h"
#include "ui/widgets/PlaceAbove.h"

namespace ui {

using namespace engine;
using framework::GetString;
using framework::UIManager;
using player::Guild;
using player::PlayerData;

COMPONENT(GuildMemerSetUI) {}

struct GuildMemerSetUI::Entry {
    const char* label;
    const char* question = nullptr;  // none: he is only looked at
    Msg::TGuildType what = {};
    int32_t highest = Msg::EGuildPositionType_Leader;  // whom it can be done to
    int32_t (*newPost)(int32_t post) = nullptr;        // what he would be
};

namespace {

using Entry = GuildMemerSetUI::Entry;

constexpr int32_t KMember = Msg::EGuildPositionType_Member,
                  KOfficial = Msg::EGuildPositionType_Official,
                  KDeputy = Msg::EGuildPositionType_CoLeader;

int32_t Higher(int32_t post) {
    return post == KOfficial ? KDeputy : KOfficial;
}
int32_t Lower(int32_t post) {
    return post == KDeputy ? KOfficial : KMember;
}

const Entry KLook = {"UI_GuildLookInfo"};
// For a deputy the president gets down, give and expel, but not up, which ends at KOfficial. The
// comparison in EntriesFor needs the posts' numbers to rise from member to leader.
const Entry KOfPresident[] = {
    {"UI_GuildPositionUp", "UI_GuildUpPosition", Msg::up, KOfficial, &Higher},
    {"UI_GuildPositionDown", "UI_GuildDownPosition", Msg::down, Msg::EGuildPositionType_Leader,
     &Lower},
    {"UI_GuildPositionGive", "UI_GuildGivePosition", Msg::gave},
    {"UI_GuildPositionExpel", "UI_GuildExpelPosition", Msg::expel}};
// For an official the deputy gets only expel besides the look, for a plain member both entries,
// and for another deputy neither.
const Entry KOfDeputy[] = {
    {"UI_GuildPositionExpel", "UI_GuildExpelPosition", Msg::expel, KOfficial},
    {"UI_GuildPositionUp", "UI_GuildUpPosition", Msg::up, KMember, &Higher}};

// The pointers lead to the constants above, not to copies, so they remain valid after the menu has
// closed and while Decide waits.
std::vector<const Entry*> EntriesFor(int32_t post) {
    std::vector<const Entry*> entries = {&KLook};
    const auto add = [&](auto& more) {
        for (auto& entry : more)
            if (post <= entry.highest) entries.push_back(&entry);
    };
    const int32_t own = PlayerData::instance().guild->Position();
    if (own == Msg::EGuildPositionType_Leader) add(KOfPresident);
    if (own == KDeputy) add(KOfDeputy);
    return entries;
}

}  // namespace

void GuildMemerSetUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnRowClick("Entries", "", &GuildMemerSetUI::Choose);
    Draw(&GuildMemerSetUI::ShowEntries);
}

void GuildMemerSetUI::BuildMemberMenu(const Msg::GuildMemberInfo& member, const Ref<Node>& row) {
    _member = std::make_shared<Msg::GuildMemberInfo>(member);
    _row = row;
    _entries = EntriesFor(member.lvl());
    Redraw();
}

void GuildMemerSetUI::ShowEntries() {
    framework::FillRows(Need<Node>("Entries"), "UIForm/Guild/MemberEntry", _entries,
                        [](const Ref<Node>& button, const Entry* entry) {
                            // KLook leaves what at its zero value, so the question is tested, too,
                            // lest the look turn red.
                            framework::Fill(button)
                                .Text("Label", GetString(entry->label))
                                .Color("Label", entry->what == Msg::expel && entry->question
                                                    ? framework::Hex(0xA93230)
                                                    : framework::Hex(0x3B2019));
                        });
    // Placed once the rows are filled in; before the first BuildMemberMenu there is no row to go
    // by.
    if (_row) PlaceAbove(*_row, Need<Node>("Entries"), Need<Node>("Pointer"));
}

void GuildMemerSetUI::Choose(int index) {
    const auto entry = _entries[index];
    CloseUIForm();
    const auto guild = UIManager::instance().Get<GuildAUI>();
    if (entry->question)
        Run(Decide(entry, _member));
    else if (guild)
        ShowPlayer(*guild, _member->role_id());
}

// The member is held by a shared pointer of its own, for _member may already be another's when the
// player answers.
Routine GuildMemerSetUI::Decide(const Entry* entry,
                                std::shared_ptr<const Msg::GuildMemberInfo> member) {
    // Only up and down name a new post, such as deputy for an official who rises; for give and
    // expel it is empty.
    const auto post =
        entry->newPost ? Guild::GetGuildPositionName(entry->newPost(member->lvl())) : "";
    const auto question =
        config::Format(GetString(entry->question), framework::Plain(member->name()), post);
    if (!co_await framework::Confirmed(question, GetString("UI_GuildTips"))) co_return;
    if (!co_await PlayerData::instance().guild->Decide(entry->what, member->role_id())) co_return;
    // Looked up only now, since it may have been closed during the two waits.
    if (const auto guild = UIManager::instance().Get<GuildAUI>()) guild->ShowOwnGuild();
}

}  // namespace ui
