/*
 * Sends a notice only when the connection is up and the login is done.
 */
#include "player/Tell.h"

#include "net/MainClient.h"

namespace player {

bool Tell(const google::protobuf::Message& notice) {
    auto& server = net::MainClient::instance();
    if (!server.Connected() || !server.IsLoggedIn()) return false;
    server.WriteMsg(notice);
    return true;
}

}  // namespace player
