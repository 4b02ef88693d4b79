/*
 * Turns a client's bytes into handled requests, and messages into framed bytes for him. OnBytes
 * takes out one body after the other, Take finds and runs the handler for it, and Send packs what
 * goes back. Both ways ask the server's troubles by message name whether to disturb the exchange.
 * Player and connection point at each other, and LogIn and the destructor keep both ends in step.
 */
#include "server/GameConnection.h"

#include "engine/core/Clock.h"
#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "proto/Packer.h"
#include "server/Answers.h"
#include "server/PracticeServer.h"

namespace server {
namespace {

std::string NameOf(Msg::MsgType id) {
    return proto::MsgIdText(id).substr(3);  // without "The"
}

}  // namespace

GameConnection::~GameConnection() {
    // After a newer login the player already points to the other connection; this one must neither
    // clear that nor note a logout.
    if (!player || player->connection != this) return;
    player->connection = nullptr;
    player->info.set_lastlogouttime(static_cast<int32_t>(engine::Clock::UtcSeconds()));
    server.players.SetChanged(*player);
}

// A player is in one place: the older connection ends.
void GameConnection::LogIn(Player& newPlayer) {
    // When the same player logs in again here, this also keeps the next line from closing this
    // very connection.
    if (player) player->connection = nullptr;
    if (newPlayer.connection) newPlayer.connection->Close();
    player = &newPlayer;
    player->connection = this;
}

template <>
GameConnection& GameConnection::As() {
    return *this;
}

template <>
Player& GameConnection::As() {
    if (!player) throw engine::Error("nobody has logged in");
    return *player;
}

void GameConnection::OnBytes(std::string_view bytes) {
    _reader.Add(bytes);
    std::string body;
    while (IsOpen() && _reader.Next(body)) Take(body);
}

void GameConnection::Take(const std::string& body) {
    auto id = proto::Packer::UnpackMsgType(body);
    auto name = NameOf(id);
    server.Heard(name);
    // Before the handler runs, so a request that is cut off has had no effect.
    if (server.troubles.Take("cut", name)) return Close();
    auto handler = Answers::Find(id);
    if (!handler) return engine::Log::Warning("{}: the practice server has no answer yet", name);
    (*handler)(body, *this);
    // Tested only now, because the handler may have been the login that set the player.
    if (player) server.players.SetChanged(*player);
}

void GameConnection::Send(const google::protobuf::Message& original) {
    // onSend may alter the copy or hold it back; the caller's message stays as it was.
    std::unique_ptr<google::protobuf::Message> copy(original.New());
    copy->CopyFrom(original);
    if (server.onSend && !server.onSend(*copy)) return;
    auto& message = *copy;
    auto name = message.GetDescriptor()->name();
    auto& troubles = server.troubles;
    if (troubles.Take("withhold", name)) return;
    if (troubles.Take("cut", name)) return Close();
    auto body = proto::Packer::PackMsg(message);
    if (auto code = troubles.Take("refuse", name))
        body = proto::Packer::PackMsg(*Refused(name, *code));
    if (troubles.Take("damage", name)) body += "\xFF\xFF\xFF";
    auto frame = net::FrameReader::Frame(body);
    // A frame of 20 bytes split at 8 goes out as 8 and 12; a split at 0 or past the end leaves one
    // write.
    auto split = std::min(troubles.SplitAt(), frame.size());
    if (split > 0) Write(frame.substr(0, split));
    if (split < frame.size()) Write(frame.substr(split));
}

}  // namespace server
