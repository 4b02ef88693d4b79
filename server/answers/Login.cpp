// From the connection to the player's login.
#include <algorithm>
#include <ranges>

#include "config/GameConfigManager.h"
#include "engine/core/Clock.h"
#include "proto/Login.pb.h"
#include "proto/Notices.pb.h"
#include "server/Answers.h"
#include "server/Chores.h"
#include "server/Lessons.h"
#include "server/Newcomer.h"
#include "server/PracticeServer.h"
#include "server/Weeks.h"
#include "server/answers/Chat.h"
#include "server/answers/Idling.h"
#include "server/answers/Settings.h"

namespace server {
namespace {

constexpr int KFirstServer = 1;

Msg::PlayerBriefInfo BriefOf(const Msg::PlayerInfo& info) {
    Msg::PlayerBriefInfo brief;
    brief.set_playerid(info.id());
    brief.set_portrait(info.portrait());
    brief.set_level(info.level());
    brief.set_serverid(info.serverid());
    brief.set_showportrait(info.showportrait());
    brief.set_showframe(info.showframe());
    brief.set_showtitle(info.showtitle());
    return brief;
}

// An account without players takes over those of the device that belong to nobody. So who signs out
// plays on.
void BindDevice(Players& players, const Owner& owner) {
    if (owner.account.empty() || !players.Of(owner).empty()) return;
    if (players.Of({owner.device}).empty()) players.FindOrMake({owner.device}, KFirstServer);
    for (auto player : players.Of({owner.device}))
        if (player->info.accountid().empty()) {
            player->info.set_accountid(owner.account);
            players.SetChanged(*player);
        }
}

// Answers to both logins.
template <class Answer>
void ListPlayers(GameConnection& connection, const Owner& owner, Answer& answer) {
    auto& players = connection.server.players;
    connection.owner = owner;
    BindDevice(players, owner);
    if (players.Of(owner).empty()) players.FindOrMake(owner, KFirstServer);
    auto all = players.Of(owner);
    // Who played last plays on.
    auto last = *std::ranges::max_element(all | std::views::reverse, {}, [](const Player* player) {
        return player->info.logintimestamp();
    });
    answer.set_loginplayerid(last->info.id());
    for (auto player : all) *answer.add_allplayerlist() = BriefOf(player->info);
}

// Of all that the settings have: a greeting until its gift code is used, one for each later day,
// and one that always stays. The greeting leads until the second day, when many see the board for
// the first time.
template <class Notices>
void KeepTodaysNews(Player& player, Notices* notices) {
    const int last = notices->size() - 1, day = DaysSince(player.info.createtime());
    if (last < 2) return;
    Notices kept;
    if (day == 0 || !HasUsedCode(player, "lantern")) *kept.Add() = notices->Get(0);
    if (day > 0) *kept.Add() = notices->Get(1 + (day - 1) % (last - 1));
    if (day > 1) kept.SwapElements(0, kept.size() - 1);
    *kept.Add() = notices->Get(last);
    notices->Swap(&kept);
}

}  // namespace

FIRST_ANSWER(Ping, Pong) {
    answer.set_sendtime(request.sendtime());
}

FIRST_ANSWER(ResourceUpdateZipCheckR, ResourceUpdateZipCheckA) {
    connection.server.downloads.Compare(request, answer);
    answer.set_updatedataurl(connection.server.WebAddress());
}

// Whoever plays here brings the build's channel: days turn and packs open by it.
FIRST_ANSWER(VersionCheckR, VersionCheckA) {
    using config::GameConfigManager;
    GameConfigManager::instance().Channel =
        request.channel() == "qz" ? GameConfigManager::Tarn : GameConfigManager::KesTova;
}

FIRST_ANSWER(DeviceLoginNewR, DeviceLoginNewA) {
    ListPlayers(connection, {request.deviceid()}, answer);
}

FIRST_ANSWER(AccountLoginNewR, AccountLoginNewA) {
    ListPlayers(connection, {request.deviceid(), request.accountid()}, answer);
}

// Only tokens that the practice store gave.
FIRST_ANSWER(GetLoginPlayerR, GetLoginPlayerA) {
    if (!connection.server.accounts.IsValid(request.uid(), request.token()))
        throw Refusal(Msg::ERR_LoginTarn);
}

FIRST_ANSWER(TableCheckR, TableCheckA) {
    connection.server.downloads.Compare(request, answer);
    answer.set_updatedataurl(connection.server.WebAddress());
}

FIRST_ANSWER(ChangeServerR, ChangeServerA) {
    auto& server = connection.server;
    if (request.serverid() < 1 || request.serverid() > server.settings.maxserverid())
        throw Refusal(Msg::ERR_LogicServerNotOnline);
    answer.set_loginplayerid(
        server.players.FindOrMake(connection.owner, request.serverid()).info.id());
}

// Only the account's own players.
FIRST_ANSWER(PlayerLoginR, PlayerLoginA) {
    Player* player = nullptr;
    for (auto own : connection.server.players.Of(connection.owner))
        if (own->info.id() == request.playerid()) player = own;
    if (!player) throw Refusal(Msg::ERR_PlayerData);
    const bool wasAway = !player->connection;
    connection.LogIn(*player);
    player->hears = false;
    CompleteFromTables(*player);
    if (wasAway) CountTimeAway(*player);
    language(*player).set_value(request.language());
    Chore::DoAll(*player);
    const auto lesson = LessonAtLogin(*player);  // it depends on the last login
    player->info.set_logintimestamp(static_cast<int32_t>(engine::Clock::UtcSeconds()));
    *answer.mutable_playerinfo() = player->info;
    answer.mutable_playerinfo()->set_guidestep(lesson);
    *answer.mutable_conf() = connection.server.settings;
    KeepTodaysNews(*player, answer.mutable_conf()->mutable_noticemap());
    player->info.set_isfirstlogin(false);
    player->hears = true;
}

}  // namespace server
