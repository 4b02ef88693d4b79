#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "server/Player.h"

namespace server {

// Every player that ever came, each in a file of its own.
class Players {
 public:
    // newcomer: the file that new players start from, a saved player like the others.
    Players(std::string folder, std::string newcomer);

    Player* Find(int64_t id) const;  // null when there is none
    // The players of a device, one for each server.
    std::vector<Player*> Of(std::string_view device) const;
    Player& FindOrMake(std::string_view device, int serverID);
    void Save(const Player& player) const;

 private:
    std::string PathOf(const Player& player) const;

    std::string _folder, _newcomer;
    std::map<int64_t, std::unique_ptr<Player>> _players;
};

}  // namespace server
