// Guilds and their members: who joins, who decides, and what the founder writes on the door.
#include "server/answers/Guild.h"

#include <algorithm>

#include "config/tables/CfgMgr.h"
#include "config/tables/guildConfig.pb.h"
#include "engine/core/Clock.h"
#include "server/Answers.h"
#include "server/Chores.h"
#include "server/Guilds.h"
#include "server/OwnGuild.h"
#include "server/People.h"
#include "server/Purse.h"
#include "server/Unlocks.h"

namespace server {
namespace {

constexpr int32_t KFounded = 1001;  // the id of the player's own foundation
constexpr int KMostRequests = 5, KSecondsToDecide = 60, KBadges = 50, KHighestPower = 10'000'000;

// ---- coming and going

void Enter(Player& player, const Msg::GuildAllA& chosen) {
    // Join comes first: the push and the note after it are both about the guild that the player
    // has just entered. Direct entry, accepted requests and foundations all pass through here.
    OwnGuild::Join(player, chosen);
    player.Push(player.guild.self);
    OwnGuild(player).Note(Msg::GM_add, player.info.id(), player.info.id());
}

void Apply(Player& player, int32_t guildID) {
    NeedOpen(player, Msg::EGameFunction_Guild);
    if (OwnGuild::Exists(player)) throw Refusal(Msg::ERR_GUILD_HAS);
    const auto chosen = GuildWithMembers(player, guildID);
    const auto& base = chosen.guild().baseinfo();
    // Only Direct and ByRequest let anybody in; a jointype above them refuses before the room is
    // even looked at.
    if (base.jointype() > ByRequest) throw Refusal(Msg::ERR_GUILD_VERIFY_NO);
    if (RoomIn(base) < 1) throw Refusal(Msg::ERR_GUILD_FULL);
    if (base.jointype() == Direct) return Enter(player, chosen);
    auto& asked = *player.guild.requests.mutable_list();
    // Looked for before the limit, so asking the same guild twice is told as a repeat even when
    // the list is full.
    if (std::ranges::any_of(asked, [&](auto& one) { return one.msginfo().p_id() == guildID; }))
        throw Refusal(Msg::ERR_GUILD_VERIFY_AGAIN);
    if (asked.size() >= KMostRequests) throw Refusal(Msg::ERR_GUILD_APPLY_FULL);
    auto& request = *asked.Add()->mutable_msginfo();
    request.set_p_id(guildID);
    // DecideOnRequests counts its waiting time from here.
    request.set_msgtime(engine::Clock::UtcSeconds());
}

void Exit(Player& player) {
    OwnGuild own(player);
    // A leader can go only when he is the last member; otherwise he has to hand over first.
    if (own.Self().lvl() == Msg::EGuildPositionType_Leader && own.Base().num() > 1)
        throw Refusal(Msg::ERR_GUILD_RIGHT);
    own.Leave();
}

// ---- what officers decide

// A president over everybody else, his deputies over officials and plain members.
OwnGuild::Member& NeedSubordinate(Player& player, OwnGuild& own, int64_t id) {
    auto& member = own.Need(id);
    own.NeedPost(Msg::EGuildPositionType_CoLeader);
    // Posts compare as numbers, and the other's must be strictly lower, so deputies can't decide
    // about each other.
    if (id == player.info.id() || member.lvl() >= own.Self().lvl())
        throw Refusal(Msg::ERR_GUILD_RIGHT);
    return member;
}

void Promote(Player& player, OwnGuild& own, int64_t id) {
    auto& member = NeedSubordinate(player, own, id);
    // Nobody raises another to his own post. A member at post 2 can be promoted by one at 4, but
    // not by one at 3. The leader's post therefore passes only through HandOver.
    if (member.lvl() + 1 >= own.Self().lvl()) throw Refusal(Msg::ERR_GUILD_RIGHT_UNABLE);
    member.set_lvl(member.lvl() + 1);
    own.Note(Msg::GM_up, player.info.id(), id);
}

void Demote(Player& player, OwnGuild& own, int64_t id) {
    // Stricter than NeedSubordinate, which would let deputies through as well.
    own.NeedPost(Msg::EGuildPositionType_Leader);
    auto& member = NeedSubordinate(player, own, id);
    if (member.lvl() <= Msg::EGuildPositionType_Member) throw Refusal(Msg::ERR_GUILD_RIGHT_UNABLE);
    member.set_lvl(member.lvl() - 1);
    own.Note(Msg::GM_down, player.info.id(), id);
}

void Expel(Player& player, OwnGuild& own, int64_t id) {
    NeedSubordinate(player, own, id);
    // Noted while the member still belongs to the guild.
    own.Note(Msg::GM_expel, player.info.id(), id);
    own.Dismiss(id);
}

void HandOver(Player& player, OwnGuild& own, int64_t id) {
    own.NeedPost(Msg::EGuildPositionType_Leader);
    // The successor must be raised before the leader steps down. NeedSubordinate compares him with
    // the leader's present post, and a deputy would no longer stand below somebody who had just
    // become a deputy himself.
    NeedSubordinate(player, own, id).set_lvl(Msg::EGuildPositionType_Leader);
    own.Self().set_lvl(Msg::EGuildPositionType_CoLeader);
    own.Note(Msg::GM_gave, player.info.id(), id);
}

void Accept(Player&, OwnGuild& own, int64_t id) {
    own.NeedPost(Msg::EGuildPositionType_Official);
    // Room is checked before the applicant is dropped, so in a full guild he stays on the list and
    // can be accepted later.
    if (RoomIn(own.Base()) < 1) throw Refusal(Msg::ERR_GUILD_FULL);
    // Fails for somebody who isn't on the list, so an officer can't admit a person who never
    // asked, nor the same one twice.
    if (!own.DropApplicant(id)) throw Refusal(Msg::ERR_GUILD_ROLE_NO);
    own.Admit(id);
    own.Note(Msg::GM_add, id, id);
}

void Reject(Player&, OwnGuild& own, int64_t id) {
    own.NeedPost(Msg::EGuildPositionType_Official);
    if (!own.DropApplicant(id)) throw Refusal(Msg::ERR_GUILD_ROLE_NO);
}

// ---- founding and settings

void NeedNewName(Player& player, const std::string& name) {
    // Holds for an empty name as well as for one made only of spaces.
    if (name.find_first_not_of(' ') == name.npos) throw Refusal(Msg::ERR_PlayerNameEmpty);
    // Names are compared in the form that GuildFindR searches by, so two guilds can't differ
    // merely in what the search ignores.
    for (auto& guild : AllGuilds(player))
        if (AsSearched(guild.name()) == AsSearched(name)) throw Refusal(Msg::ERR_GUILD_EXIST);
}

// Shared by founding and later changes. The name is left out on purpose of neither caller's wish
// being lost: Found sets it itself, and a change keeps the old one. Numbers out of range are drawn
// to the nearest limit, so icon 70 becomes 50 and icon 0 becomes 1.
void Write(const Msg::GuildChangeR& wish, Msg::GuildBaseInfo& base) {
    base.set_icon(std::clamp(wish.icon(), 1, KBadges));
    base.set_notice(wish.notice());
    base.set_jointype(wish.jointype());
    base.set_joinpr(std::clamp(wish.joinpr(), 0, KHighestPower));
}

void Found(Player& player, const Msg::GuildChangeR& wish, Msg::GuildChangeA& answer) {
    NeedOpen(player, Msg::EGameFunction_Guild);
    if (OwnGuild::Exists(player)) throw Refusal(Msg::ERR_GUILD_HAS);
    // All these checks stand before the payment, so a name already in use costs nothing.
    NeedNewName(player, wish.name());
    const int32_t price = config::CfgMgr::NeedRecordById<Config::guildConfig>(1)->price();
    Purse(player).Take(Msg::EObject_VRmb, price);
    Msg::GuildAllA founded;
    auto& base = *founded.mutable_guild()->mutable_baseinfo();
    base.set_id(KFounded);
    base.set_lv(1);
    base.set_name(wish.name());
    Write(wish, base);
    // Only from here on does player.guild.self describe the new guild, which is why the answer
    // copies it afterwards.
    Enter(player, founded);
    *answer.mutable_result() = Thing(Msg::EObject_VRmb, -price);
    *answer.mutable_self() = player.guild.self;
}

}  // namespace

NOTICE(GuildSelfR) {
    OwnGuild(player).TellAll();
}

ANSWER(GuildAllR, GuildAllA) {
    answer = GuildWithMembers(player, request.guild_id());
}

// By name; without one all of them, those first that would take the player.
ANSWER(GuildFindR, GuildFindA) {
    // An empty text is found at the start of any name, so a search without a name needs no case of
    // its own.
    const auto name = AsSearched(request.name());
    for (auto& guild : AllGuilds(player))
        if (AsSearched(guild.name()).find(name) != std::string::npos) *answer.add_list() = guild;
    const int32_t power = Self(player).power;
    // Stable, so that both the guilds that would take the player and the rest keep the order of
    // AllGuilds.
    std::ranges::stable_partition(*answer.mutable_list(), [power](auto& guild) {
        return guild.jointype() <= ByRequest && RoomIn(guild) > 0 && guild.joinpr() <= power;
    });
}

ANSWER(GuildRankR, GuildRankA) {
    for (auto& guild : AllGuilds(player)) *answer.add_list() = guild;
}

ANSWER(GuildRightR, GuildRightA) {
    // What officers decide about one other person shares a signature, which is why Accept and
    // Reject take a player they don't use. A new decision of this sort needs only an entry here.
    static const std::map<int, void (*)(Player&, OwnGuild&, int64_t)> decisions = {
        {Msg::up, &Promote},    {Msg::down, &Demote},        {Msg::expel, &Expel},
        {Msg::gave, &HandOver}, {Msg::apply_agree, &Accept}, {Msg::apply_reject, &Reject}};
    if (request.right_type() == Msg::apply) {
        Apply(player, request.guild_id());
    } else if (request.right_type() == Msg::exit) {
        Exit(player);
    } else {
        // Built only in this branch, because somebody who applies has no guild yet.
        OwnGuild own(player);
        const auto decide = decisions.find(request.right_type());
        if (decide == decisions.end()) throw Refusal(Msg::ERR_GUILD);
        decide->second(player, own, request.role_id());
    }
    answer.set_guild_id(request.guild_id());
    answer.set_role_id(request.role_id());
    answer.set_right_type(request.right_type());
}

// Nobody waits for somebody who may not decide.
ANSWER(GuildApplyR, GuildApplyA) {
    // Without a guild, or below an official, the answer stays empty instead of being a refusal.
    if (!OwnGuild::Exists(player)) return;
    OwnGuild own(player);
    if (own.Self().lvl() >= Msg::EGuildPositionType_Official) answer = own.Applicants();
}

// Clients count letters, and allow fewer: without an end no list of guilds would fit a message.
ANSWER(GuildChangeR, GuildChangeA) {
    // The sizes are in bytes: ten letters of three bytes each make 30 and fit a name, eleven make
    // 33 and are refused.
    constexpr size_t KLongestName = 32, KLongestNotice = 200;
    if (request.name().size() > KLongestName || request.notice().size() > KLongestNotice)
        throw Refusal(Msg::ERR_GUILD);
    // An id of 0 asks for a foundation; any other must be the player's own guild.
    if (request.id() == 0) {
        Found(player, request, answer);
    } else {
        OwnGuild own(player);
        own.NeedPost(Msg::EGuildPositionType_Official);
        if (request.id() != player.info.guildid()) throw Refusal(Msg::ERR_GUILD_RIGHT);
        Write(request, *own.Info().mutable_baseinfo());
    }
    *answer.mutable_info() = OwnGuild(player).Base();
}

ANSWER(GuildSignR, GuildSignA) {
    auto& self = NeedGuild(player);
    const auto rules = config::CfgMgr::NeedRecordById<Config::guildConfig>(1);
    // With sign_times at 1, the first call finds 0 and raises it to 1, and the second is refused.
    if (self.guild_sign() >= rules->sign_times()) throw Refusal(Msg::ERR_GUILD);
    self.set_guild_sign(self.guild_sign() + 1);
    constexpr int32_t KCoins = 20;
    google::protobuf::RepeatedPtrField<Msg::LootObject> told;
    Purse(player).Give({Thing(Msg::EObject_GuildCoin, KCoins)}, &told);
    *answer.mutable_result() = told[0];
}

// The first guild that still has room takes him.
CHORE(DecideOnRequests) {
    // Apply adds at the end, so the first request is the oldest and the only one whose time
    // matters. Asked at 1000, it is decided from 1060 on.
    auto& asked = *player.guild.requests.mutable_list();
    if (asked.empty() ||
        engine::Clock::UtcSeconds() < asked[0].msginfo().msgtime() + KSecondsToDecide)
        return false;
    // Copied before the erase, after which the first place holds another request or none.
    const auto guildID = static_cast<int32_t>(asked[0].msginfo().p_id());
    asked.erase(asked.begin());
    // The request is used up whatever comes of it, so from here on the chore reports a change.
    // Requests left over after the player has joined a guild go the same way, one at each run.
    if (OwnGuild::Exists(player)) return true;
    const auto chosen = GuildWithMembers(player, guildID);
    if (RoomIn(chosen.guild().baseinfo()) < 1) return true;
    Msg::GuildMsg news;
    news.set_r_id(player.info.id());
    news.set_msg_type(Msg::GM_add);
    // Sent ahead of Enter, which pushes the guild itself.
    player.Push(news);
    Enter(player, chosen);
    return true;
}

}  // namespace server
