#pragma once

#include <functional>
#include <list>
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "proto/Notices.pb.h"
#include "proto/Player.pb.h"
#include "server/Accounts.h"
#include "server/Downloads.h"
#include "server/GameConnection.h"
#include "server/Listener.h"
#include "server/Players.h"
#include "server/SummonOdds.h"
#include "server/Troubles.h"
#include "server/WebConnection.h"
#include "server/WheelPrizes.h"

namespace server {

// A small game server for one machine: for playing, and for testing the client. Everything happens
// in Poll.
class PracticeServer {
 public:
    struct Options {
        std::string home;                   // where it keeps players, downloads and its key
        std::string content;                // what the build made of content/practice
        std::string newcomer = "newcomer";  // the file of its players that new ones start from
        int port = 0, webPort = 0;          // 0: any free one
    };
    explicit PracticeServer(const Options& options);

    // Answers what has come in, waiting so long for something.
    void Poll(int milliseconds = 0);

    int Port() const { return _gamePort.Port(); }
    std::string WebAddress() const;
    // The settings with which a client finds it and believes its downloads.
    std::string ClientSettings() const;

    // Sends a push to everybody who plays.
    void Push(const google::protobuf::Message& message);
    // How many clients are connected to the game port.
    size_t ClientCount() const { return _clients.size(); }
    // Told the name of each message and download that a client asks for.
    std::function<void(const std::string&)> onHeard;
    void Heard(const std::string& name) const {
        if (onHeard) onHeard(name);
    }
    // Sees each message before it is sent and may change it; false keeps it back.
    std::function<bool(google::protobuf::Message&)> onSend;

    const std::string home;                           // where it keeps what it is told
    Msg::GameConfig settings;                         // what every player gets at login
    std::map<std::string, Msg::DyncLanguageA> texts;  // those that only the server has, by key
    const SummonOdds odds;
    const WheelPrizes wheelPrizes;
    Players players;
    Accounts accounts;
    Downloads downloads;
    Troubles troubles;
    bool sellsAtOnce = false;  // each order counts as paid

 private:
    void DoChores();

    Listener _gamePort, _webPort;
    std::list<std::unique_ptr<GameConnection>> _clients;
    std::list<std::unique_ptr<WebConnection>> _requests;
    double _choresAt = 0;  // by the wall clock, as what they look at
};

}  // namespace server
