/*
 * Fills one row of a member list from the member's record: name, post, power, portrait and whether
 * he is on-line. It keeps nothing of the record, so a row can be filled again for another member.
 */
#include "ui/guild/GuildNumberInfo.h"

#include <map>

#include "framework/ConstantTable.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/parts/Friends.h"
#include "player/parts/Guild.h"
#include "proto/Guild.pb.h"
#include "ui/widgets/Inks.h"
#include "ui/widgets/ItemRolePortrait.h"

namespace ui {

COMPONENT(GuildNumberInfo) {}

namespace {

using framework::Hex;
using framework::Number;

struct Pill {
    engine::Color ground, letters;
};
// Colours of the label behind a post and of its letters, by the post's number.
const std::map<int32_t, Pill> KPosts = {
    {Msg::EGuildPositionType_Member, {Hex(0xDDBD89), inks::KPlain}},
    {Msg::EGuildPositionType_Official, {Hex(0x3D5A9E), Hex(0xFFFFFF)}},
    {Msg::EGuildPositionType_CoLeader, {Hex(0x7E59BC), Hex(0xFFFFFF)}},
    {Msg::EGuildPositionType_Leader, {Hex(0xF4B945), inks::KPlain}}};

}  // namespace

void GuildNumberInfo::SetMember(const Msg::GuildMemberInfo& member) {
    const auto post = KPosts.find(member.lvl());
    // A post that isn't in the table gets the colours of the map's first entry. The map is sorted
    // by key, so that is the lowest post number, whatever order the entries are written in.
    const auto& pill = (post == KPosts.end() ? KPosts.begin() : post)->second;
    // An afk_time of 0 means on-line; other values are turned into a text of how long ago.
    framework::Fill(this)
        .Text("Name", member.name())
        .Text("Post/Label", player::Guild::GetGuildPositionName(member.lvl()))
        .Color("Post", pill.ground)
        .Color("Post/Label", pill.letters)
        .Text("Power", Number(member.pr()))
        .Text("Status", member.afk_time() == 0 ? framework::GetString("UI_On-line")
                                               : player::AgoText(member.afk_time()))
        .Color("Status", member.afk_time() == 0 ? inks::KGood : inks::KSoft)
        .Shown("Own", member.role_id() == player::PlayerData::LoginPlayerID);
    Need<ItemRolePortrait>("Portrait")
        ->SetData(member.icon(), member.lv(), member.showportrait(), member.showframe());
}

}  // namespace ui
