/*
 * Fetches the records of guilds from the server and keeps those of the player's own. Questions
 * about any guild wait in a queue: Fetch adds to it, AskNext sends one at a time, and GuildInfoAll
 * stores the answer, calls those who asked and goes on to the next. The player's own guild follows
 * the server's pushes; a new GuildSelf sets the guild id and then fetches the full record through
 * the same queue. Red dots are worked out from what has arrived.
 */
#include "player/parts/Guild.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "engine/core/Lists.h"
#include "engine/core/Routine.h"
#include "framework/GetString.h"
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/Pushes.h"
#include "player/Screens.h"
#include "proto/Guild.pb.h"
#include "proto/Player.pb.h"

using config::LuaFunc;
using framework::GetString;
using net::MainClient;

namespace player {
namespace {

const Msg::PlayerInfo& Info() {
    return *PlayerData::instance().PlayerInfo;
}

}  // namespace

// What comes up on the way back into the game is asked for once the player is there.
Guild::Guild() {
    constexpr double KSecondsBetweenLooks = 0.1;
    // A look with nothing due, or with a request still waiting, ends at once. This is also what
    // sends the questions that came in before the login.
    engine::Routines::Every(this, KSecondsBetweenLooks, [this] { AskNext(); });
}

// ---------------------------------------------------------------- any guild

// One request at a time can wait for this answer, so the guilds are asked for one after the other.
void Guild::Fetch(int32_t guildID, engine::Callback<> action) {
    // All who ask about the same guild share one question, so a single answer serves them
    // together.
    auto question =
        std::ranges::find_if(_questions, [&](auto& known) { return known.guildID == guildID; });
    // Inserted at the end, so guilds are asked for in the order in which they first came up.
    if (question == _questions.end()) question = _questions.insert(question, {guildID, {}, true});
    question->actions.push_back(std::move(action));
    // Also wakes a question that was refused earlier; those who still wait there are served along
    // with the new one.
    question->isDue = true;
    AskNext();
}

void Guild::AskNext() {
    if (_request.IsWaiting() || !MainClient::instance().IsLoggedIn()) return;
    // The mark isn't cleared on sending. If the request stops waiting without an answer, the next
    // look finds the question still due and sends it again.
    auto question = std::ranges::find_if(_questions, [](auto& known) { return known.isDue; });
    if (question == _questions.end()) return;
    int32_t guildID = question->guildID;
    Msg::GuildAllR wish;
    wish.set_guild_id(guildID);
    _request = MainClient::instance().RequestMessage<Msg::GuildAllA>(
        wish, this, [this, guildID](const Msg::GuildAllA& msg) { GuildInfoAll(guildID, msg); });
}

// Who asked in vain waits for the next answer about the same guild.
void Guild::GuildInfoAll(int32_t guildID, const Msg::GuildAllA& msg) {
    auto question =
        std::ranges::find_if(_questions, [&](auto& known) { return known.guildID == guildID; });
    // The actions are moved out and called last, since one of them may call Fetch and change
    // _questions while it runs.
    std::vector<engine::Callback<>> actions;
    if (msg.err()) {
        // Without this, AskNext below would send the refused question again at once, and the error
        // would come up over and over.
        question->isDue = false;
        Screens::Current().ShowErrDialog(msg.err());
    } else {
        // Set before the actions run, as they read it. For the player's own guild both members
        // share this one record.
        viewedGuild = std::make_shared<Msg::GuildAllA>(msg);
        if (guildID == Info().guildid()) guildAllA = viewedGuild;
        actions = std::move(question->actions);
        _questions.erase(question);
    }
    for (auto& action : actions) action();
    AskNext();
}

// ---------------------------------------------------------------- the player's own guild

bool Guild::HasGuild() const {
    return Info().guildid() != 0;
}

void Guild::GetGuildInfo() {
    if (HasGuild()) MainClient::instance().WriteMsg(Msg::GuildSelfR());
}

void Guild::FollowLogin() {
    // No record counts as guild 0. With id 7 and a record of guild 7 everything is kept; with id 7
    // and no record, or one of guild 5, it is forgotten.
    if (Info().guildid() != (guildSelf ? guildSelf->guild_id() : 0)) Forget();
    guildNotifies.clear();  // the answer brings all of them
    GetGuildInfo();
}

void Guild::OnMsgGuildSelf(const Msg::GuildSelf& msg) {
    // The full record of another guild must not stand beside the new one until the fetch below is
    // answered.
    if (guildAllA && guildAllA->guild().baseinfo().id() != msg.guild_id()) guildAllA = nullptr;
    guildSelf = std::make_shared<Msg::GuildSelf>(msg);
    // Has to come before the fetch: GuildInfoAll compares with this id to decide whether the
    // answer is also guildAllA. That is why the action below can be empty.
    Change(PlayerData::instance().PlayerInfo).set_guildid(msg.guild_id());
    if (msg.guild_id() != 0) FetchGuildInfo(msg.guild_id(), this, [] {});
}

void Guild::OnMsgGuildMsg(const Msg::GuildMsg& msg) {
    // Messages about other members change nothing here.
    if (msg.r_id() != PlayerData::LoginPlayerID) return;
    if (msg.msg_type() == Msg::GM_expel || msg.msg_type() == Msg::GM_exit) BeWithoutGuild();
    if (msg.msg_type() == Msg::GM_add) GetGuildInfo();
}

const Msg::GuildMonsterGInfo& Guild::Monsters() const {
    return guildSelf ? guildSelf->guildmonsterginfo() : Msg::GuildMonsterGInfo::default_instance();
}

// Searched in the member list of the full record, so the position is NULL until that has arrived,
// even if HasGuild is already true.
int32_t Guild::Position() const {
    if (!guildAllA) return Msg::EGuildPositionType_NULL;
    for (auto& member : guildAllA->list())
        if (member.role_id() == PlayerData::LoginPlayerID) return member.lvl();
    return Msg::EGuildPositionType_NULL;
}

// Adds to what is there, which is why FollowLogin empties the list before asking again. Notices of
// signing in, and those without msginfo, are left out.
void Guild::OnMsgGuildNotify(const Msg::GuildNotify& msg) {
    for (auto& notice : msg.list())
        if (notice.has_msginfo() && notice.msginfo().msg_type() != Msg::GM_sign)
            guildNotifies.push_back(std::make_shared<Msg::GuildNotifyInfo>(notice));
}

// Whatever isn't one of the three posts, NULL included, reads as a plain member.
std::string Guild::GetGuildPositionName(int32_t position) {
    const char* key = position == Msg::EGuildPositionType_Official   ? "UI_Official"
                      : position == Msg::EGuildPositionType_CoLeader ? "UI_VicePresident"
                      : position == Msg::EGuildPositionType_Leader   ? "UI_President"
                                                                     : "UI_Member";
    return GetString(key);
}

PUSH(GuildSelf) {
    PlayerData::instance().guild->OnMsgGuildSelf(msg);
}

PUSH(GuildMsg) {
    PlayerData::instance().guild->OnMsgGuildMsg(msg);
}

PUSH(GuildNotify) {
    PlayerData::instance().guild->OnMsgGuildNotify(msg);
}

PUSH(GuildApplyNum) {
    PlayerData::instance().guild->guildApplyNum = msg.apply_num();
}

// ---------------------------------------------------------------- red dots

int32_t Guild::GetGuildBossLeftTimes() const {
    if (!guildSelf) return 0;
    int64_t allowed = engine::ShownAt(LuaFunc::instance().KHuntingBossVipTimes, Info().viplevel());
    // With 3 allowed and 1 used, 2 are left; with 5 used the difference is -2 and becomes 0. The
    // clamp needs allowed to be 0 or more.
    return static_cast<int32_t>(std::clamp<int64_t>(allowed - guildSelf->raid_times(), 0, allowed));
}

bool Guild::CheckGuildBossRed() const {
    return HasGuild() && GetGuildBossLeftTimes() > 0;
}

bool Guild::CheckGuildSignRed() const {
    // The guild id can be known before its record, so the dot stays off until guildSelf is there.
    return HasGuild() && guildSelf && guildSelf->guild_sign() == 0;
}

}  // namespace player
