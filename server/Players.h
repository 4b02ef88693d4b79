#pragma once

#include <chrono>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "server/Player.h"

namespace server {

// Who has logged in: an account, or else a device.
struct Owner {
    std::string device, account;
};

// Every player that ever came, each in a file of its own.
class Players {
 public:
    // newcomer: the file that new players start from, a saved player like the others. Throws Error
    // when a player can't be read: in his place a newcomer would get his number and his file.
    Players(std::string folder, std::string newcomer);

    Player* Find(int64_t id) const;  // null when there is none
    // His players, one for each server. A device goes on to open a player whom an account has
    // taken over.
    std::vector<Player*> Of(const Owner& owner) const;
    // Whether somebody else of his server has this name.
    bool HasOther(std::string_view name, const Player& player) const;
    Player& FindOrMake(const Owner& owner, int serverID);

    // To be written soon: within a second, or when the server ends.
    void SetChanged(const Player& player) { _changed.insert(player.info.id()); }
    void SaveSoon();
    // For what somebody else counts on from now on, as the store on a payment.
    void SaveNow(const Player& player) {
        SetChanged(player);
        Save();
    }
    ~Players() { Save(); }

 private:
    void Save();

    std::string _folder, _newcomer;
    std::map<int64_t, std::unique_ptr<Player>> _players;
    std::set<int64_t> _changed;
    std::chrono::steady_clock::time_point _savedAt;
};

}  // namespace server
