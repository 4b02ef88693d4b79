/*
 * Draws a ranking of guild members as a podium, a list below it and the player's own row. A
 * derived form calls AwaitRanking before it asks for data and SetRanking when it has them; both
 * redraw. ShowRanking then splits _rows into _best and _others, from which FillRow and the taps
 * read.
 */
#include "ui/guild/GuildRanking.h"

#include <algorithm>

#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/parts/Guild.h"
#include "ui/pvp/ShowPlayer.h"
#include "ui/widgets/Podium.h"
#include "ui/widgets/RankedRow.h"

namespace ui {

using namespace engine;
using player::PlayerData;

namespace {

constexpr int32_t KFormationOfGuild = 7;  // in which others are shown from here

// The result points into the guild's member list, so callers copy the member or test for null at
// once and don't keep the pointer.
const Msg::GuildMemberInfo* Find(int64_t id) {
    const auto guild = PlayerData::instance().guild->guildAllA;
    if (!guild) return nullptr;
    const auto found = std::ranges::find(guild->list(), id, &Msg::GuildMemberInfo::role_id);
    return found == guild->list().end() ? nullptr : &*found;
}

}  // namespace

RankedMember::RankedMember(int64_t id) {
    // For someone who isn't found, _member stays a default message with role_id 0 and an empty
    // name.
    if (const auto member = Find(id)) _member = *member;
}

bool RankedMember::IsInGuild(int64_t id) {
    return Find(id) != nullptr;
}

std::string RankedMember::Power() const {
    // Role_id 0 marks one who wasn't found; he gets an empty text rather than a power of 0.
    return _member.role_id() ? framework::Number(_member.pr()) : "";
}

void GuildRanking::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("Rows")->filled.Add(this, &GuildRanking::FillRow);
    OnRowClick("Rows", "Portrait", [this](int row) { Visit(_others[row].playerid()); });
    Need<Podium>("Podium")->chosen = {this, [this](int32_t place) {
                                          for (auto& row : _best)
                                              if (row.rank() == place) Visit(row.playerid());
                                      }};
    Draw(&GuildRanking::ShowRanking);
}

void GuildRanking::AwaitRanking() {
    SetRanking({}, 0, 0);
    // Goes after SetRanking, which turns _isSet on.
    _isSet = false;
}

void GuildRanking::SetRanking(const Rows& rows, int32_t ownPlace, int64_t ownScore) {
    _isSet = true;
    _rows = rows;
    _ownPlace = ownPlace;
    _ownScore = ownScore;
    Redraw();
}

// The guild's members may become known only now.
void GuildRanking::ShowRanking() {
    // Both are built anew from the untouched _rows at each drawing, since membership may have
    // changed. Ranks aren't closed up: if the second has left and is passed over, his place stays
    // empty and the third remains third.
    _best.Clear();
    _others.Clear();
    for (auto& row : _rows)
        if (_gone == Gone::Nameless || RankedMember::IsInGuild(row.playerid()))
            *(row.rank() <= Podium::KPlaces ? _best : _others).Add() = row;
    // Equal ranks keep the order in which they came. _best needs no sorting, as its entries are
    // given to the podium with their rank and found again by it.
    std::ranges::stable_sort(_others, {}, &Msg::GuildMonsterRankBase::rank);
    std::vector<Podium::Best> best;
    for (auto& row : _best)
        best.emplace_back(row.rank(), RankedMember(row.playerid()), framework::Number(row.score()));
    const auto& player = PlayerData::instance();
    // An empty podium may say that nobody is ranked only once the ranking is set. If those who
    // left are passed over, the guild must be known too, because without it IsInGuild is false for
    // everyone.
    const bool isKnown = _isSet && (_gone == Gone::Nameless || player.guild->guildAllA);
    Need<Podium>("Podium")->SetBest(best, isKnown ? "UI_RankNobody" : "");
    Need<RecyclingList>("Rows")->SetCount(_others.size());
    Need<RankedRow>("OwnRow")->SetOwn(_ownPlace, framework::Number(_ownScore));
    framework::Fill(this).Text(
        "OwnRow/Fighting",
        framework::Number(static_cast<int64_t>(
            player.formations->GetTeamFighting(player.CurrentFormationIndex()))));
}

void GuildRanking::FillRow(Ref<Node> row, int index) {
    // The index refers to the sorted _others, whose size ShowRanking gave to the list.
    const auto& entry = _others[index];
    const RankedMember member(entry.playerid());
    row->Need<RankedRow>("")->SetData(entry.rank(), member, framework::Number(entry.score()));
    framework::Fill(row).Text("Fighting", member.Power());
}

void GuildRanking::Visit(int64_t member) {
    if (member != PlayerData::LoginPlayerID) ShowPlayer(*this, member, KFormationOfGuild);
}

}  // namespace ui
