/*
 * Works on the guild data kept inside the player: members with their posts, applicants, journal,
 * experience and level. An OwnGuild holds only references, so whatever it changes is changed in
 * the player at once. Its constructor first makes sure that the stored guild is the one that the
 * player's info names, and the other methods rely on that. For others, little more than id and
 * post is stored; names and the rest are filled in when they are shown.
 */
#include "server/OwnGuild.h"

#include <algorithm>
#include <utility>

#include "config/tables/CfgMgr.h"
#include "config/tables/guildExpData.pb.h"
#include "engine/core/Clock.h"
#include "engine/core/Lists.h"
#include "server/Guilds.h"
#include "server/Refusal.h"

namespace server {
namespace {

constexpr int KLongestJournal = 60;

auto IdIs(int64_t id) {
    return [id](const Msg::GuildMemberInfo& member) { return member.role_id() == id; };
}

template <class List>
bool Erase(List& list, int64_t id) {
    const auto found = std::ranges::find_if(list, IdIs(id));
    if (found == list.end()) return false;
    list.erase(found);
    return true;
}

}  // namespace

OwnGuild::OwnGuild(Player& player) : _player(player), _all(player.guild.all) {
    if (!Exists(player)) throw Refusal(Msg::ERR_GUILD_NO);
    // The ids differ while the stored guild is still empty or is another one; then it is built
    // anew before anything else reads it.
    if (Info().baseinfo().id() != player.info.guildid()) FromTable();
}

// The files to begin from name only the player's post.
void OwnGuild::FromTable() {
    // Read before the next line overwrites the list. The first entry is taken for the player's
    // own; without one he is a plain member.
    const int32_t post = _all.list().empty() ? Msg::EGuildPositionType_Member : _all.list(0).lvl();
    _all = GuildFromTable(_player, _player.info.guildid());
    // If the player is to be president, the table's first member steps down a post. This needs a
    // table guild that has a member.
    if (post == Msg::EGuildPositionType_Leader)
        _all.mutable_list(0)->set_lvl(Msg::EGuildPositionType_CoLeader);
    Admit(_player.info.id());
    Self().set_lvl(post);
    _player.guild.self.set_guild_id(Info().baseinfo().id());
    _player.guild.self.set_guild_lv(Info().baseinfo().lv());
}

void OwnGuild::Join(Player& player, const Msg::GuildAllA& chosen) {
    player.guild.all = chosen;
    player.guild.requests.Clear();
    // Must be set before OwnGuild is made below: the constructor throws without a guild id, and if
    // the id weren't the one just copied it would replace the chosen guild with the table's.
    player.info.set_guildid(chosen.guild().baseinfo().id());
    auto& self = player.guild.self;
    self.set_guild_id(player.info.guildid());
    self.set_guild_lv(chosen.guild().baseinfo().lv());
    self.mutable_guildmonsterginfo()->set_guildmonsterlv(1);
    OwnGuild own(player);
    own.Admit(player.info.id());
    if (chosen.list().empty()) own.Self().set_lvl(Msg::EGuildPositionType_Leader);
}

// What he has done today counts in his next guild, too, where he also gets his order.
void OwnGuild::Leave() {
    // Empties members, applicants, journal, gifts and requests in one go; the next lines bring
    // back what outlasts the guild. _all stays a valid reference, now to an empty guild.
    const auto left = std::exchange(_player.guild, {});
    _player.guild.mill = left.mill;
    _player.guild.self.set_guild_sign(left.self.guild_sign());
    _player.guild.self.set_raid_times(left.self.raid_times());
    if (_player.data.has_guildmonsterpinfo()) {
        _player.data.mutable_guildmonsterpinfo()->clear_contributionall();
        _player.data.mutable_guildmonsterpinfo()->clear_battlehurt();
    }
    _player.info.clear_guildid();
}

Msg::GuildBaseInfo OwnGuild::Base() const {
    auto base = _all.guild().baseinfo();
    // Counted from the list on a copy, so Admit and Dismiss needn't keep the number in the stored
    // base info up to date.
    base.set_num(_all.list_size());
    return base;
}

Msg::GuildAllA OwnGuild::Shown() const {
    auto shown = _all;
    for (auto& member : *shown.mutable_list()) {
        const int32_t post = member.lvl();
        member = MemberOf(_player, member.role_id());
        member.set_lvl(post);
        member.set_guild_id(_player.info.guildid());
    }
    for (auto& guild : AllGuilds(_player))
        if (guild.id() == _player.info.guildid())
            *shown.mutable_guild()->mutable_baseinfo() = guild;
    return shown;
}

OwnGuild::Member* OwnGuild::Find(int64_t id) {
    const auto found = std::ranges::find_if(*_all.mutable_list(), IdIs(id));
    return found == _all.mutable_list()->end() ? nullptr : &*found;
}

OwnGuild::Member& OwnGuild::Need(int64_t id) {
    const auto member = Find(id);
    if (!member) throw Refusal(Msg::ERR_GUILD_ROLE_NO);
    return *member;
}

OwnGuild::Member& OwnGuild::Self() {
    return Need(_player.info.id());
}

void OwnGuild::NeedPost(int32_t lowest) {
    if (Self().lvl() < lowest) throw Refusal(Msg::ERR_GUILD_RIGHT);
}

void OwnGuild::Admit(int64_t id) {
    auto& member = *_all.add_list();
    member.set_role_id(id);
    member.set_lvl(Msg::EGuildPositionType_Member);
}

void OwnGuild::Dismiss(int64_t id) {
    Erase(*_all.mutable_list(), id);
}

// Experience counts from the beginning of the present level, so each step up takes off its cost,
// and one gain can bring several levels. With costs of 100 and then 150, a gain of 260 from
// nothing leaves 10 two levels higher. At the last level it just piles up.
void OwnGuild::Grow(int32_t experience) {
    auto& base = *Info().mutable_baseinfo();
    Info().set_exp(Info().exp() + experience);
    while (true) {
        const auto level = config::CfgMgr::GetRecordById<Config::guildExpData>(base.lv());
        const auto next = config::CfgMgr::GetRecordById<Config::guildExpData>(base.lv() + 1);
        const int32_t needed = level ? engine::ShownAt(level->cost(), 1) : 0;
        if (!next || Info().exp() < needed) return;
        Info().set_exp(Info().exp() - needed);
        base.set_lv(next->id());
        _player.guild.self.set_guild_lv(next->id());
        _player.Push(_player.guild.self);
    }
}

// ---------------------------------------------------------------- who would like to join

Msg::GuildApplyA OwnGuild::Applicants() const {
    Msg::GuildApplyA shown;
    for (auto& applicant : _player.guild.applicants.list())
        *shown.add_list() = MemberOf(_player, applicant.role_id());
    return shown;
}

void OwnGuild::Apply(int64_t id) {
    auto& list = *_player.guild.applicants.mutable_list();
    if (std::ranges::any_of(list, IdIs(id))) return;
    list.Add()->set_role_id(id);
    TellApplicants();
}

bool OwnGuild::DropApplicant(int64_t id) {
    if (!Erase(*_player.guild.applicants.mutable_list(), id)) return false;
    TellApplicants();
    return true;
}

// Nobody else could answer them, and put out the red dot.
void OwnGuild::TellApplicants() {
    if (Self().lvl() < Msg::EGuildPositionType_Official) return;
    Msg::GuildApplyNum count;
    count.set_apply_num(_player.guild.applicants.list_size());
    _player.Push(count);
}

// ---------------------------------------------------------------- the journal

void OwnGuild::Note(Msg::TGuildMsgType what, int64_t who, int64_t whom) {
    Msg::GuildNotify news;
    auto& entry = *news.add_list();
    entry.mutable_msginfo()->set_msg_type(what);
    entry.mutable_msginfo()->set_p_id(who);
    entry.mutable_msginfo()->set_r_id(whom);
    entry.mutable_msginfo()->set_msgtime(engine::Clock::UtcSeconds());
    // Names and posts are written down as they are now, so later changes don't touch the line. Who
    // isn't a member gets no post: to show it, a dismissal has to be noted before Dismiss.
    entry.set_p_name(MemberOf(_player, who).name());
    entry.set_r_name(MemberOf(_player, whom).name());
    if (const auto member = Find(who)) entry.set_p_lv(member->lvl());
    if (const auto member = Find(whom)) entry.set_r_lv(member->lvl());
    auto& all = *_player.guild.journal.mutable_list();
    *all.Add() = entry;
    // Each call adds one line, so dropping one from the front is enough: the 61st pushes out the
    // oldest.
    if (all.size() > KLongestJournal) all.erase(all.begin());
    _player.Push(news);
}

void OwnGuild::TellAll() {
    _player.Push(_player.guild.self);
    _player.Push(_player.guild.journal);
    TellApplicants();
}

}  // namespace server
