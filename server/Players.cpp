/*
 * Holds the players in memory by id, each with a text file of that name in the folder. The
 * constructor reads them all and stops at the first fault; later lookups use memory only. An owner
 * without a player on a server gets one made from the newcomer's file. Players marked as changed
 * are written back by Save, which SaveSoon holds to a slower pace.
 */
#include "server/Players.h"

#include <algorithm>
#include <filesystem>

#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "engine/core/Clock.h"
#include "engine/core/Digest.h"
#include "engine/core/Error.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "server/Weeks.h"
#include "server/answers/Chat.h"
#include "server/answers/Mail.h"

namespace server {

namespace {

constexpr int64_t KFirstPlayerId = 100001;  // smaller ones are those of guards and robots

// A client can't enter a campaign that its tables lack.
void CheckStages(const Msg::CopyInfo& copy) {
    for (int32_t id : {copy.copyid(), copy.idlecopyid()})
        if (!config::CfgMgr::GetRecordById<Config::copy>(id))
            throw engine::Error("info: the campaign has no stage {}", id);
}

// Throws Error that names file and line.
std::unique_ptr<Player> Read(const std::string& path) {
    auto text = engine::Files::Read(path);
    if (!text) throw engine::Error("{}: can't be read", path);
    auto player = std::make_unique<Player>();
    try {
        player->FromText(*text);
        CheckStages(player->info.copy());
    } catch (const engine::Error& fault) {
        throw engine::Error("{}, {}", path, fault.what());
    }
    return player;
}

}  // namespace

Players::Players(std::string folder, std::string newcomer)
    : _folder(std::move(folder)), _newcomer(std::move(newcomer)) {
    // The result is dropped: this is to find a fault in the newcomer's file at the start and not
    // when somebody new comes.
    Read(_newcomer);
    std::error_code isMissing;
    // A missing folder isn't a fault: given the error code, the loop just finds no files.
    for (auto& file : std::filesystem::directory_iterator(_folder, isMissing)) {
        if (file.path().extension() != ".txt") continue;
        auto player = Read(file.path().string());
        auto id = player->info.id();
        // Save names the file by the id, so a player read from another name would end up in two
        // files.
        if (file.path().stem() != std::to_string(id))
            throw engine::Error("{}: holds player {}", file.path().string(), id);
        _players[id] = std::move(player);
    }
}

Player* Players::Find(int64_t id) const {
    auto found = _players.find(id);
    return found == _players.end() ? nullptr : found->second.get();
}

std::vector<Player*> Players::Of(const Owner& owner) const {
    std::vector<Player*> players;
    const auto digest = engine::Md5(owner.device);
    for (auto& [id, player] : _players) {
        // Where there is an account, it alone decides; the device counts only without one.
        const bool isHis = owner.account.empty() ? player->device == digest
                                                 : player->info.accountid() == owner.account;
        if (isHis) players.push_back(player.get());
    }
    return players;
}

bool Players::HasOther(std::string_view name, const Player& player) const {
    return std::ranges::any_of(_players, [&](auto& entry) {
        auto& other = entry.second->info;
        return other.name() == name && other.id() != player.info.id() &&
               other.serverid() == player.info.serverid();
    });
}

Player& Players::FindOrMake(const Owner& owner, int serverID) {
    for (auto player : Of(owner))
        if (player->info.serverid() == serverID) return *player;

    auto player = Read(_newcomer);
    // No digest reads "none", so a player with an account isn't found by a device. It can't be
    // left empty, since FromText refuses that.
    player->device = owner.account.empty() ? engine::Md5(owner.device) : "none";
    // The map is ordered by id, so its last entry has the highest: after 100007 comes 100008.
    auto id = _players.empty() ? KFirstPlayerId : _players.rbegin()->first + 1;
    auto now = static_cast<int32_t>(engine::Clock::UtcSeconds());
    auto& info = player->info;
    info.set_id(id);
    info.set_serverid(serverID);
    info.set_accountid(owner.account);
    info.set_uniqueid("T" + std::to_string(id));
    info.set_isfirstlogin(true);
    info.set_createtime(now - player->daysOld * KDay);
    info.set_lastgainofflineawardat(now);
    info.set_lastdailyupdate(static_cast<int32_t>(BeginOfDay(now)));
    info.mutable_rookieaward()->set_lastreceivetimestamp(now);
    // Situations say how many seconds ago something was written.
    for (auto& mail : *mails(*player).mutable_maillist())
        if (mail.sendtime() < 0) mail.set_sendtime(now + mail.sendtime());
    // A time of -3600 becomes an hour before now; times from 0 up stay as they are.
    for (auto& line : *chat(*player).mutable_chatlist())
        if (line.timestamp() < 0) line.set_timestamp(now + line.timestamp());
    auto& made = *(_players[id] = std::move(player));
    SetChanged(made);
    return made;
}

void Players::SaveSoon() {
    // Within a second of the last save this does nothing, and the changes wait for a later call.
    if (std::chrono::steady_clock::now() - _savedAt > std::chrono::seconds(1)) Save();
}

void Players::Save() {
    _savedAt = std::chrono::steady_clock::now();
    // The list is emptied as it is taken, so the next Save begins with new changes only. Each
    // player is guarded by himself, so that a fault with one doesn't keep the others from being
    // written.
    for (auto id : std::exchange(_changed, {}))
        engine::Guard("saving a player", [&] {
            engine::Files::Write(_folder + "/" + std::to_string(id) + ".txt", Find(id)->ToText());
        });
}

}  // namespace server
