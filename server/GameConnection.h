#pragma once

#include <string>

#include "net/FrameReader.h"
#include "server/Peer.h"
#include "server/Players.h"

namespace google::protobuf {
class Message;
}

namespace server {

class PracticeServer;
struct Player;

// A client of the game port.
class GameConnection final : public Peer {
 public:
    GameConnection(int socket, PracticeServer& server) : Peer(socket), server(server) {}
    ~GameConnection() override;

    void Send(const google::protobuf::Message& message);

    PracticeServer& server;
    Owner owner;               // as the login told it
    Player* player = nullptr;  // none before the player's login
    void LogIn(Player& newPlayer);

    // The one that a handler works for. Throws Error when nobody has logged in.
    template <class Who>
    Who& As();

 private:
    void OnBytes(std::string_view bytes) override;
    void Take(const std::string& body);

    net::FrameReader _reader;
};

}  // namespace server
