/*
 * Makes up the rival guilds from a fixed table and shows them together with the player's own. The
 * members aren't listed anywhere: a person's id alone decides his guild and seat, through SeatOf
 * and its reverse At, so the same people always turn up in the same places. The player's guild may
 * be one from the table; then OwnGuild answers for it, and the table's version is passed over.
 */
#include "server/Guilds.h"

#include <algorithm>
#include <tuple>

#include "config/tables/CfgMgr.h"
#include "config/tables/guildExpData.pb.h"
#include "engine/core/Clock.h"
#include "server/OwnGuild.h"
#include "server/People.h"
#include "server/Refusal.h"

namespace server {
namespace {

struct Guild {
    const char* name;
    const char* notice;
    // The members fill the seats from 0 up to members - 1.
    int32_t badge, level, members;
    Joining joining;
    double power;  // that it asks for, as a share of the player's
};

// Their ids are their places in this list, from 1 on.
constexpr Guild KGuilds[] = {
    {"The Last Lantern", "Boss at eight, cake at nine.\nNewcomers, bring a mug!", 1, 3, 14,
     ByRequest, 0.5},
    {"Foam & Friends", "Anybody is welcome. Wipe your boots.", 2, 5, 18, Direct, 0},
    {"Royal Crumbs", "We share everything but the cheese.", 3, 7, 31, ByRequest, 0.9},
    {"Paws Off", "Feed the cat before the fight.", 8, 4, 28, Direct, 0},
    {"Blunt Blades", "Strong arms only. Bring a whetstone.", 5, 9, 22, Direct, 0.95},
    {"Old Herrings", "We fight when the tide is in.", 10, 2, 9, Direct, 0},
    {"Night Watch", "Who sleeps, guards the soup.", 9, 6, 20, ByRequest, 0.7},
    {"Lucky Stars", "Wish first, then strike.", 4, 8, 33, Direct, 0.8},
    {"Quiet Company", "We know each other. That will do.", 17, 5, 12, Closed, 0},
    {"Copper Kettle", "Tea at five, altar at six.", 12, 1, 6, Direct, 0},
    {"Seven Spoons", "There is always one more plate.", 23, 3, 21, Direct, 0.4},
    {"Moss & Mortar", "", 27, 4, 17, ByRequest, 0.6},
    {"Iron Geese", "Honk before you charge.", 31, 10, 40, Direct, 0.95},
    {"The Back Table", "Best seats in the house.", 36, 2, 11, Direct, 0.3},
    {"Candle Enders", "One light each. Together it is day.", 41, 6, 26, ByRequest, 0.8},
    {"Bread Knights", "Crusty outside, soft inside.", 44, 1, 4, Direct, 0},
};
// Also the step between two seats of a guild, so another row in the list moves people to other
// guilds and seats.
constexpr int32_t KCount = std::size(KGuilds);

// A rival's guild and his place in it. Whoever stands behind its last member has none.
std::pair<int32_t, int32_t> SeatOf(int64_t id) {
    const auto number = static_cast<int32_t>(id - KFirstPerson);
    // With 16 guilds, person number 35 is in guild 35 % 16 + 1 = 4, on seat 35 / 16 = 2. At turns
    // that back into 3 + 2 * 16 = 35.
    return {number % KCount + 1, number / KCount};
}

int64_t At(int32_t guildID, int32_t seat) {
    return KFirstPerson + guildID - 1 + int64_t{seat} * KCount;
}

int32_t PostAt(int32_t seat) {
    return seat == 0  ? Msg::EGuildPositionType_Leader
           : seat < 3 ? Msg::EGuildPositionType_CoLeader
           : seat < 6 ? Msg::EGuildPositionType_Official
                      : Msg::EGuildPositionType_Member;
}

Msg::GuildBaseInfo FromTable(int32_t guildID, int32_t powerOfPlayer) {
    const Guild& guild = KGuilds[guildID - 1];
    Msg::GuildBaseInfo base;
    base.set_id(guildID);
    base.set_lv(guild.level);
    base.set_name(guild.name);
    base.set_notice(guild.notice);
    base.set_icon(guild.badge);
    base.set_jointype(guild.joining);
    // Rounded down to full hundreds: half of a power of 12345 is 6172, which becomes 6100.
    base.set_joinpr(static_cast<int32_t>(guild.power * powerOfPlayer) / 100 * 100);
    base.set_num(guild.members);
    return base;
}

}  // namespace

Msg::GuildBaseInfo GuildOf(Player& player, int64_t id) {
    // Asked first, because somebody who has joined the player's guild still has an id that leads
    // to his old seat in the table.
    if (OwnGuild::Exists(player) && OwnGuild(player).Find(id)) return OwnGuild(player).Base();
    const auto [guildID, seat] = SeatOf(id);
    // Whoever has left the player's guild, or was sent away, is free.
    const bool isGone = guildID == player.info.guildid();
    // The range must be tested before the table is read, as an id below KFirstPerson can lead to a
    // guild number outside it. The empty answer has the id 0, which stands for no guild.
    if (id < KFirstPerson || id >= KFirstPerson + KPeople || isGone ||
        seat >= KGuilds[guildID - 1].members)
        return {};
    // With a power of 0 the guild seems to ask for none; use GuildFromTable or AllGuilds where
    // that figure matters.
    return FromTable(guildID, 0);
}

Msg::GuildAllA GuildWithMembers(Player& player, int32_t guildID) {
    // The test for 0 keeps a player without a guild, whose guildid is 0 as well, away from
    // OwnGuild; GuildFromTable then refuses the number.
    if (guildID && guildID == player.info.guildid()) return OwnGuild(player).Shown();
    auto guild = GuildFromTable(player, guildID);
    // The rank exists only in comparison with the others, so it is looked up in the full list.
    for (auto& ranked : AllGuilds(player))
        if (ranked.id() == guildID)
            guild.mutable_guild()->mutable_baseinfo()->set_rank(ranked.rank());
    return guild;
}

Msg::GuildAllA GuildFromTable(Player& player, int32_t guildID) {
    if (guildID < 1 || guildID > KCount) throw Refusal(Msg::ERR_GUILD_NO);
    Msg::GuildAllA guild;
    *guild.mutable_guild()->mutable_baseinfo() = FromTable(guildID, Self(player).power);
    for (int32_t seat = 0; seat < KGuilds[guildID - 1].members; ++seat) {
        auto& member = *guild.add_list() = MemberOf(player, At(guildID, seat));
        member.set_guild_id(guildID);
        // lvl is the post in the guild, while lv, set by MemberOf, is the person's level.
        member.set_lvl(PostAt(seat));
    }
    return guild;
}

std::vector<Msg::GuildBaseInfo> AllGuilds(Player& player) {
    std::vector<Msg::GuildBaseInfo> all;
    const int32_t power = Self(player).power;
    for (int32_t id = 1; id <= KCount; ++id)
        if (id != player.info.guildid()) all.push_back(FromTable(id, power));
    if (OwnGuild::Exists(player)) all.push_back(OwnGuild(player).Base());
    // By level, then by members, the highest first. Foam & Friends with 18 members comes before
    // Quiet Company with 12, both being of level 5. Equal ones keep their order, which puts the
    // player's own guild behind its equals.
    std::ranges::stable_sort(all, std::greater(), [](const Msg::GuildBaseInfo& guild) {
        return std::pair(guild.lv(), guild.num());
    });
    for (size_t i = 0; i < all.size(); ++i) all[i].set_rank(static_cast<int32_t>(i + 1));
    return all;
}

Msg::GuildMemberInfo MemberOf(Player& player, int64_t id) {
    const auto person = id == player.info.id() ? Self(player) : PersonOf(player, id);
    Msg::GuildMemberInfo member;
    member.set_role_id(id);
    member.set_name(person.name);
    member.set_icon(person.portrait);
    member.set_showportrait(person.showPortrait);
    member.set_showframe(person.showFrame);
    member.set_lv(person.level);
    member.set_pr(person.power);
    // A logout time of 0 means that he is there, and then no time away is set. For the others it
    // is at least 1, so somebody who has left within this second doesn't look present.
    if (person.lastLogout)
        member.set_afk_time(
            std::max(1, static_cast<int32_t>(engine::Clock::UtcSeconds() - person.lastLogout)));
    return member;
}

// Tries up to 50 people, and the same beat tries the same ones in the same order: beat 2 starts at
// number 74, then 175, then 276, wrapped at KPeople. Whoever is taken has no guild, is present and
// has at least the power asked for. 0 means that nobody was found.
int64_t SomebodyWithoutGuild(Player& player, int64_t beat, int32_t power) {
    constexpr int KTries = 50;
    for (int i = 0; i < KTries; ++i) {
        const int64_t id = KFirstPerson + (beat * 37 + i * 101) % KPeople;
        if (GuildOf(player, id).id() != 0) continue;
        const auto person = PersonOf(player, id);
        if (person.lastLogout == 0 && person.power >= power) return id;
    }
    return 0;
}

int32_t RoomIn(const Msg::GuildBaseInfo& guild) {
    const auto level = config::CfgMgr::GetRecordById<Config::guildExpData>(guild.lv());
    // A level without a row has no room. The result falls below 0 if a guild has more members than
    // its level allows, so test for more than 0.
    return level ? level->member() - guild.num() : 0;
}

}  // namespace server
