// What the player does in his guild, and with its members: a part of Guild.h.
#include "player/Ask.h"
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/parts/Bag.h"
#include "player/parts/Guild.h"
#include "player/parts/GuildMonster.h"
#include "proto/Guild.pb.h"
#include "proto/Player.pb.h"
#include "proto/PlayerRecords.pb.h"

namespace player {
namespace {

// All requests of membership share this one message: who is acted on and which right is used vary,
// and the answer is always GuildRightA.
Msg::GuildRightR Wish(int32_t guildID, int64_t about, Msg::TGuildType what) {
    Msg::GuildRightR wish;
    wish.set_guild_id(guildID);
    wish.set_role_id(about);
    wish.set_right_type(what);
    return wish;
}

int32_t OwnGuild() {
    return PlayerData::instance().PlayerInfo->guildid();
}

}  // namespace

// With isMemberAtOnce the guild id comes from the answer and the change is posted. Without it,
// true means only that the server took the application, and the player's own guild id stays as it
// was.
engine::RoutineOf<bool> Guild::Apply(int32_t guildID, bool isMemberAtOnce) {
    const auto end =
        co_await Answer<Msg::GuildRightA>(Wish(guildID, PlayerData::LoginPlayerID, Msg::apply));
    if (!end) co_return false;
    if (isMemberAtOnce) {
        Change(PlayerData::instance().PlayerInfo).set_guildid(end->guild_id());
        Post(NotificationMsg::PlayerInfoChange);
    }
    co_return true;
}

engine::RoutineOf<bool> Guild::Leave() {
    // The player's records are cleared only after the server has agreed, so a refusal leaves him
    // in his guild with everything still loaded.
    const auto end = co_await Answer<Msg::GuildRightA>(
        Wish(OwnGuild(), PlayerData::LoginPlayerID, Msg::exit), Refusal::ToldByCaller);
    if (!end) co_return false;
    BeWithoutGuild();
    co_return true;
}

engine::RoutineOf<bool> Guild::Decide(Msg::TGuildType what, int64_t about) {
    const auto end =
        co_await Answer<Msg::GuildRightA>(Wish(OwnGuild(), about, what), Refusal::ToldByCaller);
    co_return bool(end);
}

// The guild is taken by value because its id is read again after the wait, when a caller's own
// message might be gone.
engine::RoutineOf<bool> Guild::Save(Msg::GuildChangeR guild) {
    const auto end = co_await Answer<Msg::GuildChangeA>(guild);
    if (!end) co_return false;
    if (guild.id() != 0) co_return true;  // the next look at the guild brings the rest
    // Only a request with id 0 gets this far: the answer then brings the guild's own record and an
    // object for the bag.
    OnMsgGuildSelf(end->self());
    PlayerData::instance().bag->GainObject(end->result(), Msg::EObjectSourceType_NULL);
    Post(NotificationMsg::PlayerInfoChange);
    co_return true;
}

engine::RoutineOf<std::optional<Msg::LootObject>> Guild::Sign() {
    const auto end = co_await Answer<Msg::GuildSignA>(Msg::GuildSignR());
    if (!end) co_return std::nullopt;
    // The count is raised here by one, say from 4 to 5, instead of being read from the answer. The
    // guild's record may be absent, and then only the bag changes.
    if (guildSelf) Change(guildSelf).set_guild_sign(guildSelf->guild_sign() + 1);
    PlayerData::instance().bag->GainObject(end->result(), Msg::EObjectSourceType_NULL);
    co_return end->result();
}

// Zeroes the guild id and, if there is a record of the monster fights, its contribution and hurt.
// The post comes last, when the guild's data has been dropped too.
void Guild::BeWithoutGuild() {
    auto& player = PlayerData::instance();
    Change(player.PlayerInfo).set_guildid(0);
    if (auto monster = player.guildMonster->GuildMonsterPInfo) {
        Change(monster).set_contributionall(0);
        Change(monster).set_battlehurt(0);
    }
    Forget();
    Post(NotificationMsg::PlayerInfoChange);
}

void Guild::Forget() {
    guildNotifies.clear();
    // Without this answer MillState says Unknown, and CheckGuildMillRed will ask again once there
    // is a guild.
    guildMillA = nullptr;
    guildSelf = nullptr;
    guildAllA = nullptr;
    guildApplyNum = 0;
}

}  // namespace player
